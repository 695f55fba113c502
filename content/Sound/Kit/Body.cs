namespace Content.Sounds;

/// <summary>Anything that rings when knocked or shaken: a bank of resonances driven by a force.</summary>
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

    /// <summary>The push of one knock. A hard thing touches briefly and so wakes high modes; a soft one only low ones.</summary>
    public static double Knock(double time, double contact) =>
        time >= 0 && time < contact ? Math.Sin(Math.PI * time / contact) * Math.PI / (2 * contact * Tape.Rate) : 0;
}
