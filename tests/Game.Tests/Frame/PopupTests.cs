/*
 * Plays dialogs, popups and screen history without a window. Each test shows something, advances
 * time with Play, acts through a handler or queued input, and then reads the returned task or
 * searches the scene. The scene, the input and the device size are shared static state, so the
 * constructor starts from an empty scene with one back button controller and Dispose empties it
 * again. Press is the shared way to hit Enter.
 */
using Engine;
using Game;
using GameCoreEngine;

namespace Tests.Frame;

using Kit = Game.Kit;

[Collection("engine")]
public class PopupTests : IDisposable
{
    public PopupTests()
    {
        MainThread.Take();
        Registry.Add(typeof(Dialog).Assembly);
        Scenes.Clear();
        Loop.Frame(0);
        Scenes.active.Add(Template.Make<BackButtonController>().sceneObject);
    }

    public void Dispose() => Scenes.Clear();

    /// <summary>
    /// Advances in steps of 0.05 seconds rather than one long frame, so Play(0.1f) runs two frames
    /// and whatever needs several frames gets them.
    /// </summary>
    static void Play(float seconds)
    {
        for (var t = 0f; t < seconds; t += 0.05f) Loop.Frame(0.05f);
    }

    [Fact]
    public void TheFirstChoiceWinsAndTheDialogGoes()
    {
        var answer = Dialog.Show("Leave?", "Really?", "Yes", "No");
        Play(0.5f);
        var dialog = Scenes.Find<Dialog>()!;
        // Both clicks come before any frame has run. The later Close must not replace Second, and
        // the task completes only after more frames.
        dialog.OnClickSecond();
        dialog.OnClickClose();
        Assert.False(answer.IsCompleted);
        Play(0.5f);
        Assert.Equal(DialogButton.Second, answer.Result);
        Assert.False(dialog.Exists());
    }

    /// <summary>The whole width counts, also when the window became so wide only now.</summary>
    [Fact]
    public void APressBesideADialogClosesItAtTheEdgeOfAVeryWideWindow()
    {
        // The button behind the dialog reaches 9000 units past each side, so it would set pressed
        // if the press went through at the far edge.
        var (before, pressed) = (Device.screen, false);
        Scenes.active.Add(new Box().Fill()
            .With(new Canvas(), new Button(() => pressed = true) { takesTouches = true }.Fill(-9000, 0, -9000, 0)).sceneObject);
        Device.screen = (1280, 720);
        try
        {
            var answer = Dialog.Show("Leave?", "Really?", "Yes", "No");
            Play(0.5f);
            // The window grows after the dialog was laid out. The press at x = 5 of 4000 then lies
            // far outside the area that a 1280 wide window had.
            Device.screen = (4000, 1000);
            Play(0.1f);
            foreach (var moment in new[] { InputKind.Move, InputKind.Down, InputKind.Up }) Input.Add(new(moment, new(5, 500)));
            Play(0.5f);
            Assert.Equal((true, false), (answer.IsCompleted, pressed));
        }
        finally
        {
            // The size is static, so without this a failed assertion would leave later tests with
            // the wide window.
            Device.screen = before;
        }
    }

    [Fact]
    public void TheBackKeyReachesTheNewestPopupThatMayBeClosed()
    {
        var first = Dialog.Show("One", "1", "Ok");
        // The newer dialog has one button and no close button, so Back has no answer to give it
        // and must not reach past it either.
        var second = Dialog.Show("Two", "2", "Ok", closeButtonIsOn: false);
        Play(0.3f);
        BackButtonController.instance!.OnClickBack();
        Play(0.5f);
        Assert.False(second.IsCompleted);
        // Index 1 exists only while both dialogs stand, so this also fails if the first Back had
        // closed the lower one.
        Scenes.active.FindAll<Dialog>()[1].OnClickFirst();
        Play(0.5f);
        BackButtonController.instance!.OnClickBack();
        Play(0.5f);
        Assert.Equal((DialogButton.Close, DialogButton.First), (first.Result, second.Result));
    }

    [Fact]
    public void WhereOnlyYesAndNoAreLeftBackMeansNo()
    {
        // Unlike a single button without a close button, two buttons give Back an answer: the
        // second one.
        var answer = Dialog.Show("Delete?", "All of it?", "Delete", "Cancel", ButtonStyle.Red, closeButtonIsOn: false);
        Play(0.3f);
        BackButtonController.instance!.OnClickBack();
        Play(0.5f);
        Assert.Equal(DialogButton.Second, answer.Result);
    }

    /// <summary>Where that can't be undone, it takes the harmless way.</summary>
    [Theory]
    [InlineData(ButtonStyle.Green, DialogButton.First), InlineData(ButtonStyle.Red, DialogButton.Second)]
    public void EnterAnswersTheNewestDialogOnce(ButtonStyle first, DialogButton expected)
    {
        var below = Dialog.Show("One", "1", "Yes", "No", first);
        var above = Dialog.Show("Two", "2", "Yes", "No", first);
        Play(0.3f);
        // Twenty key-downs without a key-up imitate a key held for a second. Only the upper dialog
        // may take them; if repeats counted, the lower one would be answered as soon as the upper
        // had gone.
        for (var i = 0; i < 20; i++)
        {
            Input.Add(new(InputKind.KeyDown, key: Key.Enter));
            Loop.Frame(0.05f);
        }
        // Lets go of the key, so that it doesn't stay down in the shared input for the next test.
        Input.Add(new(InputKind.KeyUp, key: Key.Enter));
        Loop.Frame(0);
        Assert.Equal(expected, above.Result);
        Assert.False(below.IsCompleted);
    }

    /// <summary>The largest that the pointer could press, too. In a list of equals he has to choose himself.</summary>
    [Fact]
    public void EnterPressesWhatIsGreen()
    {
        var pressed = "";
        var page = new Box().Fill();
        // Four candidates, one winner: "go" is green but narrower than "claim", "back" is wider
        // but white, and "hidden" is the widest green one but lies under a box that takes touches.
        Scenes.active.Add(page.With(new Canvas(), Make("claim", Look.Green, 300, 400), Make("go", Look.Green, 100, 200),
            Make("back", Look.White, -100, 500),
            Make("hidden", Look.Green, -300, 600), new Box { takesTouches = true }.At(0, -300, 700, 200)).sceneObject);
        Press();
        Assert.Equal("claim ", pressed);
        // Now two green buttons measure 400 by 100. Enter must choose neither, so the text stays
        // as the first press left it.
        page.Add(Make("claim another", Look.Green, 500, 400));
        Press();
        Assert.Equal("claim ", pressed);

        // The height is fixed at 100, so the width alone decides which button is larger.
        PushButton Make(string name, Look look, float y, float width) =>
            (PushButton)new PushButton(() => pressed += name + " ") { look = look }.At(0, y, width, 100);

    }

    /// <summary>
    /// A gold price blocks Enter, but a price of "Free" doesn't although the resource is still
    /// gold, and neither does a price in energy.
    /// </summary>
    [Theory]
    [InlineData("gold", "3,600", false), InlineData("gold", "Free", true), InlineData("energy", "5", true)]
    public void EnterSpendsNothingThatWasSavedUp(string resource, string price, bool expected)
    {
        var pressed = false;
        Scenes.active.Add(new Box().Fill()
            .With(new Canvas(), Kit.Button("Go", () => pressed = true, Look.Green, resource, price).At(0, 300, 500, 100)).sceneObject);
        Press();
        Assert.Equal(expected, pressed);
    }

    [Fact]
    public void EnterSpendsNothingWhereThePriceStandsElsewhere()
    {
        var pressed = false;
        var button = Kit.Button("Give", () => pressed = true);
        // The button shows no price, so this flag is all that tells Enter to keep away.
        button.spends = true;
        Scenes.active.Add(new Box().Fill().With(new Canvas(), button.At(0, 300, 500, 100)).sceneObject);
        Press();
        Assert.False(pressed);
    }

    [Fact]
    public void EnterSpendsNothingInADialogEither()
    {
        // The array is built before the loop starts, so all three dialogs already stand on top of
        // each other at the first key press.
        foreach (var dialog in new Task[]
        {
            PromoteToTrainerDialog.Show(12, 1), Dialog.Show("Energy", "20 gems", "Buy", null, ButtonStyle.Purple),
            ConfirmSpendDialog.Show(ResourceType.gold, 300, "A rider", "", "Hire"),
        })
        {
            Press();
            Play(0.5f);
            Assert.False(dialog.IsCompleted);
        }
    }

    [Fact]
    public void EnterStartsNoRaceForWhichTheTeamIsTooWeak()
    {
        var answer = StaticDialog.Show("PreplayLowPowerDialog");
        Play(0.5f);
        Press();
        Play(0.5f);
        // Enter does answer this dialog, but with its second button.
        Assert.Equal(DialogButton.Second, answer.Result);
    }

    /// <summary>
    /// The frames before the key let newly added buttons be laid out, and those after it let the
    /// queued down and up take effect.
    /// </summary>
    static void Press()
    {
        Play(0.1f);
        Input.Add(new(InputKind.KeyDown, key: Key.Enter));
        Input.Add(new(InputKind.KeyUp, key: Key.Enter));
        Play(0.1f);
    }

    [Fact]
    public void WhatComesByItselfComesOneAfterTheOther()
    {
        // The second popup is requested while the first still stands, so it has to wait for its
        // turn.
        AchievementPopup.ShowLevelUp(2, new(gold: 5)).Forget();
        var work = new TaskCompletionSource<string>();
        var next = AchievementPopup.ShowLevelUp(3, new(gold: 5));
        Play(0.5f);
        Scenes.Find<AchievementPopup>()!.OnClickClaim();
        // Something of another kind doesn't let the next one in.
        work.Task.ShowLoadingBar().Forget();
        Play(0.5f);
        // The first popup has been claimed, but the unfinished work keeps the loading bar up. The
        // second popup may come only after SetResult ends that work.
        Assert.Null(Scenes.Find<AchievementPopup>());
        work.SetResult("");
        Play(0.5f);
        Scenes.Find<AchievementPopup>()!.OnClickClaim();
        Play(0.5f);
        Assert.True(next.IsCompletedSuccessfully);
    }

    [Fact]
    public void AButtonThatAsksTheServerIsHeldAndTellsWhatWentWrong()
    {
        var (buttons, asked) = (new Group(), 0);
        Scenes.active.Add(new Box().With(buttons).sceneObject);
        var answer = new TaskCompletionSource<BaseResponse?>();
        // The answer is held back until both requests were made, so the second one meets a group
        // that is busy. It must return null without calling Answer, which leaves asked at 1.
        var first = buttons.Ask(() => Answer());
        var second = buttons.Ask(() => Answer());
        answer.SetResult(new() { result = false, error = "No room" });
        Play(0.5f);
        Assert.Equal((1, null, null, true), (asked, first.Result, second.Result, buttons.interactable));
        Assert.Equal("No room", Scenes.Find<ServerErrorPopup>()!.message.text);
        // A refusal shows the server's own message, while a failed request brings up
        // ConnectionLost. In both cases the caller gets null instead of an exception.
        var lost = buttons.Ask<BaseResponse>(static () => throw new HttpRequestException("gone"));
        Play(0.5f);
        Assert.Null(lost.Result);
        Assert.NotNull(Scenes.Find<ConnectionLost>());

        Task<BaseResponse?> Answer()
        {
            asked++;
            return answer.Task;
        }
    }

    [Fact]
    public void ALostConnectionIsTriedAgainAndARefusalIsNot()
    {
        var tries = 0;
        // Fails on tries 1 and 2 and returns 3 on the third, so the dialog has to be answered
        // exactly twice.
        var result =
            ConnectionLost.Try(() => ++tries < 3 ? Task.FromException<int>(new HttpRequestException("gone")) : Task.FromResult(tries));
        for (var i = 0; i < 2; i++)
        {
            Play(0.5f);
            Scenes.Find<ConnectionLost>()!.OnClickFirst();
            Play(0.5f);
        }
        Assert.Equal(3, result.Result);
        // Another kind of exception goes straight to the caller, without a dialog to answer first.
        var refused = ConnectionLost.Try(() => Task.FromException<int>(new InvalidOperationException("no")));
        Play(0.1f);
        Assert.True(refused.IsFaulted);
    }

    [Fact]
    public void TheLoadingBarTakesTouchesAtOnceAndIsSeenOnlyWhenItTakesLong()
    {
        var work = new TaskCompletionSource<string>();
        var shown = work.Task.ShowLoadingBar();
        Play(0.3f);
        var bar = Scenes.Find<LoadingBar>()!;
        // Invisible but already blocking after 0.3 seconds: touches are held off from the start,
        // and short work causes no flicker.
        Assert.Equal((0f, true), (bar.canvasGroup.opacity, bar.canvasGroup.takesTouches));
        Play(2);
        Assert.Equal(1, bar.canvasGroup.opacity);
        work.SetResult("done");
        Play(0.5f);
        Assert.Equal("done", shown.Result);
        Assert.False(bar.Exists());
    }

    [Fact]
    public void TheHistoryForgetsWhatItShould()
    {
        var history = new BackStackHandler();
        foreach (var (screen, flags) in new[] { (ScreenType.Camp, IntentFlags.NewRoot), (ScreenType.Shop, IntentFlags.NoHistory),
            (ScreenType.Gym, IntentFlags.None), (ScreenType.Train, IntentFlags.None) })
            history.AddToHistory(new Intent(screen).PutFlags(flags));
        // Four screens went in and three remain, since Shop was marked NoHistory.
        Assert.Equal((3, false), (history.stackSize, history.ContainsScreen(ScreenType.Shop)));
        // Train is already on top, so adding it again must not make the stack grow.
        history.AddToHistory(new Intent(ScreenType.Train));
        Assert.Equal(3, history.stackSize);
        // ClearTop goes back to the Gym already in the stack and drops Train above it, which
        // leaves Camp and Gym.
        history.AddToHistory(new Intent(ScreenType.Gym).PutFlags(IntentFlags.ClearTop));
        Assert.Equal((2, false), (history.stackSize, history.ContainsScreen(ScreenType.Train)));
    }
}
