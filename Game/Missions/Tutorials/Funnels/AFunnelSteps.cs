/// <summary>The order of the steps of a tutorial in analytics.</summary>
abstract class AFunnelSteps<T>(IReadOnlyList<T> order) where T : struct, Enum
{
    public IReadOnlyList<T> FunnelOrderMap => order;

    /// <summary>The position of a step, starting with 1; 0 when it isn't included.</summary>
    public int GetProgression(T step)
    {
        for (int i = 0; i < order.Count; i++)
            if (EqualityComparer<T>.Default.Equals(order[i], step)) return i + 1;
        return 0;
    }

    /// <summary>All values of the enum except the first, in their order.</summary>
    protected static T[] WholeCatalogue() => [.. Enum.GetValues<T>().Skip(1)];
}
