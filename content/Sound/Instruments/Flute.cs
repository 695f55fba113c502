namespace Content.Sounds;

/// <summary>A wooden flute: few overtones (more if it is blown harder), and some noise of air.</summary>
static class Flute
{
    /// <param name="air">The amount of air noise; more for a low whistle.</param>
    public static float[] Play(IReadOnlyList<Note> notes, double seconds, Dice dice, double air = 1)
    {
        var line = new Line(notes, 0.045, 0.07, 0.035);
        var tone = new Oscillator();
        var noise = new Hiss(dice);
        Filter nearTone = new(600, 3), edge = new(5200, 0.5);
        Span<double> overtones = stackalloc double[6];
        double sway = 0, drift = 0, hz = 0, breath = 0, tongue = 0;
        var sound = new float[Tape.Samples(seconds + Line.Tail)];
        for (int i = 0; i < sound.Length; i++)
        {
            line.Advance(i / (double)Tape.Rate);
            if (line.Strength < 1e-5) continue;
            if (i % Line.Look == 0)
            {
                drift += 0.0006 * (noise.White() * 30 - drift);
                sway += (5.1 + drift) * Line.Look / Tape.Rate;
                double vibrato = line.Vibrato(sway);
                hz = Note.Hz(line.Pitch + 0.06 * vibrato + 0.04 * drift - 0.25 * Glide.Decay(line.Onset, 0.09));
                breath = line.Strength * (1 + 0.05 * vibrato);
                tongue = Glide.Decay(line.Onset, 0.07);
                nearTone.Tune(hz, 3);
                double low = Math.Clamp(900 / hz, 0.35, 1.5);
                overtones[0] = 1;
                overtones[1] = 0.42 * breath * low;
                overtones[2] = 0.24 * breath * breath * low;
                overtones[3] = 0.12 * breath * breath * low;
                overtones[4] = 0.07 * breath * breath * breath;
                overtones[5] = 0.03 * breath * breath * breath;
            }
            double blown = air * noise.White();
            sound[i] = (float)(0.5 * line.Strength * (tone.Run(hz).Harmonics(overtones)
                + nearTone.Band(blown) * (0.10 + 0.5 * tongue) + edge.Band(blown) * (0.035 + 0.09 * tongue)));
        }
        return sound;
    }
}
