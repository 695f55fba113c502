namespace Engine;

/// <summary>The form of a collider, in the world; it can be asked on any thread.</summary>
abstract class Shape
{
    public Bounds Bounds { get; protected set; }

    /// <summary>Takes over what a sweep meets here, if that is nearer than what it has.</summary>
    public abstract void Meet(in Sweep sweep, Collider owner, ref Impact impact);
    public abstract bool Touches(in Capsule capsule);
    /// <summary>The shortest way out for a capsule that is inside.</summary>
    public abstract bool Leave(in Capsule capsule, out Vector3 way);
    public abstract Vector3 Nearest(Vector3 point);
}
