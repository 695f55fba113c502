using Quorvik.Core;

/// <summary>Draws the next available courses.</summary>
static class CourseDraw
{
    /// <summary>Prefers courses that weren't available before; returns fewer when there aren't enough.</summary>
    /// <param name="before">The previous courses; they are only used, and removed from this list, when no others are left.</param>
    public static List<string> Draw(int count, List<string> pool, List<string> before)
    {
        pool.RemoveAll(before.Contains);
        var chosen = new List<string>();
        while (chosen.Count < count && (pool.Count > 0 || before.Count > 0))
        {
            var from = pool.Count > 0 ? pool : before;
            int index = Chance.Random.Next(from.Count);
            chosen.Add(from[index]);
            from.RemoveAt(index);
        }
        return chosen;
    }
}
