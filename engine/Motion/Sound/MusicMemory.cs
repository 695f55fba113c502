namespace Engine;

/// <summary>
/// Remembers where each piece of music was interrupted. It continues from the start of that phrase, so that the player doesn't always
/// hear the same introduction.
/// </summary>
static class MusicMemory
{
    /// <summary>After this many seconds a piece starts from the beginning.</summary>
    const double Forgotten = 300;
    const float Hair = 0.01f;

    static readonly Dictionary<string, (double Place, double Time)> s_left = [];

    /// <summary>Seconds until the next bar; after the last one the piece starts again.</summary>
    public static double UntilBar(Phrasing phrasing, double place, double length)
    {
        foreach (float bar in phrasing.Bars)
            if (bar > place) return bar - place;
        return length - place;
    }

    public static void Leave(Phrasing phrasing, double place) => s_left[phrasing.Piece] = (place, SoundDesk.Now);

    /// <summary>The position in seconds at which the piece continues.</summary>
    public static float Begin(Phrasing phrasing)
    {
        float[] starts = phrasing.Starts;
        if (starts.Length < 2 || !s_left.TryGetValue(phrasing.Piece, out var left) || SoundDesk.Now - left.Time > Forgotten)
            return starts[0];
        float start = starts[1];
        foreach (float phrase in starts.AsSpan(1))
            if (phrase <= left.Place + Hair) start = phrase;
        return start;
    }

    [AtStart]
    static void Reset() => s_left.Clear();
}
