namespace Content.Sounds;

/// <summary>Repeatable chance. Each sound owns one, seeded by its name, so it comes out the same on any thread.</summary>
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

    /// <summary>A bell curve around zero with a deviation of one.</summary>
    public double Bell() => (Next() + Next() + Next() + Next() - 2) * Math.Sqrt(3);

    /// <summary>How long until the next of many independent events: rain drops, bubbles, grains.</summary>
    public double Wait(double perSecond) => -Math.Log(1 - Next()) / perSecond;
}
