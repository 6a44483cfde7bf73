/*
 * Shows one achievement as a card and keeps it current. Init takes the achievement, lets Show set
 * the ring's range, the check mark and the text, and subscribes Refresh to changes of value and
 * level. The ring is filled by Animate, either from Init or later by the screen. A press opens a
 * dialog with the description, the level and the progress.
 */
namespace Game;

/// <summary>
/// An achievement on its card: the badge, the level that is reached, and a ring that fills up to the next one. A press explains it.
/// </summary>
public sealed class AchievementEntry : Button
{
    public const float Width = 330, Height = 366;
    /// <summary>
    /// From this maximum on, SetText shows a percentage instead of both numbers.
    /// </summary>
    const int LargestInFull = 100_000;
    const float Greyed = 0.85f;

    public readonly Label nameText = Kit.Text(default, Lettering.RowTitle.Sized(32), TextAlign.Center);
    public readonly Label progressText = Kit.Line(default, Lettering.Caption, TextAlign.Center);
    public readonly Plate levelPanel = Kit.Chip(framed: true);
    public readonly RadialProgressBar progressBar;
    public readonly Image icon = Kit.Icon("achievements");
    public NamedIconTable iconAtlas = new NamedIconTableRemote();
    readonly Image check = Kit.Check();
    Achievement achievement;

    public Label levelText => levelPanel;

    public AchievementEntry()
    {
        var (card, ring) = (Kit.Card(onColor: true), Kit.Ring(out progressBar));
        (targetGraphic, pose) = (card, t => card.scale = 1 - 0.02f * t);
        clicked += OnClickShowDescription;
        this.Sized(Width, Height).Add(card.Fill().With(ring.At(0, -16, 222, 222, 0.5f, 1), icon.At(0, -40, 174, 174, 0.5f, 1),
            levelPanel.At(0, -202, 0, 50, 0.5f, 1), check.At(85, -18, 60, 65, 0.5f, 1),
            nameText.Top(252, 56, 14, 14), progressText.Top(310, 36, 14, 14)));
    }

    /// <param name="initializeToZero">The ring waits for <see cref="Animate"/>.</param>
    public void Init(Achievement achievement, bool initializeToZero)
    {
        this.achievement = achievement;
        name = nameText.text = achievement.name;
        levelPanel.active = achievement.level >= 1;
        levelText.text = $"{achievement.level:N0}";
        icon.sprite = iconAtlas.GetIcon(achievement.icon);
        Show();
        // Show has to come first, as it sets the range in which the ring's progress is measured.
        if (!initializeToZero) Animate();
        // Held in locals, so that unsubscribing reaches the same objects as subscribing, even if
        // the static instances have changed by then.
        var (player, all) = (Player.instance, Achievements.instance);
        Follow(() => player.achievementChanged += Refresh, () => player.achievementChanged -= Refresh);
        Follow(() => all.achievementLevelChanged += Refresh, () => all.achievementLevelChanged -= Refresh);
    }

    /// <summary>The level stays what it was when the screen was opened.</summary>
    void Refresh(Achievement achievement)
    {
        // The events tell of any achievement, so each card picks out its own by type.
        if (achievement.type != this.achievement.type) return;
        this.achievement = achievement;
        Show();
        // A running animation is left to finish instead of being cut short by the new value.
        if (!progressBar.isAnimating) progressBar.SetProgress(achievement.value);
    }

    public void Animate()
    {
        progressBar.SetProgress(achievement.value);
        progressBar.Animate();
    }

    void Show()
    {
        progressBar.SetValueRange(GetMinValue(), GetMaxValue());
        check.active = achievement.level == achievement.values.Length;
        (icon.grey, icon.color) = achievement.level == 0 ? (Greyed, Palette.White.Fade(0.7f)) : (0, Palette.White);
        SetText();
    }

    /// <summary>
    /// The threshold of the level already reached, where the ring begins. With values 10, 50, 100
    /// it is 0 at level 0, 10 at level 1 and 50 at level 2. It stays 50 at level 3, so a finished
    /// ring spans 50 to 100 and not an empty range. With a single value the index becomes -1 at
    /// level 1, and ElementAtOrDefault gives 0.
    /// </summary>
    int GetMinValue() =>
        achievement.level < 1 ? 0 : achievement.values.ElementAtOrDefault(Math.Min(achievement.level - 1, achievement.values.Length - 2));
    /// <summary>
    /// The threshold of the next level, or the last one when all are reached. It needs at least one
    /// value.
    /// </summary>
    int GetMaxValue() => achievement.values[Math.Min(achievement.level, achievement.values.Length - 1)];

    /// <summary>Large numbers as a part of the whole, cut off after one decimal.</summary>
    void SetText()
    {
        var max = GetMaxValue();
        // Rounding down keeps an unfinished achievement from reading 100%. For example, 123,456 of
        // 200,000 is 61.728, which becomes 617 after the multiplication by 10 and is shown as
        // 61.7.
        progressText.text = max < LargestInFull ? $"{achievement.value:N0} / {max:N0}"
            : Formatting.Percent(MathF.Floor((float)achievement.value / max * 100 * 10) / 10, digits: 1);
    }

    void OnClickShowDescription()
    {
        var (level, count) = (achievement.level, achievement.values.Length);
        var isMaxed = level == count;
        var description = achievement.description.TryTranslate().SubstituteSprites();
        var levelLine = $"{Keys.Level}: {level}{Formatting.NBSP}/{Formatting.NBSP}{count}{(isMaxed ? $"<b> {Keys.Maxed}</b>" : "")}";
        // Once maxed there is no next threshold, so the value stands alone.
        var progressLine =
            $"{Keys.Task_progress}: {achievement.value:N0}{(isMaxed ? "" : $"{Formatting.NBSP}/{Formatting.NBSP}{GetMaxValue():N0}")}";
        var dialog = Dialog.ShowAndGetDialog(achievement.name, $"{description}\n\n{levelLine}\n\n{progressLine}");
        if (icon.sprite is { } picture) dialog.SetIcon(picture);
    }
}
