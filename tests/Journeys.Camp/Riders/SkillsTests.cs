/*
 * Raises the skills of one strong rider, draws a third one for him and checks what happens when
 * answers are lost or refused. The save is prepared before the game starts, and star finds the
 * same rider again by his power, also after a restart. A drawn skill passes through two steps: it
 * is paid for and offered first, and bound to the rider only after Save and Confirm. The tests
 * interrupt between these steps and expect the offer to remain.
 */
namespace Journeys.Riders;

/// <summary>What a rider can do, and how he learns more.</summary>
public sealed class SkillsTests : IDisposable
{
    /// <summary>At the top of his career, with two skills.</summary>
    readonly GamePlayer player = GamePlayer.At(ScreenType.Gym, static (him, content) =>
    {
        LatePlayer.BecomeUndisturbed(him, content);
        // Chosen by the same rule as the star property below, so the prepared rider and the tested
        // one are the same as long as nobody surpasses his power.
        var star = him.user.cyclists.Where(static rider => rider.status == CyclistRecruitState.TeamMember)
            .MaxBy(static rider => rider.power)!;
        (star.tier, star.max_tier) = (2, 2);
        star.skills = [new() { id_skill = 1, type = SkillType.TEAM_PLAYER, strength = 12, level = 1 },
            new() { id_skill = 2, type = SkillType.GOLD_DIGGER, strength = 9, level = 11 }];
    });

    public void Dispose() => player.Dispose();

    static Player me => Player.instance;
    static Cyclist star => Cyclists.instance.GetCurrentTeam().MaxBy(static rider => rider.power)!;
    static string[] Everything() => [$"{me.gold} {me.gems} {SkillPoints.instance.GetPoints(SkillType.TEAM_PLAYER)}",
        .. star.skills.Select(static skill => $"{skill.type} {skill.strength} {skill.level}").Order()];

    void Open()
    {
        SkillsScreen.Open(star);
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: SkillsScreen });
    }

    /// <summary>Achievements can lie over it.</summary>
    void TapPast(string what) => player.Until(() => !player.TryTap("Collect") && player.TryTap(what), what: $"'{what}' to be tapped");

    void Restart()
    {
        player.Restart();
        player.WaitForHome();
    }

    [Fact]
    public void SkillsAreRaisedAndOneIsDrawnAndAllIsThereAfterARestart()
    {
        Open();
        player.TakePicture("skills");
        // The two skills are kept as objects, in the order in which the save lists them, and are
        // watched for their new level.
        var (gems, points, team, digger) = (me.gems, SkillPoints.instance.GetPoints(SkillType.TEAM_PLAYER), star.skills[0], star.skills[1]);
        // 10 + 2 levels of 3 twice.
        player.Tap("22");
        player.Tap("Upgrade");
        player.Until(() => team.level == 2);
        // One level adds 3 to the strength, 12 + 3 = 15, and costs the 22 points of the caption.
        Assert.Equal((15, points - 22), (team.strength, SkillPoints.instance.GetPoints(SkillType.TEAM_PLAYER)));
        player.WaitFor("2 / 11");
        // Beyond what his tier gives, for gems.
        player.Tap($"{20 + 15 * 11}");
        player.Tap("Upgrade");
        player.Until(() => digger.level == 12);
        // The caption above was 20 + 15 * 11 = 185. Level 12 is then shown as 11 from the tier and
        // 1 bought beyond it.
        Assert.Equal(gems - 185, me.gems);
        player.WaitFor("11 + 1");

        TapPast("Add skill");
        var (gold, lost) = (me.gold, 0);
        // The counter rises only for requests that draw a skill, because the left side is tested
        // first. Just the first answer is lost and the second attempt gets through.
        player.line.losesAnswer = request => request.Contains("generateExtraSkill") && lost++ == 0;
        TapPast("10,000");
        // The skill is drawn and paid already, though no answer came.
        TapPast("Try again");
        player.WaitFor<ExtraSkillConfirmDialog>();
        // Two requests, but paid once.
        Assert.Equal(gold - 10_000, me.gold);
        // What was paid for is still on offer after a crash notice, after he has signed out, and after the window was closed.
        foreach (var leave in new Action[] { GameStart.Restart, static () => Login.Logout(showLoading: true) })
        {
            leave();
            // The splash screen must be seen first; otherwise WaitForHome could be content with
            // the home that is just being left.
            player.WaitFor<SplashScreen>();
            player.WaitForHome();
            player.Play(2);
        }
        // The saved game alone knows of it.
        player.Close();
        // Done while the game is closed, so that it cannot write the files again. What is offered
        // afterwards can come only from the saved game.
        foreach (var file in Directory.GetFiles(Path.Combine(player.folder, "StoredData"), "AccountLocalStorage*")) File.Delete(file);
        player.Start().WaitForHome();
        // Still two, as a drawn skill does not count before it is confirmed.
        Assert.Equal(2, star.skills.Count);
        Open();
        TapPast("Add skill");
        player.WaitFor("Save");
        player.Play(1);
        player.TakePicture("skill-drawn");
        TapPast("Save");
        TapPast("Confirm");
        player.Until(static () => star.skills.Count == 3);
        player.Play(2);
        player.TakePicture("skills-three");
        // With three skills there is no room for another, so the button is gone.
        Assert.False(player.Sees("Add skill"));
        var all = Everything();
        Restart();
        Assert.Equal(all, Everything());
    }

    [Fact]
    public void ARefusedStepChangesNothingAndMissingPointsLeadToTheCoach()
    {
        Open();
        var skill = star.skills[0];
        // Given to the client alone, so it believes that it can pay. After the restart these
        // points are gone.
        SkillPoints.instance.ApplyTransaction(SkillType.TEAM_PLAYER, 1000, asCost: false);
        // Another device was quicker.
        player.Finish(ServerApi.instance!.UpgradeSkillAuthorized(star.id, skill.id_skill, payWithGems: false));
        var before = Everything();
        player.Tap("22");
        player.Tap("Upgrade");
        player.WaitFor<ServerErrorPopup>();
        Assert.Equal(before, Everything());
        Restart();
        Open();
        // The server's copy was raised once, so the price after the restart is 10 + 3 levels of 3
        // twice = 28, and the points no longer suffice.
        player.Tap("28");
        player.Tap("Get more");
        player.Until(static () => ScreenManager.instance is { inTransition: false, currentScreen: RecruitmentScreen });
    }

    [Fact]
    public void APaidSkillThatTheServerRefusesWaitsAndLetsThePlayerGo()
    {
        Open();
        TapPast("Add skill");
        TapPast("10,000");
        // Set after the payment, so the drawing succeeds and only the binding fails. The player
        // must then be able to leave with Escape and find the same offer again.
        player.line.refuses = static request => request.Contains("bindExtraSkill");
        TapPast("Save");
        TapPast("Confirm");
        player.Until(static () => Eyes.Texts().Contains("No"));
        player.Press(Key.Escape);
        player.Until(static () => GamePlayer.Find<ExtraSkillPopup>() == null && GamePlayer.Find<ExtraSkillConfirmDialog>() == null);
        TapPast("Add skill");
        player.WaitFor("Save");
    }
}
