namespace Quorvik.UI;

/// <summary>All templates from which buttons can be put together, from back to front.</summary>
public sealed class SuperButtonConfig(params IReadOnlyList<Prefab> sortedVisuals)
{
    public IReadOnlyList<Prefab> SortedVisuals => sortedVisuals;
}
