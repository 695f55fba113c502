namespace Content.Sounds;

/// <summary>
/// A random number generator that is seeded by the name of a sound, so that the sound is the same in every run and on every thread.
/// </summary>
sealed class Dice(string name)
{
    ulong m_state = name.Aggregate(14695981039346656037UL, (hash, letter) => (hash ^ letter) * 1099511628211UL);

    public double Next()
    {
        m_state ^= m_state << 13;
        m_state ^= m_state >> 7;
        m_state ^= m_state << 17;
        return (m_state * 2685821657736338717UL >> 11) / (double)(1UL << 53);
    }

    public double Between(double low, double high) => low + (high - low) * Next();

    /// <summary>Returns a normally distributed number with mean 0 and standard deviation 1.</summary>
    public double Bell() => (Next() + Next() + Next() + Next() - 2) * Math.Sqrt(3);

    /// <summary>Returns the time until the next of many independent events, such as rain drops or bubbles.</summary>
    public double Wait(double perSecond) => -Math.Log(1 - Next()) / perSecond;
}
