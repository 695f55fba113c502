namespace Content.Sounds;

/// <summary>Sounds of speed: wind, braking and breathing.</summary>
static class Going
{
    /// <summary>The wind in the rider's ears, which flutters because of hair and hat.</summary>
    public static float[] Rush(double seconds, Dice dice)
    {
        const double overlap = 2;
        var noise = new Hiss(dice);
        Filter body = new(420, 0.6), edge = new(1300, 0.7);
        double start = dice.Between(0, 6), flutter = 0;
        return Tape.Loop(Tape.Make(seconds + overlap, t =>
        {
            flutter += 0.0012 * (noise.White() * 14 - flutter);
            double gust = 0.8 + 0.13 * Math.Sin(0.9 * t + start) + 0.07 * Math.Sin(2.3 * t) + 0.25 * flutter;
            body.Tune(330 + 240 * gust, 0.6);
            return body.Band(noise.Pink()) * gust + edge.Band(noise.Pink()) * 0.35 * gust * gust;
        }), overlap);
    }

    /// <summary>Four braking hooves that slide over the ground and catch on it repeatedly.</summary>
    public static float[] Slide(Hooves.Ground ground, Dice dice)
    {
        const double seconds = 2.2, overlap = 0.4;
        var noise = new Hiss(dice);
        Filter loose = new(ground.Loose.Hz * 0.8, 0.6), soil = new(430, 0.7);
        double rough = 0;
        var sound = Tape.Make(seconds + overlap, t =>
        {
            rough += 0.003 * (noise.White() * 10 - rough);
            double drag = Math.Clamp(0.75 + rough, 0.2, 1.3);
            return loose.Band(noise.White()) * (0.35 + ground.Loose.Hiss) * drag + soil.Band(noise.Pink()) * (0.5 + ground.Thud) * drag;
        });
        for (double t = 0.03; t < seconds + overlap - 0.1; t += dice.Between(0.07, 0.19))
            sound.Lay(t, Hooves.Strike(ground, dice.Between(0.2, 0.5), dice), 0.35);
        return Tape.Loop(sound, overlap);
    }

    /// <summary>Water splashing in front of four braking hooves.</summary>
    public static float[] SlideInWater(Dice dice)
    {
        const double seconds = 2.2, overlap = 0.5;
        var sound = new float[Tape.Samples(seconds + overlap)];
        for (double t = 0; t < seconds + overlap - 0.2; t += dice.Between(0.1, 0.22)) sound.Lay(t,
            Water.Splash(0.7, dice.Between(0.4, 0.8), dice), dice.Between(0.5, 1));
        return Tape.Loop(sound, overlap);
    }

    /// <summary>A herd running in the distance, mostly in low frequencies.</summary>
    public static float[] Herd(Dice dice)
    {
        const double seconds = 9;
        var sound = new float[Tape.Samples(seconds)];
        double[] falls = [0, 0.13, 0.33, 0.47];
        for (int horse = 0; horse < 7; horse++)
        {
            // Each horse makes a whole number of strides within the loop, so that its rhythm continues at the seam.
            int strides = 18 + (int)dice.Between(0, 4);
            double stride = seconds / strides, start = dice.Between(0, stride), near = dice.Between(0.4, 1);
            for (int i = 0; i < strides; i++)
                foreach (double fall in falls)
                    sound.Lay(start + (i + fall / 0.6) * stride + 0.008 * dice.Bell(),
                        Hooves.Strike(Hooves.Grounds["dirt"], dice.Between(0.7, 1), dice), near, round: true);
        }
        Filter ground = new(170, 0.6), hill = new(1000, 0.6), again = new(1800);
        double Muffled(float sample) => again.Low(hill.Low(ground.High(sample) + 0.35 * sample));
        foreach (float sample in sound.AsSpan()[^2400..]) Muffled(sample);
        for (int i = 0; i < sound.Length; i++) sound[i] = (float)Muffled(sound[i]);
        return sound;
    }

    /// <summary>Three deep breaths of an exhausted horse.</summary>
    public static float[] OutOfBreath(Dice dice)
    {
        var sound = new float[Tape.Samples(2.9)];
        for (int i = 0; i < 3; i++)
        {
            sound.Lay(0.02 + i * 0.92, HorseVoice.Breath(0.42, 0.75, dice), 0.8 - 0.12 * i);
            sound.Lay(0.45 + i * 0.92, HorseVoice.Breath(0.5, 1, dice), 1 - 0.15 * i);
        }
        return sound;
    }

    /// <summary>A sharp turn: the saddle creaks and the hind hooves dig into the ground.</summary>
    public static float[] Turn(Dice dice)
    {
        var sound = new float[Tape.Samples(0.9)];
        var noise = new Hiss(dice);
        var grass = new Filter(1700, 0.6);
        Glide strength = new(0, 0, 0.08, 1, 0.25, 0.5, 0.6, 0);
        sound.Lay(0.01, Tape.Make(0.6, t => grass.Band(noise.White()) * strength.At(t)), 0.5);
        sound.Lay(0.03, Tack.Creak(0.4, dice), 0.9);
        foreach (double at in new[] { 0.02, 0.14, 0.31 }) sound.Lay(at + dice.Between(0, 0.02),
            Hooves.Strike(Hooves.Grounds["grass"], 0.7, dice), 0.6);
        return sound;
    }

    /// <summary>A refusal: both forefeet stop on the ground, followed by a snort.</summary>
    public static float[] Refusal(Dice dice)
    {
        var sound = new float[Tape.Samples(1.2)];
        sound.Lay(0, Hooves.Strike(Hooves.Grounds["dirt"], 1, dice));
        sound.Lay(dice.Between(0.07, 0.1), Hooves.Strike(Hooves.Grounds["dirt"], 0.9, dice));
        sound.Lay(0.2, HorseVoice.Snort(0.75, dice), 0.8);
        sound.Lay(0.05, Tack.Jingle(0.6, dice), 0.2);
        return sound;
    }
}
