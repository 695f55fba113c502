namespace Content.Sounds;

/// <summary>Noise in three colours with about the same loudness.</summary>
sealed class Hiss(Dice dice)
{
    // Pink noise falls by 3 dB per octave. It is the sum of low-pass filters two octaves apart, each with half the strength of the one
    // below.
    static readonly double[] s_pinkCorners = [0.0008, 0.0032, 0.0128, 0.0512, 0.2048, 0.8192];
    readonly double[] m_pink = new double[s_pinkCorners.Length];
    double m_brown;

    public double White() => dice.Next() * 2 - 1;

    public double Pink()
    {
        double white = White(), sum = 0, weight = 6;
        for (int i = 0; i < m_pink.Length; i++, weight /= 2)
            sum += weight * (m_pink[i] += s_pinkCorners[i] * (white - m_pink[i]));
        return sum;
    }

    public double Brown() => 12 * (m_brown += 0.004 * (White() - m_brown));
}
