namespace Content.Sounds;

/// <summary>
/// The part that flute and bowed strings share: a continuous tone for a whole melody. If notes follow each other without a gap, the pitch
/// glides from one to the next.
/// </summary>
sealed class Line(IReadOnlyList<Note> notes, double attack, double release, double glide)
{
    int m_next;
    double m_pitch = notes.Count > 0 ? notes[0].Pitch : 0, m_held;

    public double Strength { get; private set; }
    public double Onset { get; private set; } = 9;
    public double Pitch => m_pitch;
    public static double Tail => 0.6;

    /// <summary>The number of samples between two calculations of pitch and vibrato; short enough to sound continuous.</summary>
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
        double part = Math.Clamp((time - note.Start) / note.Length, 0, 1), swell = 0.86 + 0.56 * part * (1 - part);
        Strength += ((sounding ? note.Force * swell : 0) - Strength) * Math.Min(1, step / (sounding ? attack : release) * 3);
        m_held += step;
        Onset += step;
    }

    /// <summary>Returns the vibrato, which begins only when a note has been held for a while.</summary>
    public double Vibrato(double turns) => Math.Sin(2 * Math.PI * turns) * Math.Clamp((m_held - 0.22) / 0.4, 0, 1);
}
