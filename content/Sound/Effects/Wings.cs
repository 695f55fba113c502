namespace Content.Sounds;

/// <summary>Birds taking off: each wing beat moves air and rustles some feathers.</summary>
static class Wings
{
    /// <param name="beats">Wing beats per second.</param>
    /// <param name="hz">The main frequency of the noise; lower for wide wings.</param>
    public static float[] TakeOff(int birds, double beats, double hz, Dice dice)
    {
        const double seconds = 2.4;
        var sound = new float[Tape.Samples(seconds)];
        for (int bird = 0; bird < birds; bird++)
        {
            double at = 0.02 + dice.Between(0, 0.09 * birds), pace = beats * dice.Between(0.9, 1.15), near = dice.Between(0.6, 1);
            // The first beats are the strongest; then the bird flies away.
            for (double since = 0; at < seconds - 0.5 / beats; at += dice.Between(0.94, 1.06) / pace, since += 1 / pace)
                sound.Lay(at, Stroke(Math.Min(0.85 / pace, 0.34), hz * dice.Between(0.9, 1.1), dice), near * Math.Exp(-since * 1.5));
        }
        return sound;
    }

    static float[] Stroke(double seconds, double hz, Dice dice)
    {
        var noise = new Hiss(dice);
        Filter rush = new(hz, 0.8), feathers = new(hz * 4, 0.7);
        return Tape.Make(seconds, t =>
        {
            double share = t / seconds, push = Math.Pow(Math.Sin(Math.PI * Math.Pow(share, 0.6)), 2);
            rush.Tune(hz * (1.3 - 0.6 * share), 0.8);
            return rush.Band(noise.Pink()) * push + feathers.Band(noise.White()) * push * push * 0.14;
        });
    }
}
