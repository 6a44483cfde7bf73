/*
 * Gives most screens a short clip for when they open, looked up by ScreenType. A few entries reuse
 * clips that the audio library's instance already holds. The rest are put together here from
 * single tones and from helpers such as Run, which come in through the static imports, and are
 * handed to Synth.Clip. The whole table is built once, when the class is initialised, so the
 * library's instance must be set before anything touches it.
 */
using static Engine.Wave;
using static Game.AudioLibrary;

namespace Game;

/// <summary>
/// A place sounds as it looks, shortly and softly. Camp and road map bring music, and play theirs with it; where something has ended,
/// the result is heard.
/// </summary>
public static class ScreenSounds
{
    /// <summary>
    /// One below the library's Notice, so the clips made here move along when that level is
    /// changed. Being a constant, it needs Notice to stay one too.
    /// </summary>
    const float Soft = Notice - 1;

    /// <summary>
    /// A screen without an entry, such as the camp, has no clip, and the plain indexer would throw
    /// for it, so look up with TryGetValue. A key written twice raises no error: the later line
    /// replaces the earlier. Starts and lengths are in seconds: the trainers' first whistle lasts
    /// 0.1 and the second starts at 0.13, which leaves a gap of 0.03.
    /// </summary>
    public static IReadOnlyDictionary<ScreenType, SoundClip> all { get; } = new Dictionary<ScreenType, SoundClip>
    {
        [ScreenType.Shop] = instance.shopScreen,
        [ScreenType.Gym] = instance.gymScreen,
        [ScreenType.Merge] = instance.mergeScreen,
        [ScreenType.Achievements] = instance.achievementsScreen,
        [ScreenType.Club] = instance.clubScreen,
        [ScreenType.Delivery] = Synth.Clip("deliveryScreen", Soft, 0.1f, [.. Honk(0), .. Honk(0.14f)]),
        [ScreenType.LegendaryChain] = Synth.Clip("legendaryChainScreen", Soft, 0.4f,
            [.. Ratchet(0.14f), .. Run(Bell, 0.09f, 0.4f, 0.06f, 0.2f, "E5", "B5", "E6")]),
        [ScreenType.Train] = Synth.Clip("trainScreen", Soft, 0.1f, Pump(2, 0.18f)),
        [ScreenType.Recruitment] = Synth.Clip("recruitmentScreen", Soft, 0.3f, Run(Bell, 0.14f, 0.35f, 0.3f, "G6", "G6")),
        [ScreenType.Skills] = Synth.Clip("skillsScreen", Soft, 0.4f, Run(Pluck, 0.07f, 0.3f, 0.3f, "D5", "E5", "B5")),
        [ScreenType.Trainers] = Synth.Clip("trainersScreen", Soft, 0.2f, new Tone(Sine, 1568, 0.1f, attack: 0.02f, vibrato: 0.03f),
            new Tone(Sine, 1568, 0.22f, 0.13f, attack: 0.02f, vibrato: 0.03f)),
        [ScreenType.DailyReward] = Synth.Clip("dailyRewardScreen", Soft, 0.4f,
            [new(Noise, 1, 0.12f, volume: 0.3f, cutoff: 2500, attack: 0.03f), new(Noise, 1, 0.1f, 0.13f, 0.3f, cutoff: 3000, attack: 0.03f),
                .. Run(Bell, 0.1f, 0.4f, 0.2f, 0.2f, "D6", "G6")]),
        [ScreenType.SeasonPass] = Synth.Clip("seasonPassScreen", Soft, 0.5f, [new(Noise, 1, 0.2f, volume: 0.2f, cutoff: 600, toCutoff: 2500,
            attack: 0.08f), .. Chord(Triangle, 0.08f, 0.5f, 0.2f, "G4", "A4", "E5")]),
        [ScreenType.Leaderboard] = Synth.Clip("leaderboardScreen", Soft, 0.2f, Run(Triangle, 0.11f, 0.16f, 0.4f, "G4", "B4", "D5")),
        [ScreenType.Pvp] = Synth.Clip("pvpScreen", Soft, 0.3f, [.. Drums(0, 0.13f), .. Brass(0.26f, 0.3f, "E4", "B4")]),
        [ScreenType.PvpHistory] = Synth.Clip("pvpHistoryScreen", Soft, 0.1f, [new(Noise, 1, 0.14f, volume: 0.2f, cutoff: 2200,
            toCutoff: 700, attack: 0.04f), .. Run(Pluck, 0.12f, 0.25f, 0.06f, 0.3f, "E5", "B4")]),
        [ScreenType.Worldmap] = Synth.Clip("worldmapScreen", Soft, 0.6f, [new(Noise, 1, 0.5f, volume: 0.2f, cutoff: 400, toCutoff: 1800,
            attack: 0.25f), .. Run(Sine, 0.12f, 0.45f, 0.05f, 0.24f, "A4", "E5", "B5")]),
        [ScreenType.TrophyRoom] = Synth.Clip("trophyRoomScreen", Soft, 0.7f,
            [.. Strings(0, 0.7f, "G3", "D4"), .. Run(Bell, 0.1f, 0.5f, 0.1f, 0.14f, "B5", "D6")]),
        [ScreenType.Preplay] = Synth.Clip("preplayScreen", Soft, 0.2f, [.. Ratchet(0.3f), new(Triangle, 196, 0.2f, 0.3f, 0.3f, 147)]),
        [ScreenType.Techtree] = Synth.Clip("techtreeScreen", Soft, 0.3f,
            [.. Ratchet(0.1f), .. Run(Triangle, 0.13f, 0.14f, 0.12f, 0.3f, "D5", "A4")]),
        [ScreenType.ClubChat] = Synth.Clip("clubChatScreen", Soft, 0.2f, new Tone(Sine, 520, 0.1f, toPitch: 700, attack: 0.01f),
            new Tone(Sine, 440, 0.14f, 0.16f, toPitch: 330, attack: 0.01f)),
        [ScreenType.CvcPreplay] = Synth.Clip("cvcPreplayScreen", Soft, 0.3f,
            [.. Brass(0, 0.14f, "D4", "G4"), .. Brass(0.16f, 0.3f, "E4", "A4")]),
    };
}
