namespace Content.Sounds;

/// <summary>
/// What flute and bow share: a single breath or stroke that carries through a whole melody.
/// Notes that touch are slurred: m_pitch glides, the tone never stops.
/// </summary>
sealed class Line(IReadOnlyList<Note> notes, double attack, double release, double glide)
{
    int m_next;
    double m_pitch = notes.Count > 0 ? notes[0].Pitch : 0, m_held;

    public double Strength { get; private set; }
    public double Onset { get; private set; } = 9;
    public double Pitch => m_pitch;
    public static double Tail => 0.6;

    /// <summary>Samples between two looks at m_pitch and vibrato; the ear takes them for continuous.</summary>
    public const int Look = 32;

    public void Advance(double time)
    {
        const double step = 1.0 / Tape.Rate;
        while (m_next < notes.Count && time >= notes[m_next].Start)
        {
            bool slurred = m_next > 0 && notes[m_next].Start - notes[m_next - 1].End < 0.012;
            if (!slurred) (m_pitch, Onset) = (notes[m_next].Pitch, 0);
            if (!slurred || notes[m_next].Pitch != notes[m_next - 1].Pitch) m_held = 0;
            m_next++;
        }
        var note = notes[Math.Max(m_next - 1, 0)];
        bool sounding = time >= note.Start && time < note.End;
        m_pitch += (note.Pitch - m_pitch) * Math.Min(1, step / glide * 3);
        double swell = 0.86 + 0.14 * Math.Sin(Math.PI * Math.Clamp((time - note.Start) / note.Length, 0, 1));
        Strength += ((sounding ? note.Force * swell : 0) - Strength) * Math.Min(1, step / (sounding ? attack : release) * 3);
        m_held += step;
        Onset += step;
    }

    /// <summary>Players let a note settle before they let it swing.</summary>
    public double Vibrato(double turns) => Math.Sin(2 * Math.PI * turns) * Math.Clamp((m_held - 0.22) / 0.4, 0, 1);
}
