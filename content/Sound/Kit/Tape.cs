namespace Content.Sounds;

/// <summary>Functions for sounds, which are arrays of samples.</summary>
static class Tape
{
    public const int Rate = 48000;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public static float[] Make(double seconds, Func<double, double> sampleAt)
    {
        var sound = new float[Samples(seconds)];
        for (int i = 0; i < sound.Length; i++) sound[i] = (float)sampleAt(i / (double)Rate);
        return sound;
    }

    /// <summary>
    /// Mixes a sound into a longer one. What extends beyond the end is cut off, or continues at the start if 'round' is true.
    /// </summary>
    public static void Lay(this float[] onto, double at, float[] sound, double gain = 1, bool round = false)
    {
        int to = Samples(at), count = round ? sound.Length : Math.Min(sound.Length, onto.Length - to);
        if (round) to = (to % onto.Length + onto.Length) % onto.Length;
        for (int i = 0; i < count; i++)
        {
            onto[to] += (float)(sound[i] * gain);
            if (++to == onto.Length) to = 0;
        }
    }

    /// <summary>
    /// Converts a sound to a loop: its end is blended into its start with constant power, so that noise keeps its volume.
    /// </summary>
    public static float[] Loop(float[] sound, double overlap)
    {
        int blend = Samples(overlap), length = sound.Length - blend;
        var loop = sound[..length];
        for (int i = 0; i < blend; i++)
        {
            double angle = Math.PI / 2 * i / blend;
            loop[i] = (float)(loop[i] * Math.Sin(angle) + sound[length + i] * Math.Cos(angle));
        }
        return loop;
    }

    /// <summary>Creates a mono or stereo wave. A loop without high frequencies needs only half of Rate, or a quarter.</summary>
    public static Wave ToWave(string name, float[][] sides, int rate, bool streams = false)
    {
        for (int higher = Rate; higher > rate; higher /= 2) sides = [.. sides.Select(Half)];
        var both = new float[sides[0].Length * sides.Length];
        for (int side = 0; side < sides.Length; side++)
            for (int i = 0; i < sides[side].Length; i++) both[i * sides.Length + side] = sides[side][i];
        return new(both, sides.Length, rate) { Name = name, Streams = streams };
    }

    /// <summary>Halves the sample rate of a loop without high frequencies.</summary>
    public static float[] Half(float[] loop)
    {
        const int reach = 31;
        var weights = Enumerable.Range(-reach, 2 * reach + 1).Select(i =>
            (float)((i == 0 ? 0.47 : Math.Sin(0.47 * Math.PI * i) / (Math.PI * i)) * (0.5 + 0.5 * Math.Cos(Math.PI * i / (reach + 1)))))
                .ToArray();
        var half = new float[loop.Length / 2];
        Parallel.For(0, half.Length / 4800 + 1, part =>
        {
            for (int i = part * 4800; i < Math.Min(half.Length, (part + 1) * 4800); i++)
            {
                float sum = 0;
                int at = (2 * i - reach + loop.Length) % loop.Length;
                foreach (float weight in weights)
                {
                    sum += weight * loop[at];
                    if (++at == loop.Length) at = 0;
                }
                half[i] = sum;
            }
        });
        return half;
    }

    /// <summary>Removes the silence at the end. If a sound hasn't faded by its end, its last quarter is faded out.</summary>
    public static float[] Finish(float[] sound)
    {
        float quiet = sound.Max(Math.Abs) * 0.0008f;
        int end = Array.FindLastIndex(sound, x => Math.Abs(x) > quiet) + 1, fade = end > sound.Length * 0.98 ? end / 4 : Math.Min(100, end);
        var cut = sound[..end];
        for (int i = 1; i <= fade; i++) cut[^i] *= (float)Math.Sin(Math.PI / 2 * (i - 1) / fade);
        return cut;
    }

    public static void Scale(this float[] sound, double gain)
    {
        for (int i = 0; i < sound.Length; i++) sound[i] *= (float)gain;
    }
}
