namespace Content.Sounds;

/// <summary>
/// A guitar string, simulated by a delay line with the length of one period that loses some high frequencies in each pass.
/// </summary>
static class PluckedString
{
    /// <summary>
    /// Adds the resonances of a guitar's body to the strings of a loop. The last half second is played first, as its sound continues when
    /// the loop starts again.
    /// </summary>
    public static float[] OnGuitar(float[] strings)
    {
        var body = new Body(Mode.Lift(101, 0.26, 0.8), Mode.Lift(192, 0.20, 1), Mode.Lift(231, 0.16, 0.5), Mode.Lift(284, 0.14, 0.5),
            Mode.Lift(390, 0.11, 0.7), Mode.Lift(498, 0.09, 0.7), Mode.Lift(630, 0.08, 0.7), Mode.Lift(820, 0.07, 0.8),
                Mode.Lift(1120, 0.05, 0.9), Mode.Lift(1650, 0.04, 0.9));
        var top = new Filter(8000);
        var guitar = new float[strings.Length];
        float before = 0;
        for (int i = -Tape.Rate / 2; i < strings.Length; i++)
        {
            float now = strings[i < 0 ? i + strings.Length : i];
            double sound = body.Step(now) + top.Low(6 * (now - 0.97 * before));
            before = now;
            if (i >= 0) guitar[i] = (float)sound;
        }
        return guitar;
    }

    /// <param name="muted">1 if a hand lies on the strings.</param>
    public static float[] Play(double hz, double seconds, double force, Dice dice, double muted = 0)
    {
        double ring = 5.5 * Math.Pow(110 / hz, 0.45) * Math.Pow(0.05, muted);
        var sound = new float[Tape.Samples(seconds + 0.12)];
        // A string vibrates in two planes with slightly different frequencies, which makes the tone livelier.
        Vibrate(sound, hz, seconds, ring, force, dice, muted, 1);
        Vibrate(sound, hz * 1.0006, seconds, ring * 1.7, force, dice, muted, 0.35);
        return sound;
    }

    static void Vibrate(float[] sound, double hz, double seconds, double ring, double force, Dice dice, double muted, double gain)
    {
        double period = Tape.Rate / hz;
        // Makes the loss per second independent of the pitch; otherwise it would depend on the number of passes.
        double loss = (22 + 260 * muted) / hz;
        double damping = (2 * loss + 1 - Math.Sqrt(4 * loss + 1)) / (2 * loss);
        double turn = 2 * Math.PI / period;
        double filterDelay = Math.Atan2(damping * Math.Sin(turn), 1 - damping * Math.Cos(turn)) / turn;
        int length = (int)(period - filterDelay - 0.3);
        double rest = period - filterDelay - length, tune = (1 - rest) / (1 + rest);

        var line = Pluck(length, dice.Between(0.16, 0.24), 0.00004 + 0.00012 * (1 - force), dice);
        double held = Glide.Decay(period / Tape.Rate, ring), let = Glide.Decay(period / Tape.Rate, 0.11);
        double soft = 0, lastIn = 0, lastOut = 0;
        int letGo = Tape.Samples(seconds);
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            double kink = line[at];
            soft = (1 - damping) * kink + damping * soft;
            double end = soft * (i < letGo ? held : let);
            lastOut = tune * (end - lastOut) + lastIn;
            lastIn = end;
            line[at] = lastOut;
            if (++at == length) at = 0;
            sound[i] += (float)(kink * force * gain * Math.Min(1, i / 40.0));
        }
    }

    /// <summary>
    /// Returns the initial shape of the string: a pulse whose length depends on the place where it is plucked, with edges as soft as the
    /// finger.
    /// </summary>
    static double[] Pluck(int length, double place, double softness, Dice dice)
    {
        var line = new double[length];
        double edge = softness * Tape.Rate, end = place * length;
        for (int i = 0; i < length; i++)
        {
            double rise = 1 / (1 + Math.Exp(-(i - 2 * edge) / edge * 2)), fall = 1 / (1 + Math.Exp(-(i - 2 * edge - end) / edge * 2));
            line[i] = rise - fall + 0.02 * dice.Bell() * (i < end ? 1 : 0);
        }
        double mean = line.Average();
        for (int i = 0; i < length; i++) line[i] -= mean;
        return line;
    }
}
