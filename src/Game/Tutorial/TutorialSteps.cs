/*
 * Keeps the tutor's steps in a fixed order, each tying a subject to its header key and its phrase.
 * Callers read them by position or run through them; the class itself offers no way to change the
 * list. The standard set is built once, through Say, and shared.
 */
using System.Collections;

namespace Game;

/// <summary>What the tutor says, subject by subject.</summary>
public sealed class TutorialSteps(params List<TutorialSteps.Step> steps) : IEnumerable<TutorialSteps.Step>
{
    /// <param name="bubbleHeaderText">A text key; empty for the subject's own name.</param>
    public sealed record Step(MetaTutorial.Subject subject, string bubbleHeaderText, Phrase bubbleTextPhrase);

    /// <summary>
    /// The order here is the order of the indexes: standard[0] is camp and standard[16] is skills,
    /// so a step put in between moves those behind it. Subject and key are paired by hand because
    /// their names can differ, as with preplay and team_build.
    /// </summary>
    public static TutorialSteps standard { get; } = new(
        Say(MetaTutorial.Subject.camp, Keys.camp, Keys.tutorial_step_camp),
        Say(MetaTutorial.Subject.roadmap, Keys.race, Keys.tutorial_step_roadmap),
        Say(MetaTutorial.Subject.roadmap_earn_gold, Keys.coins, Keys.tutorial_step_roadmap_earn_gold),
        Say(MetaTutorial.Subject.roadmap_earn_gold2, Keys.coins, Keys.tutorial_step_roadmap_earn_gold2),
        Say(MetaTutorial.Subject.gym, Keys.crew, Keys.tutorial_step_gym),
        Say(MetaTutorial.Subject.merge, Keys.merge, Keys.tutorial_step_merge),
        Say(MetaTutorial.Subject.shop, Keys.shop, Keys.tutorial_step_shop),
        Say(MetaTutorial.Subject.preplay, Keys.team, Keys.tutorial_step_team_build),
        Say(MetaTutorial.Subject.recruit, Keys.recruitment, Keys.tutorial_step_recruitment),
        Say(MetaTutorial.Subject.train, Keys.train, Keys.tutorial_step_train),
        Say(MetaTutorial.Subject.season_pass_multiwin, Keys.season_pass, Keys.tutorial_step_season_pass_multi_win),
        Say(MetaTutorial.Subject.season_pass_train, Keys.season_pass, Keys.tutorial_step_season_pass_train),
        Say(MetaTutorial.Subject.delivery, Keys.delivery, Keys.tutorial_step_delivery),
        Say(MetaTutorial.Subject.cave, Keys.caveman, ""),
        Say(MetaTutorial.Subject.club, Keys.club, Keys.tutorial_step_club),
        Say(MetaTutorial.Subject.pvp, Keys.pvp, Keys.tutorial_step_pvp),
        Say(MetaTutorial.Subject.skills, Keys.skills, Keys.tutorial_step_skills));

    /// <summary>
    /// An index below 0 or past the last step throws, as the list does.
    /// </summary>
    public Step this[int index] => steps[index];

    public IEnumerator<Step> GetEnumerator() => steps.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// The header stays a plain key, while the text key is wrapped in a Phrase.
    /// </summary>
    static Step Say(MetaTutorial.Subject subject, string header, string text) => new(subject, header, new() { key = text });
}
