/*
 * Plays the opening story by the clock, mixing two rendered worlds with one scene drawn flat.
 * Reshape makes the canvas; Prepare builds worlds and riders and has to run before the first
 * MoveTo. For each picture MoveTo comes first: it fires the one-time start of a scene whose second
 * has been passed, then places riders and camera. Draw then paints what the stored time asks for.
 * Scenes share the same valley and riders, so a scene's start also undoes what an earlier one left
 * on.
 */
using SkiaSharp;

namespace Game;

/// <summary>
/// Twelve seconds: how the valley lost its race, and who will bring it back. The country and the riders are those of the races;
/// one scene is painted.
/// </summary>
sealed class IntroFilm : Film
{
    /// <summary>
    /// Seconds at which the scenes begin; the memory runs from 0 to Rusty. Captions, cuts and music
    /// hang on the same numbers.
    /// </summary>
    const float Rusty = 2.6f, Attic = 4.9f, Hero = 7.4f, Sprint = 8.8f, Victory = 10.3f;
    const float Finish = 600;

    /// <summary>Said by the captions, from one second to another.</summary>
    public static readonly (string key, float from, float to)[] lines =
    [
        (Keys.intro_text1, 0.2f, Rusty - 0.2f), (Keys.intro_text2, Rusty + 0.1f, Attic - 0.2f),
        (Keys.intro_text3, Attic + 0.1f, Hero - 0.2f),
        (Keys.intro_text4, Hero + 0.1f, Sprint - 0.1f), (Keys.intro_text5, Sprint + 0.1f, 11.7f),
    ];

    static readonly MinigameCameraSettings cameras = new();
    /// <summary>Brown and pale, as things are that one remembers.</summary>
    static readonly SKColorFilter memory = SKColorFilter.CreateColorMatrix(
        [0.46f, 0.5f, 0.16f, 0, 0.06f, 0.4f, 0.46f, 0.14f, 0, 0.03f, 0.3f, 0.36f, 0.12f, 0, 0, 0, 0, 0, 1, 0]);

    readonly SceneObject stage = new("Film");
    readonly SKPaint paint = new() { IsAntialias = true };
    readonly List<RiderFigure> rivals = [];
    SKSurface canvas = null!;
    WorldPicture worldPicture = null!;
    RaceWorld valley = null!;
    RustyMeadow meadow = null!;
    RiderFigure hero = null!;
    SKImage? last;
    /// <summary>
    /// Below 0, so that a first MoveTo(0) already counts as passing the start of the memory scene.
    /// </summary>
    float time = -1;

    public IntroFilm(float shape) => Reshape(shape);

    public override int width => worldPicture.width;
    public override int height => worldPicture.height;
    public override float length => 12;

    /// <summary>From its next picture on. Each is as large as one of 9 by 16 would be.</summary>
    /// <param name="shape">Width by height.</param>
    public void Reshape(float shape)
    {
        // Where the processor draws, half the size is still a picture.
        var side = (Window.isOpen && WorldQuality.isSoftwareRenderer ? 270 : 810) * 4 / 3f;
        // Width times height is side squared whatever the shape. With side 1080, 9 by 16 gives 810
        // by 1440, and 16 by 9 gives 1440 by 810.
        var (width, height) = ((int)MathF.Round(side * MathF.Sqrt(shape)), (int)MathF.Round(side / MathF.Sqrt(shape)));
        if (worldPicture != null && (width, height) == (this.width, this.height)) return;
        worldPicture?.Dispose();
        canvas?.Dispose();
        worldPicture = new(width, height);
        canvas = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
    }

    /// <summary>Begins with what takes longest, while something else is still on the screen.</summary>
    public static void Warm()
    {
        if (!Window.isOpen) return;
        WorldArt.Prepare().Forget();
        RiderMeshes.Get(Outfit.Player).Forget();
        for (var i = 0; i < 7; i++) RiderMeshes.Get(Outfit.Team(i)).Forget();
    }

    public override async Task Prepare()
    {
        Scenes.active.Add(stage);
        valley = Place(new RaceWorld { finish = Finish, isInWindow = false });
        meadow = Place(new RustyMeadow { isInWindow = false });
        hero = Place(new RiderFigure { world = valley });
        for (var i = 0; i < 7; i++)
            rivals.Add(Place(new RiderFigure { world = valley, outfit = Outfit.Team(i), startAngle = i * 1.9f, pace = 0.94f + 0.02f * i }));
        await Task.WhenAll(valley.ready, meadow.ready);
    }

    public override void MoveTo(float now)
    {
        var before = time;
        time = now;
        // True once, when time steps over a scene's start: from 7.3 to 7.5 BeginHero runs, from
        // 7.5 to 7.6 it doesn't. A jump over several starts runs them all in order. Moving back
        // starts nothing.
        bool Begins(float at) => before < at && now >= at;
        if (Begins(0)) BeginMemory();
        if (Begins(Rusty)) Hear(AudioLibrary.instance.minigameWindAmbient);
        if (Begins(Attic)) Hear(AudioLibrary.instance.achievement);
        if (Begins(Hero)) BeginHero();
        if (Begins(Sprint)) BeginSprint();
        if (Begins(Victory)) BeginVictory();
        // Between Attic and Hero nothing is moved in a world; DrawAttic paints that scene from the
        // time alone.
        if (now < Rusty) Remember(now);
        else if (now < Attic) meadow.Film((now - Rusty) / (Attic - Rusty));
        else if (now >= Hero) Ride(now);
    }

    public override SKImage Draw()
    {
        var surface = canvas.Canvas;
        surface.Clear(SKColors.Black);
        if (time is >= Attic and < Hero) DrawAttic(surface, (time - Attic) / (Hero - Attic));
        else DrawWorld(surface, time is >= Rusty and < Attic ? meadow : valley);
        DrawCut(surface);
        // The picture given out last time ends here, so a caller may use it only until the next
        // Draw.
        last?.Dispose();
        return last = canvas.Snapshot();
    }

    public override void Dispose()
    {
        AudioPlayer.PlayMusic(AudioLibrary.instance.mainTheme, forceRestart: false);
        stage.Destroy();
        worldPicture.Dispose();
        canvas.Dispose();
        paint.Dispose();
    }

    T Place<T>(T component) where T : Component
    {
        var holder = new SceneObject(typeof(T).Name);
        holder.SetParent(stage);
        return holder.Attach(component);
    }

    static void Put(RiderFigure rider, float x, float z) => rider.transform.localPosition = new(x, 0, z);
    static void Hear(SoundClip clip, float volume = 1) => AudioPlayer.PlayOneShotSfx2D(clip, volume);

    // Once, under the arch.

    void BeginMemory()
    {
        valley.SetMood(sprint: true);
        valley.confetti.isPlaying = true;
        hero.sceneObject.active = false;
        foreach (var rider in rivals) (rider.isCycling, rider.sprint) = (true, 0.6f);
        Hear(AudioLibrary.instance.winCrowd, 0.8f);
    }

    void Remember(float now)
    {
        // The leader goes from 578 to about 601, just over the line, before the cut at 2.6 s. The
        // others follow 1.7 apart.
        var z = Finish - 22 + 9 * now;
        // i * 4 % 7 gives 0, 4, 1, 5, 2, 6, 3: each rival has a lane of its own, and neighbours in
        // the row don't ride wheel to wheel.
        for (var i = 0; i < rivals.Count; i++) Put(rivals[i], -2.4f + 1.3f * (i * 4 % 7) * 0.62f, z - i * 1.7f);
        var part = now / Rusty;
        valley.shot = new(new(-2.6f + 1.6f * part, 5.4f - 3.4f * part, Finish + 15 - 2 * part), new(0, 2.6f - 1.1f * part, Finish - 8), 56);
    }

    // You.

    void BeginHero()
    {
        valley.SetMood(sprint: false, faces: true);
        valley.TurnSun(1);
        valley.confetti.isPlaying = false;
        hero.sceneObject.active = true;
        hero.isCycling = false;
        Put(hero, 0, 4);
        for (var i = 0; i < rivals.Count; i++)
        {
            rivals[i].isCycling = false;
            // Left and right in turn, each further out and further back: a wedge with the hero at
            // its point.
            Put(rivals[i], (i % 2 == 0 ? -1 : 1) * (1.5f + 0.35f * i), 2.6f - 1.1f * i);
        }
        AudioPlayer.PlayMusic(AudioLibrary.raceTheme);
    }

    void BeginSprint()
    {
        valley.SetMood(sprint: true);
        valley.TurnSun(1);
        valley.wind.isPlaying = true;
        foreach (var rider in rivals.Append(hero)) (rider.isCycling, rider.sprint) = (true, 1);
        AudioPlayer.PlayMusic(AudioLibrary.sprintTheme);
    }

    void BeginVictory()
    {
        valley.SetMood(sprint: false, victory: true);
        valley.TurnSun(1);
        valley.wind.isPlaying = false;
        valley.confetti.isPlaying = true;
        hero.Win();
        AudioPlayer.PauseMusic();
        Hear(AudioLibrary.instance.winSound, 0.5f);
        Hear(AudioLibrary.instance.winCrowd, 0.8f);
    }

    void Ride(float now)
    {
        if (now < Sprint)
        {
            var closer = (now - Hero) / (Sprint - Hero);
            var place = hero.place + new Vector3(-1.5f + 0.5f * closer, 1.35f, 4.1f - 1.3f * closer);
            valley.shot = new(place, hero.place + new Vector3(0, 1.12f, 0), 46);
            return;
        }
        var won = now >= Victory;
        // The sprint covers 525 to 547.5 and victory goes on at 604; the white flash in DrawCut
        // hides the jump.
        var z = won ? Finish + 4 + 6 * (now - Victory) : Finish - 75 + 15 * (now - Sprint);
        // The hero comes from behind.
        var ahead = won ? 4 : 4.4f * (now - Sprint) - 2.6f;
        // Against the first rival at z + 2.4 the hero starts 5 behind, draws level after about
        // 1.14 s and is 1.6 ahead at Victory, where ahead has just reached the 4 that the next
        // scene keeps.
        Put(hero, 0.1f, z + ahead);
        for (var i = 0; i < rivals.Count; i++) Put(rivals[i], (i % 2 == 0 ? -1.25f : 1.35f) * (1 + 0.32f * i), z + 2.4f - 1.5f * i);
        valley.shot = won ? RaceShots.Victory(hero) : RaceShots.Sprint(hero, cameras);
    }

    // Drawing

    void DrawWorld(SKCanvas to, World world)
    {
        // The meadow's sky has to be there first, as the world's picture is drawn over it.
        if (world == meadow) meadow.DrawSky(to, width, height);
        worldPicture.Refresh(world);
        paint.Color = SKColors.White;
        paint.ColorFilter = time < Rusty ? memory : null;
        to.DrawImage(worldPicture.image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest), paint);
        paint.ColorFilter = null;
    }

    /// <summary>The chest under the roof, and what lay in it.</summary>
    void DrawAttic(SKCanvas to, float part)
    {
        // A wide picture shows less of the roof and the floor, and more at both sides.
        const float WideTop = 470;
        var isWide = width > height;
        var seen = isWide ? 1270 : 1920;
        // How much is seen on each side beyond the 1080 of an upright picture: 0 at 9 by 16, about
        // 589 at 16 by 9.
        var aside = (seen * width / (float)height - 1080) / 2;
        to.Save();
        to.Scale(height / (float)seen);
        to.Translate(aside, isWide ? -WideTop : 0);
        var brush = new SkinBrush(to);
        brush.Fill(Shape.Box(-aside, 0, 1080 + 2 * aside, 1920), new SKColor(0xFF3A2232), new SKColor(0xFF7A4A33));
        for (var i = (int)(-aside / 230) - 2; i < 7 + aside / 230; i++)
        {
            // A chevron with its ridge at x 540 and its feet 440 lower; the next one lies 230
            // further down.
            brush.Fill(Shape.Polygon(0, 540, 120 + i * 230, 1180, 560 + i * 230, 1180, 600 + i * 230, 540, 160 + i * 230, -100,
                600 + i * 230, -100, 560 + i * 230),
                new SKColor(0x30200F1C));
        }
        brush.Fill(Shape.Box(-aside, 1480, 1080 + 2 * aside, 440), new SKColor(0xFF8A5A38), new SKColor(0xFF5A3626));
        // The gaps between the boards stand 190 apart at the back and 330 at the front, so the
        // floor seems to run towards the viewer. Number 3 is the middle one.
        for (var i = 1 - (int)(aside / 190); i < 6 + aside / 190; i++) brush.Fill(
            Shape.Polygon(0, 540 + (i - 3) * 190, 1480, 548 + (i - 3) * 190, 1480, 556 + (i - 3) * 330, 1920, 540 + (i - 3) * 330, 1920),
            new SKColor(0x40200F1C));
        brush.Fill(Shape.Polygon(0, 880, -20, 1120, 120, 760, 1620, 260, 1620), new SKColor(0x5CFFF0B8), new SKColor(0x14FFE7A0));
        // Reaches its end at part 0.56, about 1.4 s into the scene; OutBack swings a little past 1
        // before it settles there.
        var rise = Ease.OutBack(Math.Clamp(part * 1.8f, 0, 1));
        to.Save();
        to.RotateDegrees(14 * part, 540, 820);
        brush.Rays(540, 820, 760 * rise, new SKColor(0xB0FFE268), 16);
        to.Restore();
        brush.Glow(Shape.Circle(540, 820, 420 * rise), new SKColor(0xD0FFF2B0), new SKColor(0x00FFC928));
        Icons.Get("woodenChestOpened").Paint(to, SKRect.Create(290, 1130, 500, 500));
        var size = 240 + 260 * rise;
        Icons.GetRimmed("jerseyYellow").Paint(to, SKRect.Create(540 - size / 2, 1120 - 300 * rise - size / 2, size, size));
        for (var i = 0; i < 34; i++)
        {
            // Motes float up by 190 during the scene and wrap round to the bottom. The 1700 keeps
            // the sum positive, as % would keep a minus sign: mote 0 goes from y 260 to 70.
            var (x, y) =
                (300 - aside + i * 137 % (560 + 2 * aside) + 24 * MathF.Sin(part * 3 + i), (i * 211 + 1700 - part * 190) % 1500 + 60);
            brush.Fill(Shape.Circle(x, y, 3 + i % 4), new SKColor(0xFFFFF3C4).WithOpacity(0.25f + 0.1f * (i % 5)));
        }
        to.Restore();
    }

    /// <summary>Scenes follow each other through black, the last one ends in white.</summary>
    void DrawCut(SKCanvas to)
    {
        const float Half = 0.16f;
        // Black is full at a cut and gone 0.16 s to either side; counting 0 among the cuts makes
        // the film open from black. Sprint isn't listed and cuts hard.
        var nearest = new[] { 0, Rusty, Attic, Hero }.Min(cut => MathF.Abs(time - cut));
        if (nearest < Half) to.DrawColor(SKColors.Black.WithOpacity(1 - nearest / Half), SKBlendMode.SrcOver);
        var flash = MathF.Max(1 - MathF.Abs(time - Victory) / 0.12f, 1 - (length - time) / 0.3f);
        if (flash > 0) to.DrawColor(SKColors.White.WithOpacity(flash), SKBlendMode.SrcOver);
    }
}
