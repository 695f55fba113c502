namespace Content.Sounds;

/// <summary>Struck instruments: kalimba, chimes, drums and wood.</summary>
static class Struck
{
    /// <summary>A kalimba: the tone of the tine, two short inharmonic overtones, and the sounds of thumb and wooden box.</summary>
    public static float[] Kalimba(double hz, double force, Dice dice)
    {
        double ring = 2.6 * Math.Pow(440 / hz, 0.6);
        return Ring(ring * 0.9, 0.0011 - 0.0007 * force, force, dice,
            new(hz, ring, 1), new(hz * 1.002, ring * 0.6, 0.3), new(hz * 2.01, ring * 0.25, 0.08),
            new(hz * 5.42, 0.22, 0.30 * force), new(hz * 13.1, 0.07, 0.16 * force), new(212, 0.12, 0.5), new(347, 0.09, 0.3));
    }

    /// <summary>A soft bell whose overtones are tuned like a chord, so that it fits every harmony.</summary>
    public static float[] Chime(double hz, double force, Dice dice, double ring = 2.4) =>
        Ring(ring, 0.0006, force, dice,
            new(hz, ring, 0.8), new(hz * 1.0015, ring * 0.8, 0.4), new(hz * 2, ring * 0.6, 0.4), new(hz * 3, ring * 0.35, 0.22),
            new(hz * 4.02, ring * 0.22, 0.12), new(hz * 5.43, ring * 0.12, 0.10), new(hz * 8.2, ring * 0.05, 0.06));

    /// <summary>A frame drum. Struck in the middle, it has a low tone with a falling pitch; at the rim, a higher one.</summary>
    public static float[] Drum(double force, bool rim, Dice dice)
    {
        var noise = new Hiss(dice);
        var hand = new Filter(rim ? 2400 : 900, 0.8);
        var tone = new Oscillator();
        var skin = rim
            ? new Body(new(196, 0.10, 0.5), new(318, 0.13, 0.9), new(431, 0.10, 0.7), new(562, 0.08, 0.5), new(744, 0.06, 0.4))
            : new Body(new(148, 0.12, 0.4), new(205, 0.08, 0.25));
        return Tape.Make(rim ? 0.3 : 0.6, t => force * (
            (rim ? 0 : tone.Run(78 + 22 * force * Glide.Decay(t, 0.12)).Sine * Glide.Decay(t, 0.5) * Math.Min(1, t / 0.003))
            + skin.Step(Body.Knock(t, rim ? 0.0016 : 0.003)) * (rim ? 0.5 : 1.6)
            + hand.Band(noise.White()) * Glide.Decay(t, 0.03) * (rim ? 0.5 : 0.3)));
    }

    /// <summary>A shaker: the seeds land together at the end of the movement.</summary>
    public static float[] Shaker(double force, Dice dice)
    {
        var noise = new Hiss(dice);
        var gourd = new Filter(dice.Between(5200, 5800), 1.6);
        Glide flight = new(0, 0, 0.028, 0.25, 0.045, 0.05, 0.052, 1, 0.07, 0.3, 0.13, 0);
        return Tape.Make(flight.Length, t => gourd.Band(noise.White()) * force * flight.At(t));
    }

    public static float[] Ring(double seconds, double contact, double force, Dice dice, params ReadOnlySpan<Mode> modes)
    {
        var body = new Body(modes);
        double nudge = dice.Between(0.94, 1.06);
        var sound = new float[Tape.Samples(seconds)];
        for (int i = 0; i < sound.Length; i++)
            sound[i] = (float)(body.Step(Body.Knock(i / (double)Tape.Rate, contact)) * force * nudge);
        return sound;
    }
}
