namespace Content.Sounds;

/// <summary>A set of resonances that is excited by a force.</summary>
sealed class Body
{
    readonly double[] m_turn, m_loss, m_feed, m_now, m_before;

    public Body(params ReadOnlySpan<Mode> modes)
    {
        m_turn = new double[modes.Length];
        (m_loss, m_feed, m_now, m_before) = (new double[modes.Length], new double[modes.Length], new double[modes.Length],
            new double[modes.Length]);
        for (int i = 0; i < modes.Length; i++)
        {
            double angle = 2 * Math.PI * modes[i].Hz / Tape.Rate, shrink = Glide.Decay(1.0 / Tape.Rate, modes[i].Ring);
            m_turn[i] = 2 * shrink * Math.Cos(angle);
            m_loss[i] = shrink * shrink;
            m_feed[i] = modes[i].Gain * Math.Sin(angle);
        }
    }

    public double Step(double force)
    {
        double sum = 0;
        for (int i = 0; i < m_now.Length; i++)
        {
            double next = m_turn[i] * m_now[i] - m_loss[i] * m_before[i] + m_feed[i] * force;
            (m_before[i], m_now[i]) = (m_now[i], next);
            sum += next;
        }
        return sum;
    }

    /// <summary>
    /// Returns the force of a knock. The contact of a hard object is short and excites high frequencies, that of a soft one only low
    /// frequencies.
    /// </summary>
    public static double Knock(double time, double contact) =>
        time >= 0 && time < contact ? Math.Sin(Math.PI * time / contact) * Math.PI / (2 * contact * Tape.Rate) : 0;
}
