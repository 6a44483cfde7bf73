using static Engine.Wave;

namespace Game;

/// <summary>Every sound by its name, as a few tones each.</summary>
public sealed class AudioLibrary
{
    public static MixerGroup music { get; } = new("Music", "MusicVolume");
    public static MixerGroup sounds { get; } = new("Sounds", "SoundsVolume");
    public static MixerGroup effects2D { get; } = new("Effects 2D", "SoundsVolume");
    public static AudioLibrary instance { get; } = new();

    public readonly SoundClip
        buttonClick = Synth.Clip("buttonClick", 0, new Tone(Pluck, 620, 0.07f, volume: 0.5f, toPitch: 880), new Tone(Noise, 1, 0.02f, volume: 0.15f, cutoff: 4000)),
        closeButtonClick = Synth.Clip("closeButtonClick", 0, new Tone(Pluck, 760, 0.08f, volume: 0.45f, toPitch: 480)),
        foldOut = Synth.Clip("foldOut", 0.2f, new Tone(Noise, 1, 0.16f, volume: 0.3f, cutoff: 600, toCutoff: 5000, attack: 0.05f), new Tone(Sine, 320, 0.16f, volume: 0.2f, toPitch: 640)),
        foldIn = Synth.Clip("foldIn", 0.2f, new Tone(Noise, 1, 0.16f, volume: 0.3f, cutoff: 5000, toCutoff: 500, attack: 0.02f), new Tone(Sine, 640, 0.16f, volume: 0.2f, toPitch: 320)),
        campCyclistClick = Synth.Clip("campCyclistClick", 0.3f, Run(Bell, 0.06f, 0.16f, 0.35f, "A5", "D6")),
        soundsSlider = Synth.Clip("soundsSlider", 0, new Tone(Pluck, 980, 0.06f, volume: 0.4f)),
        achievement = Synth.Clip("achievement", 0.8f, [.. Run(Bell, 0.09f, 0.7f, 0.32f, "G4", "C5", "E5", "G5", "C6"), .. Chord(Triangle, 0.45f, 0.9f, 0.14f, "C5", "E5", "G5")]),
        daylyReward = Synth.Clip("daylyReward", 0.7f, [.. Run(Pluck, 0.08f, 0.5f, 0.36f, "C5", "D5", "E5", "G5", "A5", "C6")]),
        upgradeBuilding = Synth.Clip("upgradeBuilding", 0.5f, [new(Noise, 1, 0.08f, volume: 0.4f, cutoff: 1800), new(Noise, 1, 0.08f, 0.16f, 0.4f, cutoff: 1800), .. Run(Bell, 0.08f, 0.5f, 0.3f, 0.32f, "E5", "G#5", "B5")]),
        levelUp = Synth.Clip("levelUp", 0.9f, [.. Run(Saw, 0.11f, 0.3f, 0.2f, "C4", "E4", "G4"), .. Chord(Saw, 0.33f, 0.9f, 0.13f, "C5", "E5", "G5", "C6"), .. Chord(Bell, 0.33f, 1.2f, 0.14f, "C6", "G6")]),
        merge = Synth.Clip("merge", 0.4f, new Tone(Sine, 300, 0.16f, volume: 0.4f, toPitch: 900), new Tone(Bell, 1046, 0.4f, 0.1f, 0.3f)),
        mergeFinal = Synth.Clip("mergeFinal", 0.8f, [new(Sine, 260, 0.2f, volume: 0.4f, toPitch: 1040), .. Run(Bell, 0.07f, 0.6f, 0.12f, 0.3f, "C6", "E6", "G6", "C7")]),
        mergeError = Synth.Clip("mergeError", 0.1f, new Tone(Square, 196, 0.11f, volume: 0.22f, cutoff: 1400), new Tone(Square, 147, 0.18f, 0.1f, 0.22f, cutoff: 1200)),
        mergeGrab = Synth.Clip("mergeGrab", 0, new Tone(Sine, 380, 0.08f, volume: 0.4f, toPitch: 620)),
        mergeReturn = Synth.Clip("mergeReturn", 0, new Tone(Sine, 560, 0.12f, volume: 0.35f, toPitch: 300)),
        badgeAlert = Synth.Clip("badgeAlert", 0.3f, Run(Bell, 0.07f, 0.2f, 0.26f, "E6", "A6")),
        campScreen = Synth.Clip("campScreen", 0.6f, Run(Pluck, 0.07f, 0.4f, 0.26f, "C5", "G5", "E5")),
        shopScreen = Synth.Clip("shopScreen", 0.6f, [.. Run(Bell, 0.1f, 0.5f, 0.24f, "E6", "C6")]),
        roadmapScreen = Synth.Clip("roadmapScreen", 0.5f, [new(Noise, 1, 0.25f, volume: 0.16f, cutoff: 900, toCutoff: 3500, attack: 0.1f), .. Run(Pluck, 0.07f, 0.3f, 0.26f, "D5", "A5")]),
        gymScreen = Synth.Clip("gymScreen", 0.4f, [new(Triangle, 110, 0.18f, volume: 0.5f, toPitch: 60), new(Bell, 1760, 0.3f, 0.05f, 0.16f)]),
        mergeScreen = Synth.Clip("mergeScreen", 0.4f, Run(Pluck, 0.06f, 0.24f, 0.28f, "G4", "B4", "D5")),
        achievementsScreen = Synth.Clip("achievementsScreen", 0.7f, Run(Bell, 0.08f, 0.5f, 0.22f, "G5", "B5", "D6")),
        clubScreen = Synth.Clip("clubScreen", 0.5f, Chord(Pluck, 0, 0.5f, 0.2f, "D4", "A4", "D5")),
        soundsOn = Synth.Clip("soundsOn", 0.2f, Run(Pluck, 0.08f, 0.2f, 0.4f, "C5", "G5")),
        soundsOff = Synth.Clip("soundsOff", 0.1f, Run(Pluck, 0.08f, 0.2f, 0.4f, "G5", "C5")),
        notificationsOn = Synth.Clip("notificationsOn", 0.3f, Run(Bell, 0.09f, 0.3f, 0.3f, "A5", "E6")),
        notificationsOff = Synth.Clip("notificationsOff", 0.1f, Run(Bell, 0.09f, 0.2f, 0.3f, "E6", "A5")),
        coins = Synth.Clip("coins", 0.2f, new Tone(Bell, 2093, 0.18f, volume: 0.24f), new Tone(Bell, 2637, 0.24f, 0.05f, 0.24f)),
        gems = Synth.Clip("gems", 0.6f, Run(Bell, 0.04f, 0.4f, 0.2f, "E6", "B6", "E7")),
        energy = Synth.Clip("energy", 0.2f, new Tone(Saw, 220, 0.2f, volume: 0.2f, toPitch: 880, cutoff: 3000), new Tone(Noise, 1, 0.08f, 0.1f, 0.1f, cutoff: 6000)),
        energyChamp = Synth.Clip("energyChamp", 0.3f, new Tone(Saw, 165, 0.3f, volume: 0.2f, toPitch: 990, cutoff: 3000), new Tone(Bell, 1320, 0.3f, 0.2f, 0.2f)),
        experience = Synth.Clip("experience", 0.3f, Run(Triangle, 0.05f, 0.16f, 0.34f, "C5", "E5", "G5")),
        tierUpgrader = Synth.Clip("tierUpgrader", 0.5f, Run(Bell, 0.06f, 0.35f, 0.24f, "D6", "F#6", "A6")),
        mergeItem = Synth.Clip("mergeItem", 0.2f, new Tone(Triangle, 240, 0.08f, volume: 0.5f, toPitch: 150), new Tone(Pluck, 720, 0.12f, 0.05f, 0.3f)),
        power = Synth.Clip("power", 0.3f, new Tone(Noise, 1, 0.3f, volume: 0.24f, cutoff: 400, toCutoff: 3000, attack: 0.04f), new Tone(Saw, 150, 0.3f, volume: 0.16f, toPitch: 300, cutoff: 1800)),
        refresher = Synth.Clip("refresher", 0.4f, new Tone(Sine, 500, 0.26f, volume: 0.3f, toPitch: 1000, vibrato: 0.08f)),
        refresherEpic = Synth.Clip("refresherEpic", 0.6f, new Tone(Sine, 500, 0.3f, volume: 0.3f, toPitch: 1500, vibrato: 0.08f), new Tone(Bell, 1568, 0.4f, 0.22f, 0.2f)),
        prestigePoint = Synth.Clip("prestigePoint", 0.6f, Chord(Bell, 0, 0.5f, 0.15f, "G5", "D6", "G6")),
        skillPoint = Synth.Clip("skillPoint", 0.4f, Run(Pluck, 0.05f, 0.2f, 0.3f, "A5", "C#6", "E6")),
        cyclist = Synth.Clip("cyclist", 0.5f, [.. Ratchet(0.3f), .. Run(Bell, 0.08f, 0.4f, 0.24f, 0.24f, "G5", "C6")]),
        techBike = Synth.Clip("techBike", 0.3f, [.. Ratchet(0.35f), new(Bell, 1480, 0.3f, 0.3f, 0.2f)]),
        eventTokens = Synth.Clip("eventTokens", 0.4f, Run(Bell, 0.04f, 0.26f, 0.22f, "F6", "A6", "C7")),
        shards = Synth.Clip("shards", 0.8f, Run(Bell, 0.03f, 0.3f, 0.16f, "B6", "F#7", "D7", "B7")),
        clubCoins = Synth.Clip("clubCoins", 0.3f, new Tone(Bell, 1760, 0.2f, volume: 0.24f), new Tone(Bell, 2217, 0.26f, 0.05f, 0.24f)),
        tutorialBubblePop = Synth.Clip("tutorialBubblePop", 0.1f, new Tone(Sine, 420, 0.09f, volume: 0.5f, toPitch: 980)),
        tutorialBubbleWriting = Synth.Clip("tutorialBubbleWriting", 0, new Tone(Triangle, 330, 0.05f, volume: 0.3f, toPitch: 360), new Tone(Triangle, 390, 0.05f, 0.08f, 0.26f, 350)),
        tutorialTutorAppear = Synth.Clip("tutorialTutorAppear", 0.3f, new Tone(Noise, 1, 0.2f, volume: 0.2f, cutoff: 500, toCutoff: 4000, attack: 0.08f), new Tone(Pluck, 523, 0.24f, 0.1f, 0.34f, 784)),
        tutorialTutorDisappear = Synth.Clip("tutorialTutorDisappear", 0.2f, new Tone(Noise, 1, 0.2f, volume: 0.2f, cutoff: 4000, toCutoff: 400, attack: 0.03f)),
        upgradeBuildingModel = Synth.Clip("upgradeBuildingModel", 0.5f, new Tone(Noise, 1, 0.07f, volume: 0.5f, cutoff: 1500), new Tone(Noise, 1, 0.07f, 0.14f, 0.5f, cutoff: 1500), new Tone(Noise, 1, 0.07f, 0.28f, 0.5f, cutoff: 1500), new Tone(Triangle, 130, 0.3f, 0.42f, 0.6f, 55)),
        campAmbient = Ambience.Camp(),
        minigameWindAmbient = Ambience.Wind(),
        winSound = Synth.Clip("winSound", 1, [.. Run(Saw, 0.13f, 0.26f, 0.2f, "G4", "C5", "E5"), .. Chord(Saw, 0.39f, 1.3f, 0.13f, "G4", "C5", "E5", "G5"), .. Run(Bell, 0.1f, 0.9f, 0.5f, 0.18f, "C6", "E6", "G6", "C7")]),
        winCrowd = Ambience.Crowd(),
        loseSound = Synth.Clip("loseSound", 0.6f, Run(Triangle, 0.22f, 0.5f, 0.34f, "E4", "D#4", "C4")),
        mainTheme = Tune.MainTheme();

    public readonly MixerSnapshot
        defaultSnapshot = new("Default", new Dictionary<MixerGroup, float>()),
        minigameSnapshot = new("Race", new Dictionary<MixerGroup, float> { [music] = 0.45f });

    // What only one place plays: it holds the clip itself.
    public static readonly SoundClip
        bicycleRatchet = Synth.Clip("bicycleRatchet", 0, Ratchet(0.5f)),
        bicycleLoop = Ambience.Chain(),
        cyclistPanting = Ambience.Panting(),
        unlockedSound = Synth.Clip("unlockedSound", 0.4f, [new(Noise, 1, 0.04f, volume: 0.4f, cutoff: 3000), new(Noise, 1, 0.05f, 0.09f, 0.5f, cutoff: 2000), .. Run(Bell, 0.07f, 0.4f, 0.15f, 0.26f, "C6", "G6")]),
        countdown = Synth.Clip("countdown", 0.2f, new Tone(Square, 440, 0.16f, volume: 0.2f, cutoff: 2500)),
        countdownGo = Synth.Clip("countdownGo", 0.4f, new Tone(Square, 880, 0.45f, volume: 0.22f, cutoff: 3500)),
        balloonBurner = Synth.Clip("balloonBurner", 0.2f, new Tone(Noise, 1, 1.1f, volume: 0.4f, cutoff: 900, toCutoff: 500, attack: 0.15f, decay: 2));

    public void LoadAudioData()
    {
        foreach (var clip in All()) clip.Load();
    }

    public void UnloadAudioData()
    {
        foreach (var clip in All()) clip.Unload();
    }

    public void MuteListener()
    {
        Speaker.listenerVolume = (Speaker.listenerVolume + 1) % 2;
        Log.Info($"AudioListener volume: {Speaker.listenerVolume}");
    }

    IEnumerable<SoundClip> All() => GetType().GetFields().Select(field => field.GetValue(this)).OfType<SoundClip>();

    static Tone[] Run(Wave wave, float every, float length, float volume, params string[] notes) => Run(wave, every, length, 0, volume, notes);

    static Tone[] Run(Wave wave, float every, float length, float start, float volume, params string[] notes) =>
        [.. notes.Select((note, i) => new Tone(wave, Synth.Pitch(note), length, start + i * every, volume))];

    static Tone[] Chord(Wave wave, float start, float length, float volume, params string[] notes) => Run(wave, 0, length, start, volume, notes);

    static Tone[] Ratchet(float length) =>
        [.. Enumerable.Range(0, (int)(length / 0.045f)).Select(i => new Tone(Noise, 1, 0.016f, i * 0.045f, 0.3f, cutoff: 5200, decay: 6))];
}
