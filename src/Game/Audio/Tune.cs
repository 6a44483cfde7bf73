/*
 * Holds the music as data: verses with chords and melody, instruments with a tone and a pattern,
 * and methods that pair them into tracks. Score.Clip works out a track's length at once from its
 * chords, but mixes the notes only when the clip asks for its samples. The main theme has 64 bars
 * of four beats at 96 beats a minute, which makes 256 * 0.625 = 160 seconds. Verses and
 * instruments are shared between tracks, so the sprint raises its key on copies made by "with",
 * and drums stay where they are because key 0 ignores the shift.
 */
using static Engine.Wave;

namespace Game;

/// <summary>
/// The game's music. Camp and race begin with the same turn of four notes: B A G D at ease, G F# E B in minor, driven on.
/// </summary>
static class Tune
{
    /// <summary>
    /// Each chord lasts one bar of four beats, and each melody here fills its bars exactly: "B4:1.5
    /// A4:.5 G4 D4" is 1.5 + 0.5 + 1 + 1. A longer melody would make a second voice look for a
    /// chord past the end and throw. Two spaces only mark the bars in a melody; between chords they
    /// would give an empty name, which fails. The space at the end of a joined line keeps two notes
    /// apart. Chord.Read knows major, m, 7 and m7 and throws on other kinds. A verse without
    /// melody, such as rest, leaves singing instruments silent.
    /// </summary>
    static readonly Verse
        home = new("G D/F# Em C G/B C Am7 D",
            "B4:1.5 A4:.5 G4 D4  A4:1.5 G4:.5 F#4 -  G4:.5 A4:.5 B4 E5 D5  C5:2 B4:.5 A4:.5 G4 " +
            "B4:1.5 A4:.5 G4 B4  C5:.5 D5:.5 E5:1.5 D5:.5 C5  C5:.5 B4:.5 A4 G4 E4  A4:2 F#4 -"),
        homeAgain = new("G D/F# Em C G/B C D7 G",
            "B4:1.5 A4:.5 G4 D4  A4:1.5 G4:.5 F#4 -  G4:.5 A4:.5 B4 E5 G5  E5:1.5 D5:.5 C5 G4 " +
            "D5:1.5 B4:.5 G4 B4  C5:.5 D5:.5 E5 C5 G4  A4:.5 B4:.5 C5 A4 F#4  A4:.5 G4:2.5 -"),
        openRoad = new("C D Bm Em Am D G D",
            "E5:1.5 D5:.5 E5 G5  F#5:1.5 E5:.5 D5 A4  D5 F#5:.5 E5:.5 D5 B4  E5:2 B4 - " +
            "C5:.5 D5:.5 E5 C5 A4  D5:1.5 C5:.5 A4 F#4  G4:.5 B4:.5 D5 G5:2  F#5:1.5 E5:.5 D5 -"),
        evening = new("Em Bm C G Am Em C D",
            "B4:2 G4:2  F#4:3 -  G4:2 E4 G4  D4:3 -  E4 A4 C5:2  B4:2 G4:2  E4 G4 C5 E5  D5:2 A4 -"),
        rest = new("G C Em D G C Am7 D"),
        chase = new("Em C G D Em C Am B7",
            "G5:1.5 F#5:.5 E5 B4  E5:1.5 D5:.5 C5 -  B4:.5 C5:.5 D5 G5 B4  F#5:2 D5 A4 " +
            "G5:1.5 F#5:.5 E5 G5  E5:.5 F#5:.5 G5:1.5 F#5:.5 E5  E5:.5 D5:.5 C5 A4 C5  D#5:2 F#5 -"),
        attack = new("C D Em Em C D B7 B7",
            "E5:.5 G5:.5 C6 B5 G5  F#5:.5 A5:.5 D6 C6 A5  B5:1.5 A5:.5 G5 E5  B5:3 - " +
            "E5:.5 G5:.5 C6 B5 G5  F#5:.5 A5:.5 D6 C6 A5  B5:.5 A5:.5 F#5 D#5 F#5  B4:.5 D#5:.5 F#5:.5 A5:.5 B5:2"),
        lastMetres = new("Em C D Em",
            "B5:.5 B5:.5 A5:.5 B5:.5 G5 E5  C6:.5 C6:.5 B5:.5 C6:.5 G5 E5  A5:.5 A5:.5 G5:.5 A5:.5 F#5 D5  G5:1.5 F#5:.5 E5 B4"),
        theLine = new("Em C D B7",
            "B5:.5 B5:.5 A5:.5 B5:.5 G5 E5  C6:1.5 B5:.5 G5 E5  D6:.5 C6:.5 A5:.5 F#5:.5 D5 F#5  F#5:.5 A5:.5 B5:.5 A5:.5 B5:2");

    /// <summary>
    /// A pattern has sixteen signs, a quarter of a beat each, and starts anew with every chord.
    /// Digits beyond the chord's notes go on an octave higher: 4 is the lowest note plus 12 keys in
    /// G, but the seventh in Am7. The pitch of 1 is only replaced where a key is played; x plays
    /// key 0 and keeps the tone's own pitch, so kick starts at 130. Instruments without a pattern
    /// sing, and their length is a factor: flute holds a note of one beat for 1.05 beats.
    /// </summary>
    static readonly Instrument
        // By the fire.
        guitar = new(new(Pluck, 1, 1.6f, volume: 0.15f, decay: 4), "1...5.4.6...5.4."),
        slowGuitar = new(new(Pluck, 1, 2.5f, volume: 0.19f, decay: 4), "1...5...6...4..."),
        bass = new(new(Triangle, 1, 1.4f, volume: 0.13f, attack: 0.012f, decay: 2), "0.....0.0......."),
        strings = new(new(Saw, 1, 4, volume: 0.06f, attack: 0.4f, decay: 0.6f, cutoff: 2000), "c..............."),
        flute = new(new(Triangle, 1, 1.05f, volume: 0.19f, attack: 0.03f, decay: 1.2f, vibrato: 0.004f)),
        secondFlute = new(new(Triangle, 1, 1.05f, volume: 0.1f, attack: 0.04f, decay: 1.2f), second: true),
        chimes = new(new(Bell, 1, 1.8f, volume: 0.1f, attack: 0.006f), shift: 12),
        brush = new(new(Noise, 1, 0.2f, volume: 0.09f, attack: 0.012f, cutoff: 6000, decay: 4), "x.x.x.xxx.x.x.x."),
        softDrum = new(new(Sine, 110, 0.4f, volume: 0.16f, toPitch: 55, attack: 0.006f, decay: 4), "x.........x....."),
        // On the road.
        engine = new(new(Saw, 1, 0.5f, volume: 0.17f, cutoff: 1400, toCutoff: 500, decay: 2), "0.000.000.000.00"),
        wheels = new(new(Pluck, 1, 0.7f, volume: 0.12f, decay: 4), "4658465846584658"),
        horns = new(new(Saw, 1, 1, volume: 0.3f, attack: 0.02f, decay: 1, cutoff: 4000, toCutoff: 1800)),
        secondHorns = new(new(Saw, 1, 1, volume: 0.2f, attack: 0.02f, decay: 1, cutoff: 3000, toCutoff: 1500), second: true),
        stabs = new(new(Saw, 1, 0.5f, volume: 0.14f, cutoff: 3500, toCutoff: 900, decay: 3), "c.....c.....c..."),
        kick = new(new(Sine, 130, 0.4f, volume: 0.24f, toPitch: 48, decay: 4), "x...x...x...x..."),
        snare = new(new(Noise, 1, 0.4f, volume: 0.26f, cutoff: 5000, toCutoff: 2000, decay: 5), "....x.......x..x"),
        hat = new(new(Noise, 1, 0.1f, volume: 0.08f, cutoff: 9000, decay: 4), "..x...x...x...xx"),
        roll = new(new(Noise, 1, 0.22f, volume: 0.13f, cutoff: 4000, decay: 4), "x.xxx.xxx.xxxxxx");

    /// <summary>Two minutes and forty seconds, of which the loudest part is still at ease.</summary>
    public static SoundClip MainTheme() => Score.Clip("mainTheme", 96, -20,
        (home, [guitar, strings, flute]),
        (homeAgain, [guitar, strings, flute, bass, brush]),
        (openRoad, [guitar, strings, flute, secondFlute, bass, brush, softDrum]),
        (evening, [slowGuitar, strings, chimes]),
        (home, [guitar, flute, secondFlute, bass, brush]),
        (openRoad, [guitar, strings, flute, chimes, bass, brush, softDrum]),
        (homeAgain, [slowGuitar, strings, flute, bass]),
        (rest, [slowGuitar, strings, bass]));

    /// <summary>Each eight bars somebody joins in.</summary>
    public static SoundClip Race() => Score.Clip("raceTheme", 138, -18,
        (chase, [engine, hat, kick, stabs, wheels]),
        (chase, [engine, hat, kick, wheels, horns]),
        (attack, [engine, hat, kick, wheels, horns, snare]),
        (chase, [engine, hat, kick, wheels, horns, secondHorns, snare, stabs]));

    /// <summary>
    /// The music of the sprint gets richer every six seconds. Whoever has not crossed the line after twelve hears it a tone higher.
    /// </summary>
    public static SoundClip Sprint() => Score.Clip("sprintTheme", 152, -16,
        (lastMetres, [engine, hat, kick, wheels, horns, snare]),
        (theLine, [engine, hat, kick, wheels, horns, snare, roll, secondHorns]),
        (lastMetres with { shift = 2 }, [engine, hat, kick, wheels, horns, snare, stabs, secondHorns]),
        (theLine with { shift = 2 }, [engine, hat, kick, wheels, horns, snare, stabs, secondHorns, roll]));
}
