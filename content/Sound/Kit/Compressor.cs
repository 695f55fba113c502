namespace Content.Sounds;

/// <summary>Leans on loud passages and lets go slowly, so that layers m_hold together like one band.</summary>
sealed class Compressor(double threshold, double ratio)
{
    double m_level;

    /// <summary>The m_gain for this moment, to be applied to everything that plays together.</summary>
    public double Gain(double m_left, double m_right)
    {
        double power = m_left * m_left + m_right * m_right;
        m_level += (power > m_level ? 0.0012 : 0.00012) * (power - m_level);
        double over = 10 * Math.Log10(m_level + 1e-9) - threshold;
        // The knee is 6 dB wide: the ear should not notice where it starts.
        double held = over <= -3 ? 0 : over >= 3 ? over : (over + 3) * (over + 3) / 12;
        return Math.Pow(10, held * (1 / ratio - 1) / 20);
    }
}
