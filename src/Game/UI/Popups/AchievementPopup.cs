namespace Game;

/// <summary>A new level, of an achievement or of the player, and what it brings. What it brings is credited by whoever shows it.</summary>
public sealed class AchievementPopup : GreatRewardPopup
{
    const float Hexagon = 430;

    public Label headerText1;
    /// <summary>Only an achievement has one.</summary>
    public Label? headerText2;
    public NamedIconTable iconAtlas = new NamedIconTableRemote();

    protected override SoundClip openingSound => headerText2 == null ? AudioPlayer.library.levelUp : AudioPlayer.library.achievement;
    protected override bool comesByItself => true;

    public static Task ShowLevelUp(int newLevel, Transaction reward) => Show(null, newLevel, reward);
    public static Task ShowAchievement(AchievementType type, int newLevel, Transaction reward) => Show(type, newLevel, reward);

    /// <summary>Shows an achievement until the popup is closed. Several come one after the other.</summary>
    public static async Task Show(AchievementType? type, int newLevel, Transaction reward)
    {
        if (!await WaitForFreeScreen()) return;
        var popup = await InTurn(() => Load(isLevelUp: type == null));
        await popup.Init(type, newLevel, reward);
    }

    static AchievementPopup Load(bool isLevelUp) =>
        Address.Instantiate<AchievementPopup>($"Popups/{(isLevelUp ? "LevelUpPopup" : nameof(AchievementPopup))}")!;

    public Task Init(AchievementType? type, int newLevel, Transaction reward)
    {
        isOnBoard = true;
        var picture = icon.sprite;
        if (type is { } known)
        {
            var achievement = Achievements.instance.achievements[known];
            headerText1.text = Keys.achievement_name.Translate(("{name}", achievement.name));
            headerText2!.text = achievement.description.TryTranslate().SubstituteSprites();
            picture = iconAtlas.GetIcon(achievement.icon);
        }
        return Reveal(reward, picture, $"{newLevel - 1}", $"{newLevel}");
    }

    [Template("Popups/AchievementPopup")]
    void BuildAchievement()
    {
        headerText1 = Build(default);
        contents.Add(headerText2 = Kit.Line(default, Lettering.Body.In(Palette.White), TextAlign.Center));
    }

    protected override void Arrange(bool isWide)
    {
        base.Arrange(isWide);
        if (headerText2 == null)
        {
            // In a tall window the band covers the lower end of the hexagon.
            if (isWide) icon.At(0, -190, 492, 520, 0.5f, 1);
            else icon.Top(190, 520, 230, 230);
            levelPanel.scale = isWide ? 0.88f : 1;
            return;
        }
        if (isWide) headerText2.At(0, -430, 1500, 56);
        else
        {
            headerText2.Top(860, 56, 100, 100);
            rewardPanel.Top(946, 262);
        }
    }

    /// <summary>The player's own level stands on his hexagon.</summary>
    [Template("Popups/LevelUpPopup")]
    void BuildLevelUp()
    {
        headerText1 = Build(Keys.Level_up);
        Kit.Gleaming(icon, every: 2.4f).sprite = Skins.LevelSign;
        levelPanel.sprite = null;
        // Leaning digits look as if they stood further to the right.
        levelPanel.At(-14, -230, Hexagon, Hexagon, 0.5f, 1);
        levelText.style = Lettering.Display.Sized(220).Outlined(Look.Blue.lip);
        levelText.angle = 0;
    }
}
