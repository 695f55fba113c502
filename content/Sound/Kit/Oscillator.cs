namespace Content.Sounds;

/// <summary>An oscillator with several wave forms whose frequency can change at any time.</summary>
sealed class Oscillator(double phase = 0)
{
    double m_step;

    public Oscillator Run(double hz)
    {
        m_step = hz / Tape.Rate;
        phase += m_step;
        phase -= Math.Floor(phase);
        return this;
    }

    public double Sine => Math.Sin(2 * Math.PI * phase);

    /// <summary>
    /// Returns a sine with overtones of these strengths. Each overtone is calculated from the two before it, which is fast.
    /// </summary>
    public double Harmonics(ReadOnlySpan<double> amounts)
    {
        var (sine, cosine) = Math.SinCos(2 * Math.PI * phase);
        double before = 0, now = sine, sum = 0;
        foreach (double amount in amounts)
        {
            sum += amount * now;
            (before, now) = (now, 2 * cosine * now - before);
        }
        return sum;
    }

    /// <summary>A sawtooth wave whose jump is smoothed over two samples to reduce aliasing.</summary>
    public double Saw
    {
        get
        {
            double saw = 2 * phase - 1;
            if (phase < m_step) { double x = phase / m_step; saw -= x + x - x * x - 1; }
            else if (phase > 1 - m_step) { double x = (phase - 1) / m_step; saw -= x * x + x + x + 1; }
            return saw;
        }
    }
}
