namespace Content.Sounds;

/// <summary>Chooses the notes of the accompaniment for the chords of a piece.</summary>
static class Harmony
{
    /// <summary>
    /// Finds the best layout of all chords: the sequence with the smallest movements in which no two voices move in parallel fifths or
    /// octaves.
    /// </summary>
    public static List<Voicing> Lead(IReadOnlyList<Chord> chords, int centre)
    {
        var layers = new List<(Voicing Voicing, double Cost, int From)[]>();
        int bass = 43;
        foreach (var chord in chords)
        {
            bass = Enumerable.Range(36, 15).Where(p => p % 12 == chord.Bass).MinBy(p => Math.Abs(p - bass) + 0.4 * Math.Abs(p - 43));
            var before = layers.LastOrDefault();
            layers.Add([.. Layouts(chord, bass, centre).Select(next =>
            {
                double own = next.Upper.Sum(p => 0.15 * Math.Abs(p - centre));
                if (before is null) return (next, own, -1);
                var (cost, from) = before.Select((last, i) => (last.Cost + Move(last.Voicing, next), i)).Min();
                return (next, own + cost, from);
            })]);
        }
        var path = new List<Voicing>();
        int at = Array.IndexOf(layers[^1], layers[^1].MinBy(x => x.Cost));
        for (int i = layers.Count - 1; i >= 0; at = layers[i--][at].From) path.Insert(0, layers[i][at].Voicing);
        return path;
    }

    static IEnumerable<Voicing> Layouts(Chord chord, int bass, int centre)
    {
        // The accompaniment must stay below the melody.
        var pitches = Enumerable.Range(centre - 12, 19).Where(chord.Has).ToArray();
        int third = chord.Tones[1], seventh = chord.Tones[^1];
        for (int a = 0; a < pitches.Length; a++)
            for (int b = a + 1; b < pitches.Length; b++)
                for (int c = b + 1; c < pitches.Length; c++)
                {
                    int[] upper = [pitches[a], pitches[b], pitches[c]];
                    int thirds = upper.Count(p => p % 12 == third) + (chord.Bass == third ? 1 : 0);
                    bool full = thirds == 1 && (chord.Tones.Length == 3 || upper.Any(p => p % 12 == seventh));
                    if (full && upper[2] - upper[0] <= 14 && upper[1] - upper[0] > 2 && upper[2] - upper[1] > 2)
                        yield return new(chord, bass, upper);
                }
    }

    static double Move(Voicing from, Voicing to)
    {
        int[] before = [from.Bass, .. from.Upper], after = [to.Bass, .. to.Upper];
        double cost = from.Upper.Zip(to.Upper, (a, b) => Math.Pow(Math.Abs(a - b), 1.3)).Sum();
        for (int i = 0; i < 4; i++)
            for (int j = i + 1; j < 4; j++)
                if (Parallel(before[i], before[j], after[i], after[j])) cost += 40;
        return cost;
    }

    /// <summary>Returns true if two voices move in parallel fifths or octaves.</summary>
    public static bool Parallel(int low, int high, int nextLow, int nextHigh) =>
        low != nextLow && (high - low) % 12 is 0 or 7 && (nextHigh - nextLow) % 12 == (high - low) % 12
        && Math.Sign(nextLow - low) == Math.Sign(nextHigh - high);

    /// <summary>
    /// Returns a second voice: on each strong beat, the note of the chord a third to a sixth below the melody that needs the smallest
    /// movement.
    /// </summary>
    public static List<Tone> Below(IReadOnlyList<Tone> melody, IReadOnlyList<Voicing> voicings, double pulse)
    {
        var second = new List<Tone>();
        Voicing? before = null;
        foreach (var tone in melody)
        {
            bool carriesOn = second.Count > 0 && second[^1].End >= tone.Beat - 1e-9;
            if (carriesOn && tone.Beat % pulse > 1e-9)
            {
                second[^1] = second[^1] with { Length = tone.End - second[^1].Beat };
                continue;
            }
            var now = voicings.Last(v => v.Chord.Beat <= tone.Beat + 1e-9);
            int last = second.Count > 0 ? second[^1].Pitch : tone.Pitch - 4;
            double Cost(int pitch) => Math.Abs(pitch - last) + (tone.Pitch - pitch is 3 or 4 or 8 or 9 ? 0 : 3)
                + (pitch % 12 == now.Chord.Bass ? 5 : 0)
                + (before is not null && Parallel(before.Bass, last, now.Bass, pitch) ? 20 : 0);
            second.Add(new(tone.Beat, tone.Length, Enumerable.Range(tone.Pitch - 9, 7).Where(now.Chord.Has).MinBy(Cost)));
            before = now;
        }
        return second;
    }
}
