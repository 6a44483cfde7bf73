using System.Globalization;

namespace Game;

/// <summary>One note of an instrument. Its time is counted in beats, and key 0 is the instrument's own pitch.</summary>
readonly record struct Note(int key, float at, float beats, float accent = 1);

/// <summary>
/// Some bars of music: a chord for each, such as "Am7" or "D/F#", and a melody, in which "G4 A4:.5 -" is a note of one beat,
/// one of half a beat and a rest. All of it can be moved by some keys.
/// </summary>
sealed record Verse(string chords, string melody = "", int shift = 0)
{
    public Chord[] Chords() => [.. chords.Split(' ').Select(name => Chord.Read(name, shift))];

    public IEnumerable<Note> Melody()
    {
        var at = 0f;
        foreach (var word in melody.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':');
            var beats = parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : 1;
            if (word[0] != '-') yield return new(Synth.Key(parts[0]) + shift, at, beats);
            at += beats;
        }
    }
}

/// <summary>All notes lie within one octave, so each moves to the next chord by the shortest way.</summary>
sealed record Chord(int bass, int[] notes)
{
    const int LowestBass = 40, LowestNote = 57;

    public static Chord Read(string name, int shift)
    {
        var parts = name.Split('/');
        var letters = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        int[] steps = parts[0][letters..] switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "7" => [0, 4, 7, 10],
            "m7" => [0, 3, 7, 10],
            var other => throw new FormatException($"'{other}' is no chord"),
        };
        var root = Synth.Key(parts[0][..letters] + "0") + shift;
        var bass = parts.Length > 1 ? Synth.Key(parts[1] + "0") + shift : root;
        return new(From(LowestBass, bass), [.. steps.Select(step => From(LowestNote, root + step)).Order()]);
    }

    /// <summary>What a sign in the steps of an instrument means.</summary>
    public int[] Keys(char sign) => sign switch
    {
        '.' => [],
        'x' => [0],
        'c' => notes,
        '0' => [bass],
        _ => [notes[(sign - '1') % notes.Length] + 12 * ((sign - '1') / notes.Length)],
    };

    /// <summary>The next note of the chord that is at least a third lower.</summary>
    public int Below(int key)
    {
        for (key -= 3; !notes.Any(note => (note - key) % 12 == 0);) key--;
        return key;
    }

    static int From(int lowest, int key) => lowest + ((key - lowest) % 12 + 12) % 12;
}

/// <summary>
/// A tone, whose length is in beats, and what it plays. Its steps are the sixteenths of a bar: a dot rests, 0 is the bass of the
/// chord, 1 and more are the notes above, c is all of them, and x hits a drum. Without steps it sings the melody, moved by some
/// keys, or a second voice below it.
/// </summary>
sealed record Instrument(Tone tone, string steps = "", int shift = 0, bool second = false)
{
    public IEnumerable<Note> Read(Verse verse)
    {
        var chords = verse.Chords();
        if (steps == "")
            return verse.Melody().Select(note => note with { key = (second ? chords[(int)note.at / 4].Below(note.key) : note.key) + shift,
                beats = note.beats * tone.length });
        // The beats are a little heavier than what lies between them.
        return chords.SelectMany((chord, bar) => steps.SelectMany((sign, step) =>
            chord.Keys(sign).Select(key => new Note(key, bar * 4 + step / 4f, tone.length, step % 4 == 0 ? 1 : 0.8f))));
    }

    public void Play(Note note, float start, float beat, float[] samples, int rate)
    {
        var pitch = note.key == 0 ? tone.pitch : Synth.Pitch(note.key);
        var sound =
            tone with { pitch = pitch, start = (start + note.at) * beat, length = note.beats * beat, volume = tone.volume * note.accent };
        Synth.Play(sound, samples, steps.Length + 1, rate);
    }
}

/// <summary>Plays verses one after the other, each with a band of its own, as a round without end.</summary>
static class Score
{
    const int Rate = SoundClip.Rate / 2;

    public static SoundClip Clip(string name, float tempo, float loudness, params (Verse verse, Instrument[] band)[] parts)
    {
        var beat = 60 / tempo;
        var length = parts.Sum(part => part.verse.Chords().Length) * 4 * beat;
        return new(name, length, () =>
        {
            var samples = new float[(int)(length * Rate)];
            var start = 0;
            foreach (var (verse, band) in parts)
            {
                foreach (var instrument in band)
                    foreach (var note in instrument.Read(verse)) instrument.Play(note, start, beat, samples, Rate);
                start += verse.Chords().Length * 4;
            }
            Synth.Echo(samples, 0.5f, Rate);
            return Synth.Level(samples, loudness, Rate);
        }, rate: Rate);
    }
}
