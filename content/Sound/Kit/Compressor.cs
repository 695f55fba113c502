namespace Content.Sounds;

/// <summary>A compressor: reduces the volume of loud passages and releases it slowly, which makes the parts sound more uniform.</summary>
sealed class Compressor(double threshold, double ratio)
{
    double m_level;

    /// <summary>Returns the gain for the current sample, to be applied to all parts.</summary>
    public double Gain(double m_left, double m_right)
    {
        double power = m_left * m_left + m_right * m_right;
        m_level += (power > m_level ? 0.0012 : 0.00012) * (power - m_level);
        double over = 10 * Math.Log10(m_level + 1e-9) - threshold;
        // The transition is 6 dB wide, so that its beginning isn't audible.
        double held = over <= -3 ? 0 : over >= 3 ? over : (over + 3) * (over + 3) / 12;
        return Math.Pow(10, held * (1 / ratio - 1) / 20);
    }
}
