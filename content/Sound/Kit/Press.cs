namespace Content.Sounds;

/// <summary>A limiter that reduces short peaks of a loop and leaves the rest unchanged.</summary>
static class Press
{
    /// <summary>The limit is 6 dB, as a larger reduction would be audible.</summary>
    const float Least = 0.5f;
    /// <summary>The number of samples that share a gain: those of a millisecond.</summary>
    const int Step = 48;
    /// <summary>How much the gain recovers with each step: completely within 60 ms.</summary>
    const float RecoveryPerStep = Least / 60;

    public static void Peaks(float[][] sides, double ceiling)
    {
        int length = sides[0].Length, steps = length / Step;
        var gains = new float[steps];
        for (int i = 0; i < steps; i++)
        {
            int from = i * Step, to = i == steps - 1 ? length : from + Step;
            float peak = sides.Max(side => side.AsSpan(from, to - from).ToArray().Max(MathF.Abs));
            gains[i] = Math.Clamp((float)ceiling / (peak + 1e-9f), Least, 1);
        }
        // The gain is interpolated between steps, so the steps next to a peak need the same gain. Calculated twice, because a loop has
        // no first step.
        float[] near = [.. gains.Select((gain, i) => Math.Min(gain, Math.Min(gains[(i + 1) % steps], gains[(i + steps - 1) % steps])))];
        for (int i = 1; i < 2 * steps; i++) near[i % steps] = Math.Min(near[i % steps], near[(i - 1) % steps] + RecoveryPerStep);
        for (int i = 0; i < length; i++)
        {
            int step = Math.Min(i / Step, steps - 1);
            float gain = float.Lerp(near[step], near[(step + 1) % steps], Math.Min((i - step * Step) / (float)Step, 1));
            foreach (var side in sides) side[i] *= gain;
        }
    }
}
