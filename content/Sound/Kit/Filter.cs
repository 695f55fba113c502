namespace Content.Sounds;

/// <summary>A state variable filter with low-pass, band-pass and high-pass outputs. It stays stable when its frequency changes.</summary>
sealed class Filter
{
    double m_reach, m_damp, m_scale, m_band, m_low;

    public Filter(double hz, double q = 0.7) => Tune(hz, q);

    public Filter Tune(double hz, double q = 0.7)
    {
        m_reach = Math.Tan(Math.PI * Math.Min(hz, Tape.Rate * 0.45) / Tape.Rate);
        m_damp = 1 / q;
        m_scale = 1 / (1 + m_reach * (m_reach + m_damp));
        return this;
    }

    public double Low(double input) => Step(input).Low;
    public double Band(double input) => Step(input).Band * m_damp;
    public double High(double input) => Step(input).High;

    (double Low, double Band, double High) Step(double input)
    {
        double high = (input - m_low - (m_reach + m_damp) * m_band) * m_scale;
        double bandNow = m_reach * high + m_band, lowNow = m_reach * bandNow + m_low;
        m_band = m_reach * high + bandNow;
        m_low = m_reach * bandNow + lowNow;
        return (lowNow, bandNow, high);
    }
}
