namespace Engine;

/// <summary>
/// Where each piece of music was left. It goes on later from the start of that phrase, so that the player hears its tunes and not
/// always its introduction.
/// </summary>
static class MusicMemory
{
    /// <summary>Seconds after which the player would not remember where the piece was.</summary>
    const double Forgotten = 300;
    const float Hair = 0.01f;

    static readonly Dictionary<string, (double Place, double Time)> s_left = [];

    /// <summary>Seconds until the next bar of a piece of this length, which then begins again.</summary>
    public static double UntilBar(Phrasing phrasing, double place, double length)
    {
        foreach (float bar in phrasing.Bars)
            if (bar > place) return bar - place;
        return length - place;
    }

    public static void Leave(Phrasing phrasing, double place) => s_left[phrasing.Piece] = (place, SoundDesk.Now);

    /// <summary>Seconds from its start to where it is taken up.</summary>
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
