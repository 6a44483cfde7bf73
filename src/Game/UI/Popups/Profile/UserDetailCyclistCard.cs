/*
 * Shows a rider's portrait, power and up to two skills on a card of fixed height. The constructor
 * lays out the labels once, and Init fills them and may be called again for another rider. Null
 * hides the card.
 */
namespace Game;

/// <summary>One of somebody's riders, with the skills that matter most.</summary>
public sealed class UserDetailCyclistCard : Widget
{
    public const float Height = 154;
    const float TextLeft = 152;

    public readonly Portrait portrait = new Portrait().WithFlag();
    public readonly Label cyclistPower = Kit.Line(default, Lettering.RowTitle);
    public readonly List<Label> cyclistSkills = [Kit.Line(default, Lettering.Caption), Kit.Line(default, Lettering.Caption)];
    /// <summary>
    /// Doesn't run by itself at the start, as the labels are still empty then. Init asks for it
    /// once the texts are set.
    /// </summary>
    readonly TextBestSizeGroup cyclistSkillsGroup = new() { executeAtStart = false };

    public UserDetailCyclistCard()
    {
        cyclistSkillsGroup.texts = cyclistSkills;
        Add(cyclistSkillsGroup, Kit.Card().Fill(), portrait.At(10, 4, 126, 126, 0), cyclistPower.Top(14, 44, TextLeft, 16));
        // The rows start at 60 and 96 and end at 132, within the height of 154.
        foreach (var (i, text) in cyclistSkills.Index()) Add(text.Top(60 + 36 * i, 36, TextLeft, 16));
    }

    public void Init(Cyclist? cyclist)
    {
        active = cyclist != null;
        if (cyclist == null) return;
        portrait.Init(cyclist);
        cyclistPower.text = $"{TmpStyles.powerGreen}{Keys.Power}: {cyclist.power:N0}";
        foreach (var (i, text) in cyclistSkills.Index())
        {
            // The first two skills are taken in the order the rider has them. With only one, the
            // second label is hidden.
            text.active = i < cyclist.skills.Count;
            if (text.active) text.text = $"{cyclist.skills[i].name} + {cyclist.skills[i].strength}";
        }
        cyclistSkillsGroup.UnifyTextSizesAtEndOfFrame();
    }
}
