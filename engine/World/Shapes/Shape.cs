namespace Engine;

/// <summary>The shape of a collider in world space. Queries are safe on any thread.</summary>
abstract class Shape
{
    public Bounds Bounds { get; protected set; }

    /// <summary>Updates impact if the sweep hits this shape earlier than anything so far.</summary>
    public abstract void Meet(in Sweep sweep, Collider owner, ref Impact impact);
    public abstract bool Touches(in Capsule capsule);
    /// <summary>The shortest way out for a capsule that overlaps the shape.</summary>
    public abstract bool Leave(in Capsule capsule, out Vector3 way);
    public abstract Vector3 Nearest(Vector3 point);
}
