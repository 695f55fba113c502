namespace Content.Sounds;

/// <summary>
/// Bowed string instruments. The bow pulls the string and lets it slip once per period, which results in a sawtooth wave.
/// </summary>
static class Bow
{
    /// <summary>The resonances of a violin's body; a larger one is lower.</summary>
    static Body Box(double size) => new(Mode.Lift(277 / size, 0.09, 1), Mode.Lift(452 / size, 0.07, 1.1), Mode.Lift(548 / size, 0.06, 1),
        Mode.Lift(860 / size, 0.04, 0.7), Mode.Lift(1240 / size, 0.03, 0.7), Mode.Lift(1900 / size, 0.02, 1),
        Mode.Lift(2500 / size, 0.016, 1.5), Mode.Lift(3200 / size, 0.012, 0.9));

    /// <summary>
    /// Pitch deviation in semitones and volume of each player. They are irregular, so that the interference between the players doesn't
    /// repeat.
    /// </summary>
    static readonly (double Off, double Share)[] s_soloist = [(0, 1)], s_section = [(0.006, 0.85), (-0.062, 0.5), (0.045, 0.5)];

    /// <summary>Several players who are slightly out of tune with each other, for accompaniment.</summary>
    public static float[] Pad(IReadOnlyList<Note> notes, double seconds, Dice dice) =>
        Play(notes, seconds, dice, s_section, 0.45, 0.55, 2300);

    /// <summary>A solo violin.</summary>
    public static float[] Fiddle(IReadOnlyList<Note> notes, double seconds, Dice dice) =>
        Play(notes, seconds, dice, s_soloist, 0.05, 0.08, 5200);

    /// <summary>A solo viola: darker, and with a slower attack than the violin.</summary>
    public static float[] Viola(IReadOnlyList<Note> notes, double seconds, Dice dice) =>
        Play(notes, seconds, dice, s_soloist, 0.08, 0.1, 3400, size: 1.3);

    static float[] Play(IReadOnlyList<Note> notes, double seconds, Dice dice, (double Off, double Share)[] players, double attack,
        double release, double brightness, double size = 1)
    {
        var line = new Line(notes, attack, release, players.Length > 1 ? 0.06 : 0.03);
        var box = Box(size);
        var noise = new Hiss(dice);
        var strings = players.Select(_ => new Oscillator(dice.Next())).ToArray();
        var starts = players.Select(_ => dice.Next()).ToArray();
        var hz = new double[players.Length];
        Filter pressure = new(brightness, 0.6), rosin = new(4200, 0.6);
        double scratches = 0, bite = 0;
        var sound = new float[Tape.Samples(seconds + Line.Tail)];
        for (int i = 0; i < sound.Length; i++)
        {
            double time = i / (double)Tape.Rate;
            line.Advance(time);
            if (line.Strength < 1e-6) continue;
            if (i % Line.Look == 0)
            {
                pressure.Tune(brightness * (0.45 + 0.75 * line.Strength), 0.6);
                scratches = 0.05 + 0.35 * Glide.Decay(line.Onset, 0.09);
                bite = 1 + 0.3 * Glide.Decay(line.Onset, 0.25);
                for (int p = 0; p < players.Length; p++)
                    hz[p] = Note.Hz(line.Pitch + players[p].Off + 0.13 * line.Vibrato(starts[p] + time * (5.3 + 0.35 * p)));
            }
            double saws = 0;
            for (int p = 0; p < players.Length; p++) saws += players[p].Share * strings[p].Run(hz[p]).Saw;
            double pull = pressure.Low((saws + scratches * rosin.Band(noise.White())) * line.Strength * bite);
            sound[i] = (float)(pull * 0.35 + box.Step(pull) * 0.5);
        }
        return sound;
    }
}
