/// <summary>The order in which players come to the steps of a lesson, as statistics count them.</summary>
abstract class AFunnelSteps<T>(IReadOnlyList<T> order) where T : struct, Enum
{
    public IReadOnlyList<T> FunnelOrderMap => order;

    /// <summary>The place of a step, from 1; 0 for one that is not part of it.</summary>
    public int GetProgression(T step)
    {
        for (int i = 0; i < order.Count; i++)
            if (EqualityComparer<T>.Default.Equals(order[i], step)) return i + 1;
        return 0;
    }

    /// <summary>All that the catalogue has, as it has them.</summary>
    protected static T[] WholeCatalogue() => [.. Enum.GetValues<T>().Skip(1)];
}
