/*
 * Describes the game's sounds as lists of tones and names the mixer groups and snapshots that go
 * with them. Helpers such as Run, Chord and Ratchet each return a Tone array; the field
 * initialisers spread these and single tones into one list, from which Synth.Clip makes a
 * SoundClip, while Ambience and Tune supply the longer pieces. Static members are set up from top
 * to bottom, so the groups must come before instance, and instance before press. AudioPlayer takes
 * its groups and clips from here, and LoadAudioData and UnloadAudioData find the clips by
 * reflection.
 */
using static Engine.Wave;

namespace Game;

/// <summary>Every sound by its name, as a few tones each.</summary>
public sealed class AudioLibrary
{
    /// <summary>
    /// Has to stay above instance: minigameSnapshot, built along with instance, uses this group as
    /// a dictionary key, and a null key throws. AudioPlayer sets "MusicVolume" by the same name
    /// when the music's switch or volume changes, so the two must match.
    /// </summary>
    public static MixerGroup music { get; } = new("Music", "MusicVolume");
    public static MixerGroup sounds { get; } = new("Sounds", "SoundsVolume");
    /// <summary>
    /// Shares the SoundsVolume parameter with sounds, so one Mixer.Set moves both. It is still a
    /// group of its own because AudioPlayer.OnTimeScaleChange compares groups: a registered source
    /// in this one keeps its pitch, others take on the time scale.
    /// </summary>
    public static MixerGroup effects2D { get; } = new("Effects 2D", "SoundsVolume");
    /// <summary>
    /// Creating this runs the instance field initialisers below, so the static properties they read
    /// must already be set. press reads instance.buttonClick and relies on this having run. The
    /// loudness constants are compile-time values and don't depend on the order.
    /// </summary>
    public static AudioLibrary instance { get; } = new();

    // In LUFS. What is heard often is soft, what is won is loud. Its notes are G, A, B, D and E, which go with the music.
    internal const float Touch = -27, Notice = -23, Gain = -21, Success = -17, Triumph = -8;

    /// <summary>
    /// Starts within a clip are written out so that its parts meet on one beat. In achievement the
    /// run plays at 0, 0.1, 0.2 and 0.3 s, and chord and bell enter at 0.4, the next step. In
    /// upgradeBuildingModel the hammer strikes at 0, 0.15 and 0.3, and the last two tones fall at
    /// 0.45. In winSound the brass enters at 0, 0.17, 0.34, 0.68 and 1.02, multiples of 0.17.
    /// Whoever changes a spacing has to move the later starts too. Triumph - 6 makes loseSound -14,
    /// still above Success at -17.
    /// </summary>
    public readonly SoundClip
        buttonClick = Click("buttonClick", 1),
        closeButtonClick = Synth.Clip("closeButtonClick", Touch, 0, new Tone(Pluck, 640, 0.1f, toPitch: 400, decay: 5)),
        foldOut = Synth.Clip("foldOut", Touch, 0.2f, new Tone(Noise, 1, 0.18f, cutoff: 500, toCutoff: 3500, attack: 0.06f),
            new Tone(Sine, 330, 0.18f, volume: 0.06f, toPitch: 660, attack: 0.03f)),
        foldIn = Synth.Clip("foldIn", Touch, 0.2f, new Tone(Noise, 1, 0.16f, cutoff: 3000, toCutoff: 300, attack: 0.02f),
            new Tone(Triangle, 180, 0.07f, 0.12f, 0.3f, 120)),
        campCyclistClick = Synth.Clip("campCyclistClick", Notice, 0.3f, BicycleBell(0)),
        soundsSlider = Synth.Clip("soundsSlider", Touch, 0, new Tone(Sine, 1050, 0.06f, decay: 4)),
        achievement = Synth.Clip("achievement", Success, 0.8f, [.. Run(Pluck, 0.1f, 0.6f, 0.32f, "D4", "G4", "B4", "D5"),
            .. Chord(Triangle, 0.4f, 1.3f, 0.2f, "G4", "B4", "D5", "G5"), new(Bell, Synth.Pitch("G6"), 1.2f, 0.4f, 0.12f)]),
        daylyReward = Synth.Clip("daylyReward", Gain, 0.7f, Run(Pluck, 0.07f, 0.45f, 0.36f, "G4", "A4", "B4", "D5", "E5", "G5")),
        upgradeBuilding = Synth.Clip("upgradeBuilding", Success, 0.5f,
            [.. Hammer(2, 0.15f), .. Run(Triangle, 0.09f, 0.6f, 0.32f, 0.34f, "G5", "B5", "D6", "G6")]),
        levelUp = Synth.Clip("levelUp", Success, 0.8f, [.. Brass(0, 0.14f, "G4", "B4"), .. Brass(0.16f, 0.14f, "A4", "C5"),
            .. Brass(0.32f, 1.2f, "B4", "D5", "G5"), .. Run(Bell, 0.08f, 0.9f, 0.36f, 0.1f, "D6", "G6", "B6")]),
        merge = Synth.Clip("merge", Gain, 0.4f, new Tone(Sine, 280, 0.16f, toPitch: 840, attack: 0.01f),
            new Tone(Pluck, 1175, 0.3f, 0.12f, 0.3f)),
        mergeFinal = Synth.Clip("mergeFinal", Success, 0.8f, [new(Sine, 240, 0.28f, toPitch: 960, attack: 0.01f),
            .. Run(Bell, 0.07f, 0.7f, 0.22f, 0.26f, "D6", "G6", "B6", "D7"), .. Chord(Triangle, 0.24f, 0.9f, 0.14f, "G4", "D5", "B5")]),
        mergeError = Synth.Clip("mergeError", Notice, 0.1f, new Tone(Square, 233, 0.11f, cutoff: 1400),
            new Tone(Square, 175, 0.2f, 0.12f, cutoff: 1100)),
        mergeGrab = Synth.Clip("mergeGrab", Touch, 0, new Tone(Sine, 300, 0.09f, toPitch: 520, attack: 0.006f)),
        mergeReturn = Synth.Clip("mergeReturn", Touch, 0, new Tone(Sine, 520, 0.15f, toPitch: 240, attack: 0.006f),
            new Tone(Triangle, 150, 0.05f, 0.12f, 0.3f)),
        badgeAlert = Synth.Clip("badgeAlert", Notice, 0.3f, Run(Bell, 0.1f, 0.4f, 0.26f, "E6", "A6")),
        campScreen = Synth.Clip("campScreen", Notice, 0.6f, Run(Pluck, 0.08f, 0.6f, 0.26f, "G4", "D5", "B4")),
        shopScreen = Synth.Clip("shopScreen", Notice, 0.6f, new Tone(Bell, Synth.Pitch("B5"), 0.7f, volume: 0.2f),
            new Tone(Bell, Synth.Pitch("G5"), 0.9f, 0.22f, 0.2f)),
        roadmapScreen = Synth.Clip("roadmapScreen", Notice, 0.5f,
            [new(Noise, 1, 0.3f, volume: 0.4f, cutoff: 700, toCutoff: 3000, attack: 0.12f),
                .. Run(Triangle, 0.09f, 0.35f, 0.1f, 0.22f, "D5", "A5")]),
        gymScreen = Synth.Clip("gymScreen", Notice, 0.4f, new Tone(Triangle, 140, 0.2f, toPitch: 70),
            new Tone(Noise, 1, 0.05f, volume: 0.3f, cutoff: 1500), new Tone(Bell, 1175, 0.5f, 0.06f, 0.16f)),
        mergeScreen = Synth.Clip("mergeScreen", Notice, 0.4f, Run(Sine, 0.07f, 0.2f, 0.3f, "G5", "D5", "G5")),
        achievementsScreen = Synth.Clip("achievementsScreen", Notice, 0.7f, Chord(Bell, 0, 1.1f, 0.18f, "G4", "D5", "B5")),
        clubScreen = Synth.Clip("clubScreen", Notice, 0.5f, [.. Brass(0, 0.16f, "D4", "A4"), .. Brass(0.18f, 0.5f, "D4", "A4", "D5")]),
        soundsOn = Synth.Clip("soundsOn", Notice, 0.2f, Run(Pluck, 0.09f, 0.25f, 0.4f, "D5", "G5")),
        soundsOff = Synth.Clip("soundsOff", Notice, 0.1f, Run(Pluck, 0.09f, 0.25f, 0.4f, "G5", "D5")),
        notificationsOn = Synth.Clip("notificationsOn", Notice, 0.3f, Run(Sine, 0.12f, 0.3f, 0.3f, "A5", "E6")),
        notificationsOff = Synth.Clip("notificationsOff", Notice, 0.1f, Run(Sine, 0.12f, 0.3f, 0.3f, "E6", "A5")),
        coins = Synth.Clip("coins", Gain, 0.2f, new Tone(Bell, 1976, 0.2f, volume: 0.24f), new Tone(Bell, 2637, 0.35f, 0.07f, 0.24f)),
        gems = Synth.Clip("gems", Gain, 0.7f, [.. Run(Sine, 0.05f, 0.6f, 0.2f, "E6", "B6", "A6", "E7")]),
        energy = Synth.Clip("energy", Gain, 0.2f,
            new Tone(Saw, 196, 0.26f, toPitch: 784, cutoff: 900, toCutoff: 3500, attack: 0.01f, decay: 1)),
        energyChamp = Synth.Clip("energyChamp", Gain, 0.3f,
            [new(Saw, 147, 0.34f, toPitch: 588, cutoff: 900, toCutoff: 3500, attack: 0.01f, decay: 1), .. Brass(0.3f, 0.4f, "D5", "A5")]),
        experience = Synth.Clip("experience", Gain, 0.3f, Run(Triangle, 0.06f, 0.2f, 0.34f, "D5", "E5", "G5")),
        tierUpgrader = Synth.Clip("tierUpgrader", Gain, 0.5f,
            [new(Noise, 1, 0.3f, volume: 0.16f, cutoff: 600, toCutoff: 4000, attack: 0.2f),
                .. Run(Bell, 0.08f, 0.5f, 0.1f, 0.24f, "D5", "G5", "A5", "D6")]),
        mergeItem = Synth.Clip("mergeItem", Gain, 0.2f, new Tone(Triangle, 260, 0.08f, toPitch: 160),
            new Tone(Pluck, 784, 0.2f, 0.07f, 0.3f)),
        power = Synth.Clip("power", Gain, 0.3f, new Tone(Saw, 98, 0.5f, toPitch: 196, cutoff: 500, toCutoff: 2200, attack: 0.08f, decay: 1),
            new Tone(Saw, 147, 0.5f, toPitch: 294, cutoff: 500, toCutoff: 2200, attack: 0.08f, decay: 1)),
        refresher = Synth.Clip("refresher", Gain, 0.4f, Drops(500, 620)),
        refresherEpic = Synth.Clip("refresherEpic", Gain, 0.7f, Drops(500, 620, 780, 1000)),
        prestigePoint = Synth.Clip("prestigePoint", Gain, 0.6f,
            [.. Chord(Triangle, 0, 0.8f, 0.2f, "G4", "B4", "D5"), new(Bell, Synth.Pitch("G6"), 0.7f, 0.1f, 0.12f)]),
        skillPoint = Synth.Clip("skillPoint", Gain, 0.4f, Run(Pluck, 0.06f, 0.25f, 0.3f, "A5", "B5", "E6")),
        cyclist = Synth.Clip("cyclist", Gain, 0.5f, [.. Ratchet(0.3f), .. BicycleBell(0.26f)]),
        techBike = Synth.Clip("techBike", Gain, 0.3f,
            [.. Ratchet(0.24f), new(Bell, 784, 0.25f, 0.24f, 0.3f), new(Bell, 1175, 0.4f, 0.36f, 0.3f)]),
        eventTokens = Synth.Clip("eventTokens", Gain, 0.4f, Run(Pluck, 0.055f, 0.2f, 0.22f, "E6", "A6", "E6", "B6")),
        shards = Synth.Clip("shards", Gain, 0.8f, Run(Bell, 0.035f, 0.3f, 0.16f, "B6", "G6", "D7", "A6", "E6", "B5")),
        clubCoins = Synth.Clip("clubCoins", Gain, 0.3f, new Tone(Bell, 1175, 0.2f, volume: 0.24f), new Tone(Bell, 1319, 0.2f, 0.08f, 0.24f),
            new Tone(Bell, 1175, 0.4f, 0.16f, 0.24f)),
        tutorialBubblePop = Synth.Clip("tutorialBubblePop", Notice, 0.1f, new Tone(Sine, 380, 0.09f, toPitch: 900, attack: 0.006f)),
        tutorialBubbleWriting = Synth.Clip("tutorialBubbleWriting", Touch, 0, new Tone(Triangle, 330, 0.06f, toPitch: 370, cutoff: 1500),
            new Tone(Triangle, 415, 0.06f, 0.08f, toPitch: 370, cutoff: 1500)),
        tutorialTutorAppear = Synth.Clip("tutorialTutorAppear", Notice, 0.3f, [.. Run(Sine, 0.07f, 0.22f, 0.3f, "D5", "G5", "B5"),
            new(Noise, 1, 0.2f, volume: 0.1f, cutoff: 500, toCutoff: 2500, attack: 0.1f)]),
        tutorialTutorDisappear = Synth.Clip("tutorialTutorDisappear", Touch, 0.2f, Run(Sine, 0.08f, 0.2f, 0.3f, "B5", "G5", "D5")),
        upgradeBuildingModel = Synth.Clip("upgradeBuildingModel", Success, 0.5f, [.. Hammer(3, 0.15f),
            new(Triangle, 150, 0.3f, 0.45f, 0.6f, 65), new(Noise, 1, 0.3f, 0.45f, 0.3f, cutoff: 1200, toCutoff: 300)]),
        campAmbient = Ambience.Camp(),
        minigameWindAmbient = Ambience.Wind(),
        winSound = Synth.Clip("winSound", Triumph, 0.9f,
        [
            .. Brass(0, 0.15f, "D4", "G4", "B4"), .. Brass(0.17f, 0.15f, "D4", "G4", "B4"), .. Brass(0.34f, 0.32f, "E4", "A4", "C5"),
            .. Brass(0.68f, 0.3f, "F#4", "A4", "D5"), .. Brass(1.02f, 1.8f, "G3", "D4", "B4", "D5", "G5"),
            new(Sine, 98, 0.7f, 1.02f, 0.25f), new(Noise, 1, 1.4f, 1.02f, 0.12f, cutoff: 6000, toCutoff: 2500),
            .. Run(Bell, 0.12f, 0.9f, 1.1f, 0.1f, "D6", "G6", "B6"),
        ]),
        winCrowd = Ambience.Crowd(),
        loseSound = Synth.Clip("loseSound", Triumph - 6, 0.7f, [.. Run(Triangle, 0.26f, 0.6f, 0.3f, "B4", "A4", "G4"),
            new(Triangle, Synth.Pitch("D4"), 1.2f, 0.78f, 0.3f), .. Chord(Pluck, 0.78f, 1.2f, 0.12f, "G3", "B3", "G4")]),
        mainTheme = Tune.MainTheme();

    /// <summary>
    /// The default names no group at all, the other just music, at 0.8. Both are public fields, so
    /// All meets them too and drops them by their type.
    /// </summary>
    public readonly MixerSnapshot
        defaultSnapshot = new("Default", new Dictionary<MixerGroup, float>()),
        minigameSnapshot = new("Race", new Dictionary<MixerGroup, float> { [music] = 0.8f });

    /// <summary>Nothing is heard as often as a press, so it isn't always quite the same.</summary>
    public static readonly SimpleAudioEvent press =
        new(instance.buttonClick, Click("buttonClickLow", 0.95f), Click("buttonClickHigh", 1.05f)) { volume = new(0.85f, 1) };

    // What only one place plays: it holds the clip itself.
    public static readonly SoundClip
        raceTheme = Tune.Race(),
        sprintTheme = Tune.Sprint(),
        bicycleRatchet = Synth.Clip("bicycleRatchet", -30, 0, Ratchet(0.5f)),
        bicycleLoop = Ambience.Chain(),
        cyclistPanting = Ambience.Panting(),
        sprintPush = Synth.Clip("sprintPush", Touch, 0, new Tone(Triangle, 110, 0.1f, toPitch: 75, attack: 0.008f),
            new Tone(Noise, 1, 0.13f, cutoff: 600, toCutoff: 2200, attack: 0.04f)),
        slipstream = Synth.Clip("slipstream", Touch, 0.1f, new Tone(Noise, 1, 0.55f, cutoff: 300, toCutoff: 2600, attack: 0.25f, decay: 2)),
        sprintCrowd = Ambience.Cheering(),
        unlockedSound = Synth.Clip("unlockedSound", Success, 0.4f, [new(Noise, 1, 0.04f, cutoff: 2500),
            new(Noise, 1, 0.05f, 0.09f, cutoff: 1600), .. Run(Pluck, 0.08f, 0.5f, 0.15f, 0.3f, "G5", "D6")]),
        countdown = Synth.Clip("countdown", Notice, 0.2f, new Tone(Triangle, Synth.Pitch("G4"), 0.3f, decay: 4)),
        countdownGo = Synth.Clip("countdownGo", Success, 0.4f, Brass(0, 0.6f, "G4", "D5", "G5")),
        lockedClick = Synth.Clip("lockedClick", Touch, 0, new Tone(Triangle, 175, 0.07f, toPitch: 120, decay: 5),
            new Tone(Noise, 1, 0.02f, volume: 0.2f, cutoff: 900)),
        tabClick = Synth.Clip("tabClick", Touch, 0, new Tone(Pluck, 988, 0.05f, decay: 5),
            new Tone(Noise, 1, 0.03f, volume: 0.2f, cutoff: 1800)),
        popup = Synth.Clip("popup", Touch, 0.2f, new Tone(Noise, 1, 0.12f, volume: 0.3f, cutoff: 500, toCutoff: 2000, attack: 0.04f),
            new Tone(Triangle, 294, 0.16f, 0.02f, 0.3f, 440, 0.02f)),
        toast = Synth.Clip("toast", Touch, 0.2f, new Tone(Sine, 1175, 0.25f, attack: 0.01f)),
        refusal = Synth.Clip("refusal", Notice, 0.2f, Run(Triangle, 0.12f, 0.2f, 0.3f, "A4", "E4")),
        riderUpgraded = Synth.Clip("riderUpgraded", Notice, 0.1f,
            [new(Triangle, 392, 0.12f, toPitch: 587, attack: 0.01f), .. Ratchet(0.1f)]),
        riderComplete = Synth.Clip("riderComplete", Success, 0.6f,
            [.. Ratchet(0.2f), .. Run(Triangle, 0.08f, 0.5f, 0.1f, 0.3f, "B4", "E5", "G5", "B5")]),
        starWon = Synth.Clip("starWon", Success, 0.7f,
            [new(Sine, 392, 0.3f, toPitch: 1175, attack: 0.05f), .. Chord(Bell, 0.28f, 1, 0.18f, "G5", "B5", "D6")]),
        starOpened = Synth.Clip("starOpened", Gain, 0.6f,
            [new(Sine, 294, 0.3f, toPitch: 880, attack: 0.05f), new(Bell, Synth.Pitch("A5"), 0.8f, 0.28f, 0.3f)]),
        skillUpgraded = Synth.Clip("skillUpgraded", Gain, 0.4f, Run(Pluck, 0.05f, 0.3f, 0.3f, "E5", "A5", "E5", "A5")),
        trained = Synth.Clip("trained", Gain, 0.3f, [.. Pump(2, 0.17f), .. Run(Pluck, 0.1f, 0.35f, 0.34f, 0.4f, "D5", "A5")]),
        researched = Synth.Clip("researched", Success, 0.5f,
            [.. Ratchet(0.18f), .. Run(Sine, 0.07f, 0.4f, 0.16f, 0.3f, "G5", "A5", "D6", "E6")]),
        delivered = Synth.Clip("delivered", Gain, 0.3f,
            [.. Honk(0), .. Honk(0.15f), new(Triangle, 130, 0.2f, 0.36f, 0.7f, 65), new(Noise, 1, 0.06f, 0.36f, 0.3f, cutoff: 1200)]),
        medal = Synth.Clip("medal", Success, 0.8f,
            [.. Strings(0, 1.6f, "G3", "D4", "B4"), .. Run(Bell, 0.14f, 1, 0.3f, 0.16f, "D6", "B5", "G6")]),
        greatReward = Synth.Clip("greatReward", Success, 0.8f,
            [.. Drums(0, 0.12f), .. Chord(Pluck, 0.24f, 1.3f, 0.2f, "E4", "G4", "B4", "E5"),
                .. Run(Pluck, 0.05f, 0.4f, 0.3f, 0.16f, "E5", "G5", "B5", "E6", "G6", "B6")]),
        purchase = Synth.Clip("purchase", Success, 0.5f,
            [new(Noise, 1, 0.05f, volume: 0.4f, cutoff: 2500), new(Triangle, 220, 0.08f, volume: 0.4f, toPitch: 160),
                new(Bell, Synth.Pitch("E6"), 0.7f, 0.12f, 0.24f), new(Bell, Synth.Pitch("B6"), 0.9f, 0.14f, 0.16f)]),
        chestLands = Synth.Clip("chestLands", Gain, 0.2f, new Tone(Triangle, 120, 0.25f, toPitch: 55),
            new Tone(Noise, 1, 0.12f, volume: 0.4f, cutoff: 900, toCutoff: 300), new Tone(Bell, 587, 0.15f, 0.02f, 0.06f)),
        chestOpens = Synth.Clip("chestOpens", Success, 0.8f, [new(Noise, 1, 0.3f, volume: 0.3f, cutoff: 400, toCutoff: 3500, attack: 0.2f),
            .. Chord(Pluck, 0.28f, 1.1f, 0.2f, "G4", "D5", "B5"),
            .. Run(Bell, 0.045f, 0.6f, 0.3f, 0.1f, "G5", "B5", "D6", "G6", "B6", "D7")]),
        contestWon = Synth.Clip("contestWon", Success, 0.7f,
            [.. Drums(0, 0.14f), .. Brass(0.28f, 0.14f, "D4", "G4", "B4"), .. Brass(0.44f, 0.9f, "G4", "B4", "D5")]),
        contestPlaced = Synth.Clip("contestPlaced", Gain, 0.6f, [.. Drums(0, 0.14f), .. Brass(0.28f, 0.7f, "D4", "A4")]),
        contestLost = Synth.Clip("contestLost", Notice, 0.6f,
            [.. Drums(0, 0.2f), .. Run(Triangle, 0.2f, 0.5f, 0.36f, 0.3f, "A4", "G4", "E4")]),
        teamReady = Synth.Clip("teamReady", Gain, 0.4f, [.. Ratchet(0.14f), .. Run(Triangle, 0.07f, 0.4f, 0.1f, 0.3f, "G4", "D5", "G5")]),
        promoted = Synth.Clip("promoted", Success, 0.6f, [new(Sine, 1568, 0.12f, volume: 0.2f, attack: 0.02f, vibrato: 0.03f),
            .. Run(Triangle, 0.05f, 0.8f, 0.18f, 0.2f, "A4", "D5", "E5", "A5")]),
        clubJoined = Synth.Clip("clubJoined", Success, 0.7f, [.. Brass(0, 0.14f, "D4", "A4"), .. Brass(0.16f, 0.14f, "D4", "A4"),
            .. Brass(0.32f, 1, "D4", "G4", "B4"), .. Run(Pluck, 0.1f, 0.5f, 0.4f, 0.16f, "D5", "G5", "B5")]),
        bought = Synth.Clip("bought", Gain, 0.2f, new Tone(Triangle, 220, 0.07f, toPitch: 160), new Tone(Bell, 1319, 0.35f, 0.08f, 0.3f)),
        firstReward = Synth.Clip("firstReward", Gain, 0.6f,
            [.. Chord(Pluck, 0, 0.8f, 0.2f, "G4", "B4", "E5"), .. Run(Bell, 0.09f, 0.5f, 0.14f, 0.14f, "B5", "E6")]),
        pointsCounted = Synth.Clip("pointsCounted", Notice, 0.2f, Run(Triangle, 0.05f, 0.09f, 0.3f, "E5", "E5", "E5", "E5", "B5")),
        gate = Synth.Clip("gate", Gain, 0.3f, [new(Noise, 1, 0.14f, volume: 0.3f, cutoff: 800, toCutoff: 3000, attack: 0.05f),
            .. Run(Pluck, 0.05f, 0.25f, 0.04f, 0.36f, "G5", "D6")]),
        overtaken = Synth.Clip("overtaken", Touch, 0.2f,
            new Tone(Noise, 1, 0.3f, volume: 0.3f, cutoff: 1500, toCutoff: 500, attack: 0.08f, decay: 2),
            new Tone(Saw, 440, 0.3f, volume: 0.25f, toPitch: 294, attack: 0.08f, cutoff: 1500)),
        breathless = Synth.Clip("breathless", Notice, 0.1f, Pump(3, 0.28f)),
        balloonBurner = Synth.Clip("balloonBurner", Notice, 0.2f,
            new Tone(Noise, 1, 1.1f, cutoff: 900, toCutoff: 500, attack: 0.15f, decay: 2));

    /// <summary>
    /// Reaches the instance clips and the static ones alike, as All returns both. A clip added as a
    /// public field is loaded without being listed here.
    /// </summary>
    public void LoadAudioData()
    {
        foreach (var clip in All()) clip.Load();
    }

    /// <summary>
    /// Goes over the same fields as LoadAudioData, so the two stay a pair when clips are added. The
    /// fields keep their objects, and a later load meets the same ones.
    /// </summary>
    public void UnloadAudioData()
    {
        foreach (var clip in All()) clip.Unload();
    }

    public void MuteListener()
    {
        // Swaps two states: 1 becomes 2 % 2 = 0, and 0 becomes 1. It relies on the volume being
        // exactly one of them. AudioPlayer's switches and volumes aren't touched.
        Speaker.listenerVolume = (Speaker.listenerVolume + 1) % 2;
        Log.Info($"AudioListener volume: {Speaker.listenerVolume}");
    }

    /// <summary>
    /// GetFields without flags returns the public fields, instance and static, and GetValue ignores
    /// its argument for static ones, so passing this serves both. OfType drops nulls and whatever
    /// is no SoundClip, such as press and the snapshots. A clip in a private field or a property
    /// wouldn't be found.
    /// </summary>
    IEnumerable<SoundClip> All() => GetType().GetFields().Select(field => field.GetValue(this)).OfType<SoundClip>();

    /// <summary>
    /// The number of floats before the first note picks the overload. With three, the last is the
    /// volume and the run starts at 0; with four, the third is the start and the fourth the volume.
    /// A start added to a call therefore goes before the volume.
    /// </summary>
    internal static Tone[] Run(Wave wave, float every, float length, float volume, params string[] notes) =>
        Run(wave, every, length, 0, volume, notes);

    /// <summary>
    /// Note i begins at start + i * every and lasts for length, so notes overlap when length
    /// exceeds every. In upgradeBuilding the numbers 0.09, 0.6, 0.32 and 0.34 put four notes at
    /// 0.32, 0.41, 0.5 and 0.59 s, each 0.6 s long at volume 0.34, so the last ends at 1.19 s.
    /// Without notes the array is empty and adds nothing when spread.
    /// </summary>
    internal static Tone[] Run(Wave wave, float every, float length, float start, float volume, params string[] notes) =>
        [.. notes.Select((note, i) => new Tone(wave, Synth.Pitch(note), length, start + i * every, volume))];

    /// <summary>
    /// A run with no time between its notes: every is 0, so they share one start. Mind the order of
    /// the numbers: start comes before length here, but after it in Run, and swapping them still
    /// compiles. The volume is that of each note, not of the whole chord.
    /// </summary>
    internal static Tone[] Chord(Wave wave, float start, float length, float volume, params string[] notes) =>
        Run(wave, 0, length, start, volume, notes);

    /// <summary>Opens like a trumpet does.</summary>
    internal static Tone[] Brass(float start, float length, params string[] notes) =>
        [.. notes.Select(
            note => new Tone(Saw, Synth.Pitch(note), length, start, 0.16f, attack: 0.02f, decay: 1.2f, cutoff: 3200, toCutoff: 1200))];

    /// <summary>
    /// Like Brass, one Saw tone for each note at a common start, but the attack takes 0.18 s in
    /// place of 0.02, so the notes swell. They need a length well beyond that; medal gives 1.6.
    /// </summary>
    internal static Tone[] Strings(float start, float length, params string[] notes) =>
        [.. notes.Select(note => new Tone(Saw, Synth.Pitch(note), length, start, 0.14f, attack: 0.18f, decay: 1.5f, cutoff: 1800))];

    /// <summary>
    /// Two beats, at start and start + every, each a Triangle tone with a shorter burst of Noise. A
    /// part that should follow in time enters at twice the spacing: contestWon drums at 0 and 0.14
    /// and has its brass at 0.28, and greatReward drums at 0 and 0.12 and has its chord at 0.24.
    /// </summary>
    internal static Tone[] Drums(float start, float every) =>
        [.. Enumerable.Range(0, 2).SelectMany(i => new Tone[] { new(Triangle, 220, 0.16f, start + i * every, 0.24f, 110),
            new(Noise, 1, 0.06f, start + i * every, 0.3f, cutoff: 2200) })];

    /// <summary>Air for a tyre.</summary>
    internal static Tone[] Pump(int strokes, float every) =>
        [.. Enumerable.Range(0, strokes)
            .Select(i => new Tone(Noise, 1, every * 0.9f, i * every, 0.3f, attack: every * 0.4f, cutoff: 500, toCutoff: 2200))];

    /// <summary>The horn of a small truck.</summary>
    internal static Tone[] Honk(float start) => [new(Square, Synth.Pitch("G4"), 0.1f, start, 0.2f, cutoff: 1500, decay: 1),
        new(Square, Synth.Pitch("B4"), 0.1f, start, 0.2f, cutoff: 1500, decay: 1)];

    /// <summary>
    /// Seven rings 0.045 s apart, alternating between 1760 and 1976 and ending on 1760, as 6 is
    /// even. The first six last 0.12 s and overlap; the last begins at start + 0.27 and rings for
    /// 0.5 s. With cyclist's start of 0.26 that is from 0.53 to 1.03 s.
    /// </summary>
    static Tone[] BicycleBell(float start) =>
        [.. Enumerable.Range(0, 7).Select(i => new Tone(Bell, i % 2 == 0 ? 1760 : 1976, i == 6 ? 0.5f : 0.12f, start + i * 0.045f, 0.2f))];

    /// <summary>
    /// Blow i falls at i * every, a Noise and a Triangle tone together. There is no start to give,
    /// so other tones have to be placed after the blows: Hammer(2, 0.15f) strikes at 0 and 0.15 and
    /// is over at 0.22 s, and upgradeBuilding's run begins at 0.32.
    /// </summary>
    static Tone[] Hammer(int blows, float every) =>
        [.. Enumerable.Range(0, blows).SelectMany(
            i => new Tone[] { new(Noise, 1, 0.07f, i * every, 0.4f, cutoff: 2200), new(Triangle, 330, 0.07f, i * every, 0.3f, 220) })];

    /// <summary>
    /// Both ends of the glide are scaled, so its interval stays the same: 560 to 720 becomes 532 to
    /// 684 at 0.95 and 588 to 756 at 1.05. press needs such separate clips because
    /// SimpleAudioEvent.PlayOneShot draws no pitch, so a pitch range on the event wouldn't be heard
    /// in a one-shot.
    /// </summary>
    static SoundClip Click(string name, float pitch) => Synth.Clip(name, Touch, 0,
        new Tone(Pluck, 560 * pitch, 0.08f, toPitch: 720 * pitch, decay: 5), new Tone(Noise, 1, 0.02f, volume: 0.12f, cutoff: 2500));

    /// <summary>
    /// Takes frequencies, not note names as Run does. Drops begin 0.1 s apart and last 0.12, so
    /// neighbours overlap by 0.02 s. The sixth value is 1.9 times the pitch, 950 for 500 and 1900
    /// for 1000, so higher drops keep the same shape.
    /// </summary>
    static Tone[] Drops(params float[] pitches) =>
        [.. pitches.Select((pitch, i) => new Tone(Sine, pitch, 0.12f, i * 0.1f, 0.3f, pitch * 1.9f, 0.01f, 1))];

    /// <summary>
    /// The count is length / 0.045 with the fraction cut off: 0.5 gives 11.1, so 11 clicks, the
    /// last at 0.45 s. A positive length under 0.045 gives none. Each click lasts 0.016 s, which
    /// leaves a gap before the next. In cyclist 0.3 gives 6 clicks, over by 0.241 s, just before
    /// the bell at 0.26.
    /// </summary>
    internal static Tone[] Ratchet(float length) =>
        [.. Enumerable.Range(0, (int)(length / 0.045f)).Select(i => new Tone(Noise, 1, 0.016f, i * 0.045f, 0.3f, cutoff: 3000, decay: 6))];
}
