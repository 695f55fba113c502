using Quorvik.Core;

/// <summary>Draws what is on offer next.</summary>
static class CourseDraw
{
    /// <summary>Others than before, as long as there are others; fewer when there are not so many.</summary>
    /// <param name="before">Drawn from, and taken away from, only when there is nothing else left.</param>
    public static List<string> Take(int count, List<string> pool, List<string> before)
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
