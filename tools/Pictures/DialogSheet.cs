/*
 * Shows the game's own dialogs over a plain backdrop, filled with sample costs and rewards. It
 * works in two steps: a template method only stores what to show, through Ask or Fill, and
 * OnStarted opens the dialog later, when a player exists. A stored question decides which kind of
 * dialog it is.
 */
using Engine;
using Game;
using GameCoreEngine;

/// <summary>The dialogs about costs and rewards, with something in them.</summary>
sealed class DialogSheet : Widget
{
    [Template("Samples/First reward")]
    void ShowReward() => Fill(new() { description = "You are the first to tame this hill." }, tokens: false,
        new SimpleResource(ResourceType.gold, 1500));

    [Template("Samples/First reward of an event")]
    void ShowTokens() => Fill(new() { show_tutorial = true, description = "Every token brings you closer to the prizes." }, tokens: true,
        new SimpleResource(ResourceType.event_tokens, 40), new SimpleResource(ResourceType.gems, 10),
        new TemporaryResource(ResourceType.power, ServerTime.UtcNow.AddHours(30), 120));

    [Template("Samples/First reward with a picture")]
    void ShowIllustration() => Fill(
        new() { description = "From here on trucks bring you tech points.", image2 = "delivery" }, tokens: false,
        new SimpleResource(ResourceType.gold, 1500));

    [Template("Samples/Confirm")]
    void ShowQuestion() =>
        Ask(static () => ConfirmSpendDialog.Show(ResourceType.gems, 1500, "Extra bed", "for another rider in your team?"));

    [Template("Samples/Confirm a trade")]
    void ShowTrade() => Ask(static () => ConfirmSpendDialog.Show(new Trade(new()
    {
        cost = [new SimpleResource(ResourceType.gems, 60)], reward = [new SimpleResource(ResourceType.gold, 1500)],
    })));

    [Template("Samples/Not enough")]
    void ShowShortage() => Ask(static () => InsufficientResourcesDialog.Show(ResourceType.gems));

    /// <summary>
    /// Takes the question as a function, since calling it here would open the dialog before
    /// OnStarted has made the player.
    /// </summary>
    void Ask(Func<Task> question)
    {
        this.question = question;
        this.Fill().Add(Kit.Backdrop(Hue.Race));
    }

    /// <summary>
    /// Null means that the reward dialog is shown, with the three values below; they keep their
    /// defaults when there is a question.
    /// </summary>
    Func<Task>? question;
    TrackLayout layout = new();
    bool tokens;
    List<Resource> rewards = [];

    void Fill(TrackLayout layout, bool tokens, params List<Resource> rewards)
    {
        (this.layout, this.tokens, this.rewards) = (layout, tokens, rewards);
        this.Fill().Add(Kit.Backdrop(Hue.Race));
    }

    protected override void OnStarted()
    {
        // Made only for what its constructor does, as the object itself isn't kept. It has to come
        // before both ways of opening a dialog.
        _ = new Player(new() { cyclists = [], temporary_resources = [], level = 5 }, "me");
        if (question != null)
        {
            // Not awaited: the task goes on by itself while the dialog is open.
            question().Forget();
            return;
        }
        Address.Instantiate<ClaimFirstRewardDialog>("Popups/Dialogs/ClaimFirstRewardDialog", sceneObject)!.Init(layout, rewards, tokens);
    }
}
