namespace Game;

/// <summary>
/// The tutor of the home scene. The first time that the player comes to a place he says what it is for, and some things he says again
/// after a while. One tap, and he is gone.
/// </summary>
public sealed partial class MetaTutorial : Widget
{
    /// <summary>The things that the tutor has something to say about. A member that is called like a screen is told there.</summary>
    public enum Subject
    {
        camp = 0, roadmap = 1, roadmap_earn_gold = 2, gym = 3, merge = 4, shop = 5, preplay = 6, recruit = 7, train = 8,
        roadmap_earn_gold2 = 9, season_pass_multiwin = 10, season_pass_train = 11, delivery = 12, cave = 13, club = 14,
        pvp = 15, skills = 16,
    }

    const string SHOW_BOOL = "Show";
    const int RepeatHours = 12;
    /// <summary>A tap that was meant for what lay there before.</summary>
    const float HastyTap = 0.4f;

    public Animator animator;
    public Button backgroundButton;
    public Widget tutor;
    public Label bubbleText, bubbleHeaderText;
    public Image faceImage;
    public Picture cavemanSprite;
    public TutorialSteps steps = TutorialSteps.standard;

    Picture? tutorSprite;
    Subject subject;
    SoundSource? bubbleTextAudioSource;
    double shownAt;

    /// <summary>The tutor speaks: whoever has a hand or a popup to show waits.</summary>
    public static bool isShown { get; private set; }

    /// <summary>The tutor begins, and ends, to speak.</summary>
    public static event Action<Subject>? tutorialStarted, tutorialEnded;

    static Dictionary<Subject, bool> done => AppLocalStorage.instance?.doneMetaTutorialSteps ?? [];

    public static bool IsStepFinished(Subject subject) => done.GetValueOrDefault(subject);
    public static bool IsTutorialFinished() => done.Values.All(static isDone => isDone);

    public static void ResetTutorial()
    {
        if (AppLocalStorage.instance is not { } store) return;
        store.doneMetaTutorialSteps = [];
        AppLocalStorage.Save();
    }

    public static void SetMetaTutorialFinished()
    {
        if (AppLocalStorage.instance is not { } store) return;
        foreach (var subject in Enum.GetValues<Subject>()) store.doneMetaTutorialSteps[subject] = true;
        AppLocalStorage.Save();
    }

    protected override void OnCreated()
    {
        foreach (var step in steps) done.TryAdd(step.subject, false);
        // Before the very first start has made its store nothing is done.
        var isFinished = AppLocalStorage.instance != null && IsTutorialFinished();
        backgroundButton.active = tutor.active = !isFinished;
        if (!isFinished) Follow(() => ScreenManager.screenChangedWithPayload += ShowScreenTutorial,
            () => ScreenManager.screenChangedWithPayload -= ShowScreenTutorial);
        Follow(() => RoadmapScreen.earnGoldTutorial += ShowRepeatingMetaTutorial,
            () => RoadmapScreen.earnGoldTutorial -= ShowRepeatingMetaTutorial);
        tutorSprite = faceImage.sprite;
    }

    protected override void OnDeactivated() => isShown = false;

    public void ShowScreenTutorial(UIScreen? screen, Bundle payload)
    {
        if (screen == null) return;
        if (screen.screenType == ScreenType.SeasonPass && payload.HasData(SeasonPassScreen.ShowTutorial))
            ShowRepeatingMetaTutorial(payload.GetData(SeasonPassScreen.ShowTutorial, Subject.season_pass_train), 0, null).Forget();
        else if (screen.screenType == ScreenType.Recruitment) ShowMetaTutorial(Subject.recruit);
        // The lesson of the preplay screen is to drag a rider, so it waits until there is one beside the team.
        else if (screen is not PreplayScreen { crew.crewCards.Count: 0 }
            && Enum.TryParse(screen.screenType.ToString(), ignoreCase: true, out Subject place))
            ShowMetaTutorial(place);
    }

    /// <summary>Lets the tutor speak of a subject, once on this machine.</summary>
    public void ShowMetaTutorial(Subject subject) => ShowOnce(subject).Forget();

    /// <summary>Lets the tutor speak of a subject again and again, but twice a day at most.</summary>
    public void ShowRepeatingMetaTutorial(Subject subject) => ShowRepeatingMetaTutorial(subject, RepeatHours, null).Forget();

    /// <summary>Lets the caveman say something in the tutor's place.</summary>
    public void ShowCaveman(string message) => ShowRepeatingMetaTutorial(Subject.cave, 0, message).Forget();

    async Task ShowOnce(Subject asked)
    {
        if (IsStepFinished(asked)) return;
        var place = ScreenManager.instance?.currentScreenType;
        await UntilItsTurn();
        // Another bubble may have said it meanwhile, or the player has gone on: then it waits for his next visit.
        if (!this.Exists() || IsStepFinished(asked) || ScreenManager.instance?.currentScreenType != place) return;
        if (steps.FirstOrDefault(step => step.subject == asked) is not { } step) return;
        tutorialStarted?.Invoke(asked);
        Say(step, tutorSprite, step.bubbleTextPhrase.Translate(), isAboutPlace: true);
        done[asked] = true;
        ServerApi.instance!.SetMetaTutorialSubjectOrderAuthorized(asked.ToString(), done.Values.Count(static isDone => isDone))
            .Forget("a lesson that was read");
        AppLocalStorage.Save();
    }

    public async Task ShowRepeatingMetaTutorial(Subject asked, int showOnceInHours, string? messageOverride)
    {
        await UntilItsTurn();
        if (!this.Exists() || AppLocalStorage.instance is not { } store
            || steps.FirstOrDefault(step => step.subject == asked) is not { } step)
            return;
        var stamp = $"{typeof(Subject).FullName![(typeof(Subject).Namespace!.Length + 1)..]}.{asked}";
        if (store.timeStamps.TryGetValue(stamp, out var last) && ServerTime.UtcNow.AddHours(-showOnceInHours) <= last) return;
        backgroundButton.active = tutor.active = true;
        store.timeStamps[stamp] = ServerTime.UtcNow;
        Say(step, asked == Subject.cave ? cavemanSprite : tutorSprite,
            string.IsNullOrEmpty(messageOverride) ? step.bubbleTextPhrase.Translate() : messageOverride);
        AppLocalStorage.Save();
    }

    /// <summary>One voice at a time, and not while something slides or lies over the screen.</summary>
    static async Task UntilItsTurn()
    {
        static bool IsFree() => !isShown && !AbstractPopup.isAnyOpen && ScreenManager.instance is not { inTransition: true };
        if (!IsFree()) await Wait.Until(IsFree);
    }

    void Say(TutorialSteps.Step step, Picture? face, string text, bool isAboutPlace = false)
    {
        (isShown, subject, shownAt) = (true, step.subject, Time.unscaledTime);
        bubbleHeaderText.text = step.bubbleHeaderText is { Length: > 0 } key ? key.Translate() : step.subject.ToString();
        faceImage.sprite = face;
        bubbleText.text = text;
        bubbleHeaderText.SetBestSize();
        bubbleText.SetBestSize();
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.tutorialTutorAppear);
        // The tutor stands where he hides nothing that he speaks of.
        var explained = ShownOfExplained().ToList();
        var rise = places.FirstOrDefault(place => !explained.Exists(thing => Covers(thing.rectTransform, place)));
        tutor.Fill(0, -rise, 0, rise);
        dark.Restart(null);
        if (isAboutPlace) Run(LightUp());
        animator.SetBool(SHOW_BOOL, true);
        animator.Play(WriteState);
    }

    /// <summary>Darkens the screen around the tutor. In the camp the dark comes only with the world.</summary>
    IEnumerator<Wait?> LightUp()
    {
        Widget? thing;
        while ((thing = ShownOfExplained().FirstOrDefault()) == null && isShown) yield return Wait.Seconds(0.1f, Clock.Real);
        if (thing != null) dark.Restart(thing.rectTransform);
    }

    static bool Covers(RectTransform thing, float rise) =>
        Math.Abs(thing.center.Y + Screen.size.Y / 2 - rise - (Feet + Head) / 2) < (thing.size.Y + Head - Feet) / 2;

    /// <summary>What the player is to press next on the screen that is told about.</summary>
    static IEnumerable<Widget?> FindExplained() => ScreenManager.instance?.currentScreen switch
    {
        RoadmapScreen road => [road.builder.trackButtons.Find(static button => button.state == TrackState.Ready)],
        TrainScreen training => [training.upgradeLevelPanel],
        PreplayScreen preplay => [preplay.crew.crewCards.FirstOrDefault(), preplay.team.mainSlot],
        GymScreen gym => [gym.cyclists is [var first, ..] ? gym.GetEntry(first) : null],
        // The smiles come after him: he stays where he is.
        CampScreen camp => [camp.FindRewards().FirstOrDefault(static spot => !Covers(spot.rectTransform, 0))],
        RecruitmentScreen recruitment => [recruitment.recruitmentEntries.FirstOrDefault()],
        DeliveryScreen delivery => [delivery.cards.FirstOrDefault()],
        SkillsScreen skills => [skills.upgradePanels.FirstOrDefault()],
        ShopScreen shop => [shop.offerButtons.Find(static offer => offer.trade is { cost_ad: > 0 })],
        _ => [],
    };

    static IEnumerable<Widget> ShownOfExplained() =>
        FindExplained().OfType<Widget>().Where(static thing => thing.sceneObject.activeInHierarchy);

    public void OnClickBackground()
    {
        if (!isShown || Time.unscaledTime - shownAt < HastyTap) return;
        tutorialEnded?.Invoke(subject);
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.tutorialTutorDisappear);
        animator.SetBool(SHOW_BOOL, false);
        OnAnimEventStopBubbleTextSfx();
        isShown = false;
    }

    /// <summary>The tutor's voice, each time a little higher or lower.</summary>
    public void OnAnimEventPlayBubbleTextSfx()
    {
        var pitch = 0.8f + 0.4f * Random.Shared.NextSingle();
        var writing = AudioPlayer.library.tutorialBubbleWriting;
        if (bubbleTextAudioSource.Exists()) AudioPlayer.Play(bubbleTextAudioSource, writing, pitch: pitch);
        else if ((bubbleTextAudioSource = AudioPlayer.PlaySpecial(writing, pitch: pitch, spatialBlend: 0, autoDestroy: false)) != null)
            bubbleTextAudioSource.sceneObject.name = "TutorialBubble";
    }

    public void OnAnimEventStopBubbleTextSfx()
    {
        if (bubbleTextAudioSource.Exists()) bubbleTextAudioSource.Pause();
    }
}
