/*
 * Builds a rider's card once in the constructor and then keeps it current along two paths.
 * UpdateTexts renews the figures and is also called by the gym screen when the player's resources
 * change. ShowTime picks between countdown, ready strip and neither, and hands itself to the timer
 * as callback. Show and Hide let a speech bubble and the skill lines take turns.
 */
namespace Game;

/// <summary>A rider in the gym: his card, what he can do, and how long he is still busy. He counts that himself.</summary>
public sealed class GymCyclistEntry : Button, IHintDisplayer
{
    public const float Width = 245, Height = 452;
    const int Lines = 3, LevelsFromPlayerLevel = 3;
    const float Margin = 14;
    static readonly TimeSpan surelyNew = TimeSpan.FromMinutes(20), newAtMost = TimeSpan.FromDays(1);

    readonly RiderCard portrait = new() { takesTouches = false };
    readonly Box skillShortContainer = new() { name = "Skills" };
    /// <summary>
    /// Entry i belongs to cyclist.skills[i]: the constructor adds the lines in that order, and
    /// UpdateTexts relies on it.
    /// </summary>
    readonly List<(Label name, Label strength)> skillShortTexts = [];
    readonly TimerText timer = Kit.Timer();
    readonly Plate ready = Kit.Strip(Keys.Ready, Look.Green), badge = Kit.Badge("!");
    /// <summary>Shown when the rider can reach the next tier now.</summary>
    readonly Image arrow = Kit.Icon("arrowUp");
    BubbleHint? hint;

    public Cyclist cyclist { get; }
    /// <summary>The rider says this as soon as he is seen.</summary>
    public string? greeting { get; init; }
    public bool isDisplayed => hint?.isDisplayed == true;

    public GymCyclistEntry(Cyclist cyclist)
    {
        this.cyclist = cyclist;
        name = $"GymCyclist_{cyclist.name}";
        clicked += GoToUpgradeCyclistScreen;
        targetGraphic = new Image(Skins.WhiteCard) { name = "Tray" };
        // At t = 1 the card stands at 0.97 of its size.
        pose = t => scale = 1 - 0.03f * t;
        skillShortContainer.Add(new Column { stretch = true, align = new(0.5f, 0.5f) });
        // A rider with fewer than three skills simply gets fewer lines.
        foreach (var skill in cyclist.skills.Take(Lines)) AddLine(skill);
        // The portrait is 245 - 2 * 14 = 217 wide, and its height follows from the proportions of
        // RiderCard.
        Add(targetGraphic.Fill(4, 190, 4, 0),
            portrait.At(0, -Margin, Width - 2 * Margin, (Width - 2 * Margin) * RiderCard.Height / RiderCard.Width, 0.5f, 1),
            skillShortContainer.Bottom(10, 104, 20, 20), timer.At(0, -172, 0, 50, 0.5f, 1), ready.At(0, -170, 0, 56, 0.5f, 1),
            badge.At(2, 2, 50, 50, 1, 1), arrow.At(84, 6, 58, 58, 0, 1));
        if (IsCyclistNew(cyclist)) Add(Kit.Strip(Keys.New).At(6, 0, 0, 56, 1, 1));
        portrait.levelText.active = Player.instance.level >= LevelsFromPlayerLevel;
        // Comes after the skill lines are made, since AddLine leaves their strengths empty and
        // this fills them.
        UpdateTexts();
        ShowTime();
    }

    protected override void OnStarted()
    {
        // The greeting is set by an object initializer, which runs after the constructor, so it
        // can't be shown there yet.
        if (greeting != null) Show(greeting);
    }

    public void GoToUpgradeCyclistScreen() => TrainScreen.Open(cyclist);

    public void UpdateTexts()
    {
        portrait.Show(cyclist);
        arrow.active = UpgradeTierPanel.IsReady(cyclist);
        portrait.levelText.text = cyclist.level >= cyclist.maxLevel ? Keys.Max : $"{cyclist.level}/{cyclist.maxLevel}";
        for (var i = 0; i < skillShortTexts.Count; i++) skillShortTexts[i].strength.text = $"+{cyclist.skills[i].strength}";
    }

    public void Show(string message, bool highlight = false)
    {
        // The bubble is made with the first message and used again for later ones.
        if (hint == null) Add(hint = new BubbleHint { isBelow = true }.At(0, -330, 0, 0, 0.5f, 1));
        hint.Show(message, highlight);
        // The ends of the skills would look out beside the bubble.
        skillShortContainer.active = false;
    }

    public void Hide()
    {
        hint?.Hide();
        skillShortContainer.active = true;
    }

    void AddLine(Skill skill)
    {
        Label text = Kit.Line(skill.name, Lettering.Small.In(SkillTextPainter.standard.GetSkillColor(skill.type, Palette.Slate)));
        var strength = Kit.Line(default, Lettering.Small.In(Palette.Good), TextAlign.Right);
        skillShortTexts.Add((text, strength));
        skillShortContainer.Add(new Box { name = "Skill" }.Sized(0, 33).With(text.Fill(right: 62), strength.Fill(left: 120)));
    }

    void ShowTime()
    {
        // The earlier of the two ends counts: with training until 10:00 and tier work until 9:00
        // this is 9:00.
        var end = CrewOrders.GetEnd(cyclist);
        // Without an end the comparison with null is false, so an idle rider shows neither timer
        // nor ready strip.
        var isReady = end <= ServerTime.UtcNow;
        timer.active = end != null && !isReady;
        ready.active = badge.active = portrait.chosen = isReady;
        // When the countdown calls back, the end has passed and the same method turns the card to
        // ready.
        if (timer.active) timer.CountdownToTargetTime(end!.Value, TimeFormat.StringShort, ShowTime);
    }

    /// <summary>A rider is new for some minutes after he has come, and the latest one for a day, unless he has raced.</summary>
    static bool IsCyclistNew(Cyclist cyclist)
    {
        if (cyclist.hiredAt is not { } hiredAt || cyclist.races_played >= 1) return false;
        var since = ServerTime.UtcNow - hiredAt;
        // Hired 10 minutes ago is new in any case; 3 hours ago only while nobody has a later
        // hiredAt; 25 hours ago no longer. Riders without hiredAt don't compete, as comparing null
        // gives false.
        return since < surelyNew || since < newAtMost && !Cyclists.instance.GetAll().Exists(other => other.hiredAt > hiredAt);
    }
}
