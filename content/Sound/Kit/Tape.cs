namespace Content.Sounds;

/// <summary>A sound is a plain array of samples; these are the few things one does with it.</summary>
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

    /// <summary>Mixes a sound into a longer one; what runs past the end is lost, or comes round to the start in a loop.</summary>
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

    /// <summary>Makes a texture loop: its surplus end is blended under its start at equal power, so noise keeps its level.</summary>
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

    /// <summary>One channel or two, ready for a bundle; dark loops at half the rate.</summary>
    public static Wave ToWave(string name, float[][] sides, bool isDark, bool streams = false)
    {
        if (isDark) sides = [.. sides.Select(Half)];
        var both = new float[sides[0].Length * sides.Length];
        for (int side = 0; side < sides.Length; side++)
            for (int i = 0; i < sides[side].Length; i++) both[i * sides.Length + side] = sides[side][i];
        return new(both, sides.Length, isDark ? Rate / 2 : Rate) { Name = name, Streams = streams };
    }

    /// <summary>A loop at half the rate, for what has no treble to lose.</summary>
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

    /// <summary>Drops the silence after a sound. One that still rings when its time is up fades over its last quarter.</summary>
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
