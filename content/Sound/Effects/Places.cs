namespace Content.Sounds;

/// <summary>Sounds of the named places in the valley.</summary>
static class Places
{
    /// <summary>The crooked bell. As with real bells, its third is minor, and its main note results from its overtones.</summary>
    public static float[] Bell(Dice dice)
    {
        double hz = 392 * dice.Between(0.997, 1.003), force = dice.Between(0.8, 1);
        return Struck.Ring(7, 0.0009, force, dice, new(hz / 2, 9, 0.5), new(hz, 6, 0.8), new(hz * 1.003, 5, 0.4), new(hz * 1.19, 4.2, 0.7),
            new(hz * 1.5, 2.6, 0.35), new(hz * 2, 3.2, 0.8), new(hz * 2.51, 1.5, 0.3), new(hz * 3.01, 1.1, 0.3), new(hz * 4.1, 0.6, 0.2));
    }

    /// <summary>A creaking hinge: friction of the iron, with the wooden gate as a resonator.</summary>
    public static float[] Hinge(Dice dice)
    {
        double seconds = dice.Between(0.9, 1.5), turn = 0, low = dice.Between(105, 150);
        var noise = new Hiss(dice);
        var gate = new Body(new(410, 0.03, 0.8), new(730, 0.03, 1), new(1180, 0.025, 1), new(1760, 0.02, 0.7), new(2500, 0.015, 0.3));
        Glide pitch = new(0, low, 0.35 * seconds, low * 1.8, 0.6 * seconds, low * 1.45, seconds, low * 2.1);
        Glide strength = new(0, 0, 0.1 * seconds, 0.8, 0.4 * seconds, 0.5, 0.7 * seconds, 1, seconds, 0);
        return Tape.Make(seconds + 0.05, t =>
        {
            turn += pitch.At(t) * (1 + 0.25 * noise.White()) / Tape.Rate;
            double slip = turn >= 1 ? strength.At(t) * dice.Between(0.5, 1) : 0;
            if (turn >= 1) turn -= 1;
            return gate.Step(slip);
        });
    }

    /// <summary>A horse chewing hay: each bite is a number of small clicks behind closed lips.</summary>
    public static float[] Chewing(Dice dice)
    {
        var sound = new float[Tape.Samples(4.2)];
        var cheek = new Filter(1500, 0.6);
        for (double bite = 0.05; bite < 3.6; bite += dice.Between(0.62, 0.78))
            for (int i = 0; i < 34; i++)
            {
                double at = bite + 0.12 + 0.07 * dice.Bell(), hz = dice.Between(500, 2100);
                if (at > 0) sound.Lay(at, Struck.Ring(0.03, 0.0005, dice.Between(0.2, 1), dice, new(hz, 0.012, 1),
                    new(hz * 1.7, 0.007, 0.5)));
            }
        for (int i = 0; i < sound.Length; i++) sound[i] = (float)cheek.Low(sound[i]);
        return sound;
    }

    /// <summary>A small wave at the shore.</summary>
    public static float[] Lap(Dice dice)
    {
        double seconds = dice.Between(1.5, 2.3);
        var noise = new Hiss(dice);
        var wash = new Filter(700, 0.6);
        Glide pitch = new(0, 380, 0.35 * seconds, 1500, seconds, 650),
            strength = new(0, 0, 0.3 * seconds, 1, 0.5 * seconds, 0.5, seconds, 0);
        var sound = Tape.Make(seconds, t => wash.Tune(pitch.At(t), 0.6).Band(noise.Pink()) * strength.At(t));
        for (int i = 0; i < 14; i++)
            sound.Lay(dice.Between(0.2, 0.6) * seconds, Water.Bubble(dice.Between(0.002, 0.007), 0.05, dice), dice.Between(0.03, 0.18));
        return sound;
    }

    /// <summary>A frog: a tone of about one kilohertz, interrupted forty times per second.</summary>
    public static float[] Frog(Dice dice)
    {
        double hz = dice.Between(820, 1250), rate = dice.Between(34, 46);
        int croaks = (int)dice.Between(2, 6);
        var sound = new float[Tape.Samples(0.35 * croaks + 0.2)];
        for (int i = 0; i < croaks; i++)
        {
            var tone = new Oscillator();
            double length = dice.Between(0.16, 0.22);
            sound.Lay(0.01 + i * 0.34 + dice.Between(0, 0.03), Tape.Make(length, t =>
                tone.Run(hz * (1 + 0.35 * t)).Harmonics([1, 0.5, 0.25])
                * Math.Pow(0.5 + 0.5 * Math.Sin(2 * Math.PI * rate * t), 1.5) * Math.Sin(Math.PI * t / length)), dice.Between(0.7, 1));
        }
        return sound;
    }

    public static float[] Duck(Dice dice)
    {
        int quacks = (int)dice.Between(2, 6);
        var sound = new float[Tape.Samples(0.3 * quacks + 0.2)];
        double low = dice.Between(215, 265);
        for (int i = 0; i < quacks; i++)
        {
            var folds = new Oscillator();
            var bill = new Tract(0.085, 0.3, 4);
            double length = 0.2 - 0.012 * i;
            Glide pitch = new(0, low * 0.9, 0.2 * length, low * 1.15, length, low * 0.8);
            sound.Lay(0.01 + i * 0.27, Tape.Make(length, t => bill.Step(folds.Run(pitch.At(t))
                .Saw) * Math.Pow(Math.Sin(Math.PI * t / length), 0.6)), 1 - 0.13 * i);
        }
        return sound;
    }

    /// <summary>A single breaking twig.</summary>
    public static float[] Twig(Dice dice)
    {
        var sound = new float[Tape.Samples(0.5)];
        double hz = dice.Between(900, 1500);
        sound.Lay(0.002, Struck.Ring(0.2, 0.0002, 1, dice, new(hz, 0.03, 1), new(hz * 1.6, 0.02, 0.8), new(hz * 2.7, 0.012, 0.5)));
        for (int i = 0; i < 5; i++) sound.Lay(dice.Between(0.02, 0.16),
            Struck.Ring(0.05, 0.0002, dice.Between(0.1, 0.35), dice, new Mode(hz * dice.Between(1, 2.4), 0.012, 1)));
        return sound;
    }

    /// <summary>Small stones that roll down.</summary>
    public static float[] Stones(Dice dice)
    {
        var sound = new float[Tape.Samples(2.6)];
        double at = 0.01, force = 1;
        for (double wait = 0.24; force > 0.05 && at < 2.4; at += wait * dice.Between(0.6, 1.3), wait *= 0.9, force *= 0.84)
        {
            double hz = dice.Between(900, 2600);
            sound.Lay(at, Struck.Ring(0.12, 0.0003, force, dice, new(hz, 0.035, 1), new(hz * 1.58, 0.03, 0.7), new(hz * 2.4, 0.018, 0.5)));
        }
        return sound;
    }

    /// <summary>The constant note of a carved stone, like that of air blown over a bottle.</summary>
    public static float[] Hum(double pitch, Dice dice)
    {
        const double seconds = 11, overlap = 2;
        var noise = new Hiss(dice);
        double hz = Note.Hz(pitch), start = dice.Between(0, 6);
        Oscillator one = new(), two = new();
        var neck = new Filter(hz, 18);
        return Tape.Loop(Tape.Make(seconds + overlap, t =>
        {
            double swell = 0.72 + 0.28 * Math.Sin(2 * Math.PI * t / 5.5 + start);
            return swell * (one.Run(hz).Harmonics([1, 0.75, 0.5, 0.25, 0.1]) + 0.6 * two.Run(hz * 1.0031)
                .Harmonics([1, 0.7, 0.4, 0.15]) + 2.2 * neck.Band(noise.White()));
        }), overlap);
    }

    /// <summary>Cups behind an open window.</summary>
    public static float[] Cups(Dice dice)
    {
        var sound = new float[Tape.Samples(1.4)];
        int touches = (int)dice.Between(2, 5);
        for (int i = 0; i < touches; i++)
        {
            double hz = dice.Between(1900, 2900);
            sound.Lay(0.01 + i * dice.Between(0.1, 0.28), Struck.Ring(0.5, 0.0003, dice.Between(0.3, 0.9), dice, new(hz, 0.2, 1),
                new(hz * 1.49, 0.12, 0.6), new(hz * 2.63, 0.06, 0.4), new(640, 0.03, 0.5)));
        }
        return sound;
    }

    /// <summary>Makes a sound distant: without high frequencies and with an echo.</summary>
    public static float[] FromAfar(float[] sound, double seconds)
    {
        var valley = new Reverb(size: 1.9, seconds, treble: 0.45, distance: 0.09);
        var air = new Filter(1900, 0.6);
        var far = new float[sound.Length + Tape.Samples(seconds * 0.8)];
        for (int i = 0; i < sound.Length; i++) far[i] = (float)air.Low(sound[i]);
        var dry = (float[])far.Clone();
        valley.Add(dry, far, new float[far.Length], 1.1f);
        far.Lay(0.62, dry, 0.35);
        return far;
    }
}
