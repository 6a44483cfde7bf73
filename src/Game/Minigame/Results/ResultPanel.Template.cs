namespace Game;

partial class ResultPanel
{
    protected const float BandHeight = 196, PictureHeight = 660;
    /// <summary>Where the two halves of the background meet, from the upper edge of the content.</summary>
    const float Seam = 858, WideSeam = 1470;
    /// <summary>How the bands lean across the canvas.</summary>
    const float Lean = 3.18f;

    protected readonly Spread page;
    /// <summary>
    /// 1080 by 1920, in the middle of the window. In a wide one it stands on the lower edge, and its upper end isn't seen.
    /// </summary>
    protected readonly Box content = new() { name = "Content" };
    /// <summary>Over the band: what one sees first.</summary>
    protected readonly Box picture = new() { name = "Picture" };
    protected readonly Box actions = new() { name = "Actions" };
    /// <summary>Where the reward and what belongs to it stand in a wide window, from the middle.</summary>
    protected const float WideAside = 680, BelowReward = 1150;
    /// <summary>How many times larger the picture of a lost race is there.</summary>
    protected const float AwardInWideWindow = 1.5f;
    readonly Box rewardHolder = new() { name = "Reward" };
    protected ResultBand band;
    /// <summary>Behind the winner.</summary>
    protected Widget? glow;
    readonly Group leaving = new();
    readonly Box spread = new() { name = "Background" }, cover = new() { name = "Cover", active = false };
    float margin = -1, angleWhileOpen;

    protected void Build(Look look, Hue sky, Hue ground)
    {
        (backgroundTop, backgroundBottom) = (Half(sky, 0), Half(ground, 1));
        band = new ResultBand("", look);
        rewardPanel = new(300);
        tipText = Kit.Text(default, Lettering.Label.Sized(32).In(Palette.LabelOnInk), TextAlign.Center);
        continueButton = Kit.Button(Keys.Continue, OnClickContinue);
        claimButton = Kit.Button(Keys.Claim, null);
        claimButton.shines = true;
        cover.Add(new WorldCover());
        this.Fill().Add(cover.Fill(), spread.With(backgroundTop, backgroundBottom), page.With(content.With(leaving,
            picture,
            rewardHolder.With(rewardPanel.Fill()),
            tipText,
            actions.Fill().With(new RestedHands(),
                continueButton.Bottom(96, 156, left: 150, right: 150), claimButton.Bottom(96, 156, left: 150, right: 150)))),
            band);
        AddMotion();
    }

    /// <summary>In a wide window the reward lies beside the picture, not below the band.</summary>
    void Arrange(bool isWide)
    {
        const float Aside = 560;
        content.At(0, 0, 1080, 1920, 0.5f, isWide ? 0 : 0.5f);
        if (isWide)
        {
            picture.At(-Aside - 40, -400, 1440, WideSeam - 400 - 78, 0.5f, 1);
            rewardHolder.At(WideAside, -700, 1000, 312, 0.5f, 1).scale = 1.25f;
        }
        else
        {
            picture.Top(120, PictureHeight);
            rewardHolder.Top(1026, 312).scale = 1;
        }
        Lay(isWide);
        LiftActions();
        glow?.shift = isWide ? new(-(Aside + 40) * Spread.Larger, 0) : default;
        SetBackgroundAngle();
    }

    /// <summary>Places the tip between the reward and its button; in a wide window below the band.</summary>
    protected virtual void Lay(bool isWide)
    {
        if (isWide) tipText.Top(1566, 90, -500, -500);
        else tipText.Top(1412, 90, 90, 90);
    }

    /// <summary>Where nothing stands between the reward and its button, they come closer.</summary>
    void LiftActions() => actions.shift = new(0, hasMoreToSay || page.isWide ? 0 : 130);

    /// <summary>From the middle of the window.</summary>
    float seamHeight => page.isWide ? (1920 - WideSeam) * Spread.Larger - Screen.size.Y / 2 : Screen.LeastHeight / 2 - Seam;

    /// <param name="pivot">0 for the upper half, 1 for the lower one.</param>
    static Image Half(Hue hue, float pivot)
    {
        var half = new Image(Skins.Backdrop(hue, hasLand: pivot == 0)) { name = pivot == 0 ? "Top" : "Bottom" };
        half.rectTransform.pivot = new(0.5f, pivot);
        return half;
    }

    /// <summary>The halves lean like the band, by the same height across any width, until they have met under it.</summary>
    public void SetBackgroundAngle()
    {
        margin = Screen.sideMargin;
        var (width, height) = (Screen.Width + 2 * margin, Screen.size.Y / 2 + 260 + (page.isWide ? MathF.Abs(seamHeight) : 0));
        band.At(0, seamHeight, Screen.Width, BandHeight);
        spread.At(0, seamHeight, width, 0);
        angleWhileOpen = MathF.Atan2(MathF.Tan(Lean * MathF.PI / 180) * Screen.Width, width) * 180 / MathF.PI;
        foreach (var half in new[] { backgroundTop, backgroundBottom }) half.Sized(width + 160, height);
    }

    protected override void OnFrame()
    {
        if (margin != Screen.sideMargin) SetBackgroundAngle();
    }

    // Motion

    const float ShutSeconds = 0.36f, AppearSeconds = 1.5f, TurnSeconds = 0.3f, HideSeconds = 0.34f, CountedAt = 1.3f;
    bool isBegun;

    void AddMotion()
    {
        // The buttons grow where they stand.
        actions.rectTransform.pivot = new(0.5f, 0.1f);
        Add(animator = new Animator(Clock.Real)
            .On(BACKGROUND_ANIMATION, ShutSeconds, ShutBackground, layer: 1)
            .On(CONTINUE_TRIGGER, 0, null, TurnPage)
            .On("Appear", AppearSeconds, t => Appear(t * AppearSeconds), OnPanelShown).At(0.5f, Celebrate).At(CountedAt, Rattle)
            .On("Next page", TurnSeconds, Turn)
            .On(HIDE_TRIGGER, HideSeconds, Leave, OnPanelHidden));
    }

    void TurnPage()
    {
        if (!isBegun) animator.Play("Appear");
        else
        {
            Appear(AppearSeconds);
            animator.Play("Next page");
        }
        isBegun = true;
    }

    void ShutBackground(float part)
    {
        var open = (1 - Ease.Out(part)) * (Screen.size.Y / 2 + 300);
        (backgroundTop.shift, backgroundBottom.shift) = (new(0, open), new(0, -open));
        // Upright pictures are drawn much faster.
        backgroundTop.angle = backgroundBottom.angle = angleWhileOpen * (1 - Ease.Out(part));
        cover.active = part >= 1;
    }

    /// <summary>One thing after the other.</summary>
    void Appear(float seconds)
    {
        // Waiting beside a panel that still slides in, it would be seen over the screen before.
        band.scale = seconds > 0.24f ? 1 : 0;
        band.shift = new(-(Screen.Width + 2 * margin + 60) * (1 - Ease.Out(Part(0.24f, 0.24f))), 0);
        Pop(picture, Part(0.36f, 0.3f));
        Pop(rewardPanel, Part(0.56f, 0.26f));
        Count(Ease.Out(Part(0.7f, 0.6f)));
        Pop(tipText, Part(0.8f, 0.26f));
        Pop(actions, Part(0.9f, 0.26f));

        float Part(float from, float length) => Math.Clamp((seconds - from) / length, 0, 1);
    }

    /// <summary>0 is gone.</summary>
    protected static void Pop(Widget widget, float part) => widget.scale = part <= 0 ? 0 : 0.6f + 0.4f * Ease.OutBack(part, 0.1f);

    /// <summary>The next page comes in place of the picture.</summary>
    protected virtual void Turn(float part) { }

    protected virtual void Celebrate() { }

    void Rattle()
    {
        if (reward.GetAmount(ResourceType.gold) > 0) AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.coins);
    }

    /// <summary>The shutter opens again and takes everything along.</summary>
    void Leave(float part)
    {
        if (part == 0) Appear(AppearSeconds);
        ShutBackground(1 - Ease.In(part));
        content.scale = 1 - 0.3f * Ease.In(part);
        leaving.opacity = 1 - part;
        band.shift = new((Screen.Width + 2 * margin + 60) * Ease.In(part), 0);
    }
}
