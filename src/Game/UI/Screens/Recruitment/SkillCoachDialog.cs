/*
 * Lets the player choose how to pay for a coaching and hands the chosen button back to the caller
 * of Show. Build creates the window and its parts, and Init fills them with prices, bonus and
 * rewards, so it relies on Build having run. The dialog itself books nothing.
 */
namespace Game;

/// <summary>What a coaching brings, and its two prices: First is gems, Second gold.</summary>
public sealed class SkillCoachDialog : AbstractDialog
{
    const int MostSkills = 3;
    const float TileWidth = 250, Gap = 20, Rest = 450;

    public PushButton secondButton;
    public Label extraSkillPointText;
    Box rewardRow;
    DialogWindow window;

    public static Task<DialogButton> Show(List<(SkillType type, int amount)> rewards, int goldCost, int gemCost) =>
        Ask<SkillCoachDialog>(dialog => dialog.Init(rewards, goldCost, gemCost));

    void Init(List<(SkillType type, int amount)> rewards, int goldCost, int gemCost)
    {
        (secondButton.price.text, firstButton.price.text) = ($"{goldCost:N0}", $"{gemCost:N0}");
        // Only the part above 1 is named: a multiplier of 1.5 gives (1.5 - 1) * 100, shown as 50.
        extraSkillPointText.text =
            Keys.Extra_skill_points.Translate(("{amount}", $"{(Defs.game.coach_cyclist_reward_multiplier_updated - 1) * 100:0}"));
        // Rewards after the third get no tile, though the caller still credits them.
        foreach (var (type, amount) in rewards.Take(MostSkills)) rewardRow.Add(Kit.Reward($"{type}", $"+{amount}").Sized(TileWidth, 262));
        // The width is that of the tiles without the last gap: three take 3 * 270 - 20 = 790. A
        // single reward is given the room of two, 520.
        window.ShowFirst(rewardRow, 280, Rest, beside: Math.Clamp(rewards.Count, 2, MostSkills) * (TileWidth + Gap) - Gap, top: 166);
    }

    public void OnClickSecond() => OnClickButton(DialogButton.Second);

    [Template("Popups/Dialogs/SkillCoachDialog")]
    void Build()
    {
        window = Kit.Window(Keys.Skill_coaching, OnClickClose, height: 960);
        rewardRow = new Box { name = "Rewards" }.With(new Row { gap = Gap, align = new(0.5f, 0.5f) });
        dialogText = Kit.Text(Keys.Skill_coaching_info, Lettering.Body, TextAlign.Center);
        extraSkillPointText = Kit.Line(default, Lettering.Label.In(Palette.Good), TextAlign.Center);
        firstButton = Kit.Button(Keys.Skill_coach, OnClickFirst, Look.Purple, "gem", "", stacked: true);
        secondButton = Kit.Button(Keys.Skill_coach, OnClickSecond, Look.Green, "gold", "", stacked: true);
        firstButtonText = firstButton.label!;
        // In the wide layout the text starts at 450 - 50 = 400, otherwise at the top.
        window.placed += isWide => dialogText.Top(isWide ? Rest - 50 : 0, 150, 10, 10);
        // The upper row repeats the two equal columns of the prices and leaves the left one empty,
        // so the bonus text stands over the gem button, to which it applies.
        window.body.Add(dialogText,
            new Box { name = "Prices" }.Bottom(0, 156)
                .With(new Row { gap = 24, stretch = true }, secondButton.Flexible(), firstButton.Flexible()),
            new Box { name = "More" }.Bottom(164, 50)
                .With(new Row { gap = 24, stretch = true }, new Box().Flexible(), new Box().Flexible().With(extraSkillPointText.Fill())));
        AddDialog(window);
    }
}
