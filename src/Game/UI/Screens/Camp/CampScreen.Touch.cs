/*
 * Turns touches on the camp into light, visits and small play. Press lights the building under the
 * finger through the routine Glow, Release lets it fade by clearing pressed, and Click sends the
 * balloon off or passes the building to Enter. Enter hands on to the building's label, and what
 * has none is taken for the cave or the bridge.
 */
namespace Game;

/// <summary>What the player can touch in the camp itself.</summary>
partial class CampScreen
{
    const float GlowSeconds = 0.1f, FadeSeconds = 0.2f, LargestPush = 2.5f;
    static readonly Rgb highlight = 0x2A2A2A;
    static readonly Rgb[] bridgeColors = [0xC7D0E0, 0xE8413C, 0xFFC928, 0x2FB457, 0x2F7BE8, 0x8A4FE0];
    static int caveMessage;
    CampBuilding? pressed, lit;
    Routine? glow;

    void Press(PointerEvent at)
    {
        // The stopped routine can't darken its building any more, so that is done here before the
        // next one lights up.
        glow?.Stop();
        lit?.glow = default;
        pressed = lit = view?.world?.Find(at.position);
        if (lit != null) glow = Run(Glow(lit));
    }

    void Release() => pressed = null;

    void Click(PointerEvent at)
    {
        if (view?.world is not { } world) return;
        if (IsBalloon(world, at.position)) FlyBalloon(world.balloon);
        else if (world.Find(at.position) is { } building) Enter(building, world);
    }

    static bool IsBalloon(CampWorld world, Vector2 pixel)
    {
        var (eye, way) = world.Ray(pixel);
        return world.balloon.bounds.Hit(eye, way) != null;
    }

    void Enter(CampBuilding building, CampWorld world)
    {
        if (labels.Find(label => label.Marks(building, world)) is { } label)
        {
            label.Click();
            return;
        }
        if (building.type == CampBuildingType.Cave) AskCaveman();
        else PaintBridge(world, +1);
        AudioPlayer.PlayOneShotSfx2D(AudioPlayer.library.buttonClick);
    }

    void EnterHome()
    {
        // Silences the pointing hand: showCampBuildingTutorial waits until this is more than ten
        // minutes ago.
        AccountLocalStorage.instance?.campBuildingLastClicked = ServerTime.UtcNow;
        UpgradeCamp(inputGroup).Forget();
    }

    /// <summary>Leads to the one event that is on, or to the map that shows them all.</summary>
    static void OnRoadmapClick()
    {
        var events = Worldmap.instance.roadmaps.FindAll(static road => road.isEvent);
        if (events is [{ } only] && only.IsAvailable()) RoadmapScreen.Open(only);
        else if (events.Count > 0) WorldmapScreen.OpenAtEvents();
        else WorldmapScreen.Open();
    }

    static void FlyBalloon(CampBalloon balloon)
    {
        // Falls at each touch, while the burner and the tour need an idle balloon.
        balloon.DropSandBag(new(Push(), 0, Push()));
        if (!balloon.isIdle) return;
        AudioPlayer.PlaySpecial(AudioLibrary.balloonBurner, balloon.position, volume: 2);
        balloon.StartTour();

        static float Push() => (Random.Shared.NextSingle() * 2 - 1) * LargestPush;
    }

    /// <summary>Somebody lives there, and he has seen a lot.</summary>
    static void AskCaveman()
    {
        if (Defs.game?.camp_cave_message_texts?.messages is not { Count: > 0 } messages) return;
        // Goes round: 3 messages come as 0, 1, 2, 0. Without a MetaTutorial the index isn't
        // evaluated and the count stays.
        Scenes.Find<MetaTutorial>()?.ShowCaveman(messages[caveMessage++ % messages.Count].TryTranslate());
    }

    static void PaintBridge(CampWorld world, int steps)
    {
        if (AppLocalStorage.instance is not { } settings) return;
        // A step of 0 just applies the stored colour, as OnStarted does. From the last of the 6,
        // (5 + 1) % 6 leads back to 0.
        settings.bridgeColorIndex = Math.Max(settings.bridgeColorIndex + steps, 0) % bridgeColors.Length;
        world.bridgeColor = bridgeColors[settings.bridgeColorIndex];
    }

    /// <summary>Lights a building until it is let go. Even a short tap is seen.</summary>
    IEnumerator<Wait?> Glow(CampBuilding building)
    {
        for (var time = 0f; time < GlowSeconds; time += Time.deltaTime)
        {
            building.glow = default(Rgb).Mix(highlight, time / GlowSeconds);
            yield return null;
        }
        // Whether the building is still pressed is looked at from here on, after the light has
        // fully risen, so a release during the rise cuts nothing short.
        building.glow = highlight;
        while (pressed == building) yield return null;
        for (var time = 0f; time < FadeSeconds; time += Time.deltaTime)
        {
            building.glow = highlight.Mix(default, time / FadeSeconds);
            yield return null;
        }
        building.glow = default;
    }
}
