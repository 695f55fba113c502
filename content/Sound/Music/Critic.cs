namespace Content.Sounds;

/// <summary>Checks a score for errors of harmony that would sound bad.</summary>
static class Critic
{
    /// <summary>The range of the lead instruments.</summary>
    const int Lowest = 67, Highest = 88;
    static (int Lowest, int Highest) Range(Lead lead) => lead is Lead.Whistle or Lead.Viola ? (62, 81) : (Lowest, Highest);

    public static IEnumerable<string> Review(Score score)
    {
        foreach (var passage in score.Passages)
            foreach (var tone in Score.Within(score.Melody, passage))
                if (Range(passage.Section.Lead) is var range && (tone.Pitch < range.Lowest || tone.Pitch > range.Highest))
                    yield return Say(score, tone.Beat, "out of range");
        foreach (double beat in Loose(score)) yield return Say(score, beat, "dissonance does not resolve by step");
        foreach (var (beat, what) in Pairs(score)) yield return Say(score, beat, what);

        for (int i = 1; i < score.Melody.Count; i++)
            if (Math.Abs(score.Melody[i].Pitch - score.Melody[i - 1].Pitch) > 12
                && Player(score, score.Melody[i]) == Player(score, score.Melody[i - 1]))
                yield return Say(score, score.Melody[i].Beat, "leap over an octave");

        for (int i = 0; i < score.Voicings.Count; i++)
        {
            var (chord, next) = (score.Voicings[i].Chord, score.Voicings[(i + 1) % score.Voicings.Count].Chord);
            bool seventh = chord.Tones.Length > 3, moves = next.Name != chord.Name;
            if (seventh && moves && next.Tones[0] != (chord.Tones[0] + 5) % 12) yield return Say(score, chord.Beat,
                $"{chord.Name} does not resolve");
        }

        foreach (var passage in score.Passages)
        {
            double close = passage.Beat + passage.Length;
            var end = Score.Within(score.Melody, passage).Where(tone => tone.Beat >= close - 2 * score.Piece.Bar).ToList();
            if (end.Count == 0) continue;
            double[] moments = [close - 2 * score.Piece.Bar, .. end.Select(tone => tone.Beat), close];
            if (moments.Zip(moments.Skip(1), (from, to) => to - from).Max() < score.Piece.Pulse) yield return Say(score, end[0].Beat,
                "the phrase has no time to breathe");
            var last = end[^1];
            if (last.Length >= score.Piece.Pulse && !score.At(last.Beat).Chord.Has(last.Pitch))
                yield return Say(score, last.Beat, "the phrase ends off the chord");
        }

        var tension = Tension(score);
        if (tension[^1] > tension.Max() * 0.6) yield return $"{score.Piece.Name} does not come to rest";
    }

    /// <summary>
    /// Returns the tension of each bar: distant chords, high notes, force and dissonances increase it, the home chord reduces it.
    /// </summary>
    public static double[] Tension(Score score)
    {
        int home = score.Voicings[0].Chord.Tones[0];
        return [.. Enumerable.Range(0, (int)Math.Round(score.Beats / score.Piece.Bar)).Select(bar =>
        {
            double start = bar * score.Piece.Bar;
            var chord = score.At(start + score.Piece.Bar - 0.5).Chord;
            int fifths = (chord.Tones[0] - home + 12) * 7 % 12;
            var tones = score.Melody.Where(tone => tone.Beat < start + score.Piece.Bar && tone.End > start + 1e-9).ToList();
            double height = tones.Count == 0 ? 0 : (tones.Max(tone => tone.Pitch) - Lowest) / (double)(Highest - Lowest);
            double strange = tones.Count == 0 ? 0 : tones.Average(tone =>
                score.At(Math.Max(tone.Beat, start)).Chord.Has(tone.Pitch) ? 0 : 1);
            double force = score.Passages.Last(passage => passage.Beat <= start).Section.Force;
            return 0.35 * Math.Min(fifths, 12 - fifths) / 3.0 + (chord.Tones.Length > 3 ? 0.15 : 0) + 0.3 * height + 0.15 * strange
                + 0.2 * force;
        })];
    }

    /// <summary>Finds notes on strong beats that don't belong to the chord and aren't resolved to a neighbouring note.</summary>
    static IEnumerable<double> Loose(Score score)
    {
        for (int i = 0; i < score.Melody.Count; i++)
        {
            var tone = score.Melody[i];
            if (tone.Beat % score.Piece.Pulse > 1e-9 || score.At(tone.Beat).Chord.Has(tone.Pitch)) continue;
            var next = score.Melody[(i + 1) % score.Melody.Count];
            if (Math.Abs(next.Pitch - tone.Pitch) is not (1 or 2) || !score.At(next.Beat).Chord.Has(next.Pitch)) yield return tone.Beat;
        }
    }

    /// <summary>Compares all voices on successive strong beats.</summary>
    static IEnumerable<(double, string)> Pairs(Score score)
    {
        string[] names = ["bass", "tenor", "alto", "treble", "second voice", "tune"];
        int[]? before = null;
        bool[,] harshBefore = new bool[6, 6];
        for (double beat = 0; beat < score.Beats; beat += score.Piece.Pulse)
        {
            var (chord, bass, upper) = score.At(beat);
            int[] now = [bass, .. upper, Sounding(score.Second, beat), Sounding(score.Melody, beat)];
            var harsh = new bool[6, 6];
            for (int low = 0; low < now.Length; low++)
                for (int high = low + 1; high < now.Length; high++)
                {
                    if (now[low] == 0 || now[high] == 0) continue;
                    // A seventh that belongs to the chord isn't a dissonance.
                    harsh[low, high] = Math.Abs(now[high] - now[low]) % 12 is 1 or 2 or 6 or 10 or 11
                        && !(chord.Has(now[low]) && chord.Has(now[high]));
                    string pair = $"{names[low]} and {names[high]}";
                    if (harsh[low, high] && harshBefore[low, high]) yield return (beat, $"{pair} stay dissonant");
                    if (harsh[low, high] && low == 4) yield return (beat, "the duet clashes");
                    // The accompaniment may double the melody; bass and second voice must be independent.
                    bool exposed = low is 0 or 4 || high < 4;
                    if (exposed && before is not null && before[low] * before[high] != 0
                        && Harmony.Parallel(before[low], before[high], now[low], now[high]))
                        yield return (beat, $"{pair} in parallel {((now[high] - now[low]) % 12 == 7 ? "fifths" : "octaves")}");
                }
            (before, harshBefore) = (now, harsh);
        }
    }

    static int Sounding(List<Tone> tones, double beat) => tones.LastOrDefault(tone => tone.Beat <= beat + 1e-9 && tone.End > beat + 1e-9)
        .Pitch;

    static Lead Player(Score score, Tone tone) => score.Passages.Last(passage => passage.Beat <= tone.Beat).Section.Lead;

    static string Say(Score score, double beat, string what) =>
        $"{score.Piece.Name}, bar {(int)(beat / score.Piece.Bar) + 1} beat {beat % score.Piece.Bar + 1}: {what}";
}
