namespace Quorvik.Graphics;

/// <summary>On the template of a thing that comes and goes with the view.</summary>
public sealed class StaticProp : Component
{
    /// <summary>From 0 to 7; each group is seen from its own distance.</summary>
    public int CullingGroupID { get; init; }
}
