namespace Quorvik.Graphics;

/// <summary>Marks the prefab of a prop that only exists while it is in view.</summary>
public sealed class StaticProp : Component
{
    /// <summary>From 0 to 7; each group has its own maximum distance.</summary>
    public int CullingGroupID { get; init; }
}
