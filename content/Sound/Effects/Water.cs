namespace Content.Sounds;

/// <summary>
/// Water sounds, which are created by air bubbles: the frequency of a bubble is three metres per second divided by its radius, and rises
/// slightly as it approaches the surface. A river consists of many bubbles and soft noise.
/// </summary>
static class Water
{
    public static float[] Bubble(double radius, double rise, Dice dice)
    {
        double hz = 3 / radius, fading = 0.13 / radius + 0.0072 * Math.Pow(radius, -1.5);
        double length = Math.Min(6 / fading, 0.25), phase = dice.Next();
        var tone = new Oscillator(phase);
        return Tape.Make(length, t => tone.Run(hz * (1 + rise * fading * t)).Sine * Math.Exp(-fading * t) * Math.Min(1, t / 0.0006));
    }

    static double Radius(double smallest, double largest, Dice dice) => smallest * Math.Pow(largest / smallest, Math.Pow(dice.Next(), 1.6));

    public static float[] Splash(double seconds, double size, Dice dice)
    {
        var noise = new Hiss(dice);
        Filter slap = new(900, 0.5), spray = new(3400, 0.6);
        var sound = Tape.Make(seconds, t =>
            slap.Band(noise.White()) * 1.5 * Math.Min(1, t / 0.003) * Glide.Decay(t, 0.18 * size + 0.05)
            + spray.Band(noise.White()) * 0.55 * size * Math.Min(1, t / 0.03) * Glide.Decay(t, 0.7 * size));
        for (int i = 0; i < 40 + 110 * size; i++)
        {
            double at = 0.01 + dice.Wait(7 / seconds), radius = Radius(0.0009, 0.005 + 0.007 * size, dice);
            if (at > seconds * 0.9) continue;
            double strength = dice.Between(0.02, 0.2) * Math.Pow(radius / 0.004, 0.3) * Math.Pow(1 - at / seconds, 1.5);
            sound.Lay(at, Bubble(radius, dice.Next() < 0.3 ? dice.Between(0.03, 0.15) : 0, dice), strength);
        }
        return sound;
    }

    /// <param name="flow">From 0 for a brook to 1 for a fast river.</param>
    public static float[] River(double seconds, double flow, Dice dice)
    {
        const double overlap = 1.5;
        var noise = new Hiss(dice);
        Filter deep = new(420, 0.5), bright = new(1500, 0.5);
        double swell = dice.Between(0, 6);
        var sound = Tape.Make(seconds + overlap, t =>
        {
            double surge = 1 + 0.18 * Math.Sin(t * 1.1 + swell) + 0.12 * Math.Sin(t * 2.7);
            return (deep.Band(noise.Pink()) * 0.5 + bright.Band(noise.White()) * 0.12) * (0.25 + flow) * surge;
        });
        for (double t = 0; t < seconds + overlap - 0.3; t += dice.Wait(170 + 130 * flow))
        {
            double radius = Radius(0.0011, 0.0065, dice);
            sound.Lay(t, Bubble(radius, dice.Next() < 0.3 ? dice.Between(0.02, 0.15) : 0, dice),
                0.16 * Math.Pow(dice.Next(), 3) * Math.Sqrt(radius / 0.003));
        }
        return Tape.Loop(sound, overlap);
    }
}
