namespace Quorvik.UI;

/// <summary>All visuals that the buttons of one style can be made of, the lowest first.</summary>
public sealed class SuperButtonConfig(params IReadOnlyList<Prefab> sortedVisuals)
{
    public IReadOnlyList<Prefab> SortedVisuals => sortedVisuals;
}
