namespace Content.Sounds;

/// <summary>Sounds of saddle and bridle, and of jumping.</summary>
static class Tack
{
    /// <summary>
    /// Creaking leather: irregular friction, about eighty times per second, coloured by the resonances of the leather's panels.
    /// </summary>
    public static float[] Creak(double seconds, Dice dice)
    {
        double size = dice.Between(0.85, 1.2), wait = 0;
        var panel = new Body(new(330 * size, 0.035, 0.5), new(720 * size, 0.028, 0.8), new(1260 * size, 0.022, 0.8),
            new(2150 * size, 0.014, 0.5), new(3300 * size, 0.01, 0.25));
        double from = dice.Between(42, 60), to = dice.Between(85, 125);
        Glide slips = new(0, from, 0.6 * seconds, to, seconds, from * 0.8),
            strength = new(0, 0, 0.3 * seconds, 1, 0.7 * seconds, 0.8, seconds, 0);
        return Tape.Make(seconds + 0.05, t =>
        {
            double slip = 0;
            wait -= 1.0 / Tape.Rate;
            if (wait <= 0 && t < seconds)
            {
                wait = Math.Max(0.3, 1 + 0.3 * dice.Bell()) / slips.At(t);
                slip = strength.At(t) * dice.Between(0.5, 1);
            }
            return panel.Step(slip);
        });
    }

    /// <summary>Rings and buckles that touch a few times with high, short tones.</summary>
    public static float[] Jingle(double force, Dice dice)
    {
        var sound = new float[Tape.Samples(0.7)];
        for (double t = 0.005; t < 0.12 + 0.16 * force; t += dice.Between(0.018, 0.07))
        {
            double hz = dice.Between(2500, 4100);
            var touch = Struck.Ring(0.35, 0.00012, force, dice, new(hz, 0.24, 1), new(hz * 1.013, 0.2, 0.6), new(hz * 2.09, 0.13, 0.5),
                new(hz * 3.27, 0.08, 0.22));
            sound.Lay(t, touch, dice.Between(0.3, 1) * (1 - t * 2));
        }
        return sound;
    }

    /// <summary>A take-off for a jump: breath, saddle and wind. The sounds of the hooves are added depending on the ground.</summary>
    public static float[] Leap(Dice dice)
    {
        var sound = new float[Tape.Samples(0.9)];
        sound.Lay(0.06, HorseVoice.Breath(0.35, 1, dice), 0.8);
        sound.Lay(0.10, Creak(0.22, dice), 0.5);
        sound.Lay(0.12, Gust(0.6, dice), 0.5);
        return sound;
    }

    /// <summary>Saddle and bit after the landing.</summary>
    public static float[] Settle(Dice dice)
    {
        var sound = new float[Tape.Samples(0.9)];
        sound.Lay(0.03, HorseVoice.Breath(0.3, 1, dice), 0.7);
        sound.Lay(0.07, Creak(0.25, dice), 0.6);
        sound.Lay(0.05, Jingle(0.6, dice), 0.25);
        return sound;
    }

    static float[] Gust(double seconds, Dice dice)
    {
        var noise = new Hiss(dice);
        var air = new Filter(500);
        Glide pitch = new(0, 350, 0.4 * seconds, 900, seconds, 300), strength = new(0, 0, 0.4 * seconds, 1, seconds, 0);
        return Tape.Make(seconds, t => air.Tune(pitch.At(t), 1.1).Band(noise.Pink()) * strength.At(t));
    }
}
