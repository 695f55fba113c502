namespace Content.Sounds;

/// <summary>The resonances between larynx and lips, calculated as a tube that is closed at one end.</summary>
sealed class Tract
{
    readonly Filter[] m_formants;
    readonly double[] m_gains;

    /// <param name="length">In metres; about 0.65 through a horse's nose, 0.5 through the open mouth.</param>
    /// <param name="shut">How much the lips reduce high frequencies.</param>
    public Tract(double length, double shut, int count = 9)
    {
        const double speedOfWarmAir = 350;
        var hz = Enumerable.Range(0, count).Select(i => (2 * i + 1) * speedOfWarmAir / (4 * length)).ToArray();
        m_formants = [.. hz.Select(f => new Filter(f, f / (70 + f * 0.09)))];
        m_gains = [.. hz.Select((f, i) => (i % 2 == 0 ? 1 : -1) / (1 + Math.Pow(f * shut / 800, 2)))];
    }

    public double Step(double source)
    {
        double sum = 0;
        for (int i = 0; i < m_formants.Length; i++) sum += m_gains[i] * m_formants[i].Band(source);
        return sum;
    }
}
