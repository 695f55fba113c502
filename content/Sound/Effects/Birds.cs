namespace Content.Sounds;

/// <summary>Bird songs, defined by syllables: each sweeps from one pitch to another, is repeated, and is followed by a pause.</summary>
static class Birds
{
    /// <param name="From">Pitch in kHz at the start; it changes over <paramref name="Top"/> to <paramref name="To"/>.</param>
    /// <param name="Pause">Seconds of silence after each repetition.</param>
    /// <param name="Air">0 for a pure whistle, up to 1 for a buzzing or breathy sound.</param>
    readonly record struct Syllable(double From, double Top, double To, double Seconds, double Pause, int Times = 1, double Force = 1,
        double Air = 0);

    static readonly Dictionary<string, Syllable[]> s_songs = new()
    {
        ["blackbird"] = [new(1.9, 2.1, 2.05, 0.20, 0.05), new(2.6, 2.7, 2.2, 0.24, 0.03), new(1.75, 1.8, 2.3, 0.30, 0.06),
            new(2.4, 2.45, 1.9, 0.22, 0.04),
            new(2.9, 2.6, 2.1, 0.26, 0.05), new(5.2, 6.6, 4.6, 0.045, 0.02, 4, 0.22, 0.2)],
        ["chaffinch"] = [new(5.9, 5.2, 3.4, 0.09, 0.07, 6, 0.6), new(5.0, 4.2, 2.7, 0.08, 0.055, 7, 0.8),
            new(3.3, 4.6, 2.4, 0.12, 0.02, 1, 1, 0.15), new(2.6, 5.2, 3.0, 0.17, 0.02)],
        ["great tit"] = [new(5.0, 5.1, 4.8, 0.10, 0.045), new(3.55, 3.6, 3.5, 0.15, 0.085), new(5.0, 5.1, 4.8, 0.10, 0.045, 1, 0.95),
            new(3.55, 3.6, 3.5, 0.15, 0.085),
            new(5.0, 5.1, 4.8, 0.10, 0.045), new(3.55, 3.6, 3.5, 0.15, 0.085), new(5.0, 5.1, 4.8, 0.10, 0.045),
                new(3.55, 3.6, 3.5, 0.17, 0.05)],
        ["yellowhammer"] = [new(4.3, 6.3, 5.0, 0.06, 0.042, 10, 0.65, 0.25), new(4.85, 4.9, 4.8, 0.62, 0.02, 1, 1, 0.12)],
        ["cuckoo"] = [new(0.69, 0.70, 0.68, 0.17, 0.17), new(0.55, 0.555, 0.54, 0.27, 0.9), new(0.69, 0.70, 0.68, 0.17, 0.17),
            new(0.55, 0.555, 0.54, 0.27, 0.05)],
        ["wood pigeon"] = [new(0.43, 0.46, 0.45, 0.24, 0.07, 1, 0.7, 0.5), new(0.45, 0.52, 0.47, 0.50, 0.05, 1, 1, 0.5),
            new(0.46, 0.49, 0.45, 0.40, 0.16, 1, 0.85, 0.5),
            new(0.46, 0.48, 0.45, 0.19, 0.08, 1, 0.7, 0.5), new(0.46, 0.47, 0.43, 0.24, 0.05, 1, 0.6, 0.5)],
        ["skylark"] = [],
        ["sparrow"] = [new(3.4, 4.9, 3.1, 0.07, 0.28), new(3.1, 4.4, 3.5, 0.09, 0.22), new(3.6, 5.2, 3.0, 0.06, 0.31, 2, 0.8, 0.1)],
        ["swallow"] = [new(3.2, 5.6, 4.0, 0.05, 0.03, 3, 0.7), new(4.4, 6.1, 3.4, 0.07, 0.025, 4, 0.9),
            new(3.0, 4.2, 5.4, 0.06, 0.02, 3, 0.8), new(3.9, 4.1, 3.7, 0.012, 0.014, 14, 0.6, 0.4)],
        ["kite"] = [new(2.3, 3.1, 2.0, 0.75, 0.06, 1, 1, 0.05), new(2.2, 2.9, 2.1, 0.16, 0.05, 4, 0.7, 0.05)],
        ["owl"] = [new(0.36, 0.39, 0.37, 0.42, 1.3, 1, 1, 0.15), new(0.36, 0.38, 0.37, 0.07, 0.12, 1, 0.5, 0.2),
            new(0.35, 0.40, 0.36, 1.05, 0.05, 1, 0.9, 0.25)],
    };

    public static IEnumerable<string> Species => s_songs.Keys;

    public static float[] Sing(string species, Dice dice)
    {
        double pitch = dice.Between(0.96, 1.04), tempo = dice.Between(0.93, 1.08), at = 0.01;
        var song = species == "skylark" ? Skylark(dice) : s_songs[species];
        // A blackbird doesn't repeat its phrases; the short twitter always comes at the end.
        if (species == "blackbird") song = [.. song.OrderBy(s => s.Times == 1 ? dice.Next() : 1)];
        var sound = new float[Tape.Samples(song.Sum(s => s.Times * (s.Seconds + s.Pause)) * tempo + 0.1)];
        foreach (var syllable in song)
            for (int i = 0; i < syllable.Times; i++, at += (syllable.Seconds + syllable.Pause) * tempo)
                sound.Lay(at, Chirp(syllable, pitch * dice.Between(0.992, 1.008), dice),
                    syllable.Force * dice.Between(0.85, 1) * (0.7 + 0.3 * (i + 1) / syllable.Times));
        return sound;
    }

    /// <summary>A random part of a skylark's song, which goes on for minutes without repetition.</summary>
    static Syllable[] Skylark(Dice dice) => [.. Enumerable.Range(0, 16).Select(_ =>
    {
        double from = dice.Between(2.6, 5.2), seconds = dice.Between(0.035, 0.1);
        return new Syllable(from, from * dice.Between(0.85, 1.3), from * dice.Between(0.75, 1.2), seconds, dice.Between(0.012, 0.04),
            (int)dice.Between(2, 7), dice.Between(0.55, 1), dice.Between(0, 0.15));
    })];

    static float[] Chirp(Syllable s, double pitch, Dice dice)
    {
        Glide hz = new(0, s.From * 1000 * pitch, s.Seconds * 0.45, s.Top * 1000 * pitch, s.Seconds, s.To * 1000 * pitch);
        Glide strength = new(0, 0, Math.Min(0.012, s.Seconds * 0.2), 0.8, s.Seconds * 0.6, 1, s.Seconds, 0);
        var tone = new Oscillator();
        var noise = new Hiss(dice);
        double rough = 0;
        return Tape.Make(s.Seconds, t =>
        {
            rough += 0.03 * (noise.White() - rough);
            return tone.Run(hz.At(t) * (1 + 0.25 * s.Air * rough)).Harmonics([1, 0.08, 0.03]) * strength.At(t) * (1 + 5 * s.Air * rough);
        });
    }
}
