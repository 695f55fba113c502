namespace Content.Sounds;

/// <summary>A running phase that can be read as several wave forms while its pitch moves.</summary>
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

    /// <summary>A sine with a first few overtones, cheap because each follows from the two before it.</summary>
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

    /// <summary>A saw whose jump is rounded over two samples, which keeps mirror tones out.</summary>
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
