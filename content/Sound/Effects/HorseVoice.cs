namespace Content.Sounds;

/// <summary>The voice of a horse: the vocal folds vibrate, and the long head shapes their sound.</summary>
static class HorseVoice
{
    /// <summary>
    /// A whinny. It consists of two simultaneous sounds: the vocal folds at a few hundred hertz, and a whistle above one kilohertz that
    /// rises and then falls. Towards the end the breath trembles.
    /// </summary>
    /// <param name="size">1 for an adult horse, less for a foal.</param>
    public static float[] Whinny(double seconds, double size, Dice dice)
    {
        double high = dice.Between(0.94, 1.06) / size, s = seconds, leap = dice.Between(0.09, 0.14) * s,
            fall = dice.Between(0.48, 0.62) * s;
        Glide folds = new(0, 250 * high, leap, 330 * high, leap + 0.015, 455 * high, fall, 390 * high, 0.85 * s, 210 * high, s, 135 * high);
        Glide whistle = new(0, 950 * high, leap + 0.02, 1750 * high, 0.3 * s, 1950 * high, fall, 1560 * high, 0.85 * s, 1050 * high, s,
            800 * high);
        Glide strength = new(0, 0, 0.03 * s, 0.5, 0.2 * s, 1, fall, 0.9, 0.85 * s, 0.45, s, 0);
        Glide shaking = new(0, 0.05, 0.16 * s, 0.15, fall * 0.8, 0.6, 0.7 * s, 0.95, s, 0.95),
            whistling = new(0, 0, leap, 0.35, 0.3 * s, 0.75, 0.7 * s, 0.4, s, 0);
        return Voice(s, dice, new Tract(0.47 * size, 0.2, 12), (t, wobble) =>
        {
            double turn = (12.5 * t - 2.2 * t * t / s) / Math.Sqrt(size), shake = Math.Pow(0.5 + 0.5 * Math.Sin(2 * Math.PI * turn), 1.3);
            double beat = 1 - shaking.At(t) * shake, bend = 1 + 0.17 * shaking.At(t) * (0.45 - shake) + 0.02 * wobble;
            return new(folds.At(t) * bend, whistle.At(t) * bend, whistling.At(t), strength.At(t) * beat, 0.16, 0.35);
        });
    }

    /// <summary>A nicker, the quiet greeting with closed lips: about twelve soft pulses per second with a slightly falling pitch.</summary>
    public static float[] Nicker(double seconds, double size, Dice dice)
    {
        double s = seconds, rate = dice.Between(11, 13.5), low = dice.Between(0.93, 1.07) / size;
        Glide folds = new(0, 105 * low, 0.35 * s, 135 * low, s, 88 * low),
            strength = new(0, 0, 0.12 * s, 0.7, 0.45 * s, 1, 0.8 * s, 0.6, s, 0);
        return Voice(s, dice, new Tract(0.66 * size, 0.36), (t, wobble) =>
        {
            double part = t * rate % 1, pulse = Math.Pow(Math.Sin(Math.PI * Math.Pow(part, 0.6)), 1.6);
            return new(folds.At(t) * (1.08 - 0.16 * part + 0.02 * wobble), 0, 0, strength.At(t) * (0.1 + 0.9 * pulse), 0.3, 0.15);
        });
    }

    /// <param name="Rough">How much weaker every second vibration of the vocal folds is, which makes a voice hoarse.</param>
    readonly record struct Moment(double Folds, double Whistle, double Whistling, double Strength, double Air, double Rough);

    static float[] Voice(double seconds, Dice dice, Tract tract, Func<double, double, Moment> at)
    {
        var noise = new Hiss(dice);
        Oscillator folds = new(), lame = new(), whistle = new();
        Filter larynx = new(2400), head = new(140);
        double wobble = 0;
        return Tape.Make(seconds + 0.05, t =>
        {
            wobble += 0.004 * (noise.White() * 12 - wobble);
            var now = at(t, wobble);
            double half = lame.Run(now.Folds / 2).Sine > 0 ? 1 : 1 - now.Rough * Math.Abs(wobble);
            double buzz = folds.Run(now.Folds).Saw * half, air = noise.White() * now.Air * (1.3 - buzz);
            double sing = whistle.Run(Math.Max(now.Whistle, 1)).Harmonics([1, 0.22, 0.08]) * now.Whistling;
            return head.High(tract.Step(larynx.Low(buzz) * (1 + 0.3 * wobble) + air) + 0.55 * sing) * now.Strength;
        });
    }

    /// <summary>A breath through wide nostrils, without voice.</summary>
    public static float[] Breath(double seconds, double effort, Dice dice)
    {
        var noise = new Hiss(dice);
        var tract = new Tract(0.3, 0.35 - 0.15 * effort, 8);
        var strength = new Glide(0, 0, 0.22 * seconds, 1, 0.45 * seconds, 0.7, seconds, 0);
        Filter soften = new(1400 + 2200 * effort, 0.6), rim = new(3600 + 1500 * effort, 0.5);
        return Tape.Make(seconds, t =>
        {
            double air = noise.Pink();
            return (soften.Low(tract.Step(air)) + 0.1 * rim.Band(air)) * strength.At(t);
        });
    }

    /// <summary>Two breaths from very near, and the lips touching cloth.</summary>
    public static float[] OnSleeve(Dice dice)
    {
        var sound = new float[Tape.Samples(1.5)];
        sound.Lay(0, Breath(0.55, 0.35, dice));
        sound.Lay(0.62, Breath(0.8, 0.25, dice), 0.8);
        sound.Lay(0.5, Snort(0.28, dice), 0.12);
        return sound;
    }

    /// <summary>A contented snort in which the nostrils flutter, first fast and then slower.</summary>
    public static float[] Snort(double seconds, Dice dice)
    {
        var noise = new Hiss(dice);
        var tract = new Tract(0.24, 0.16, 10);
        var strength = new Glide(0, 0, 0.025, 1, 0.3 * seconds, 0.8, seconds, 0);
        double flap = 0, fast = dice.Between(27, 32);
        return Tape.Make(seconds, t =>
        {
            flap += (fast - 0.5 * fast * t / seconds + 2 * noise.White()) / Tape.Rate;
            double open = Math.Pow(0.5 + 0.5 * Math.Cos(2 * Math.PI * flap), 2.2), steady = Glide.Decay(t, 0.25);
            return tract.Step(noise.White() + 0.6 * noise.Pink()) * strength.At(t) * (steady + (1 - steady) * (0.06 + 0.94 * open));
        });
    }
}
