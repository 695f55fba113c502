/*
 * Supplies the visitors that ColliderTree.Show calls for each leaf its lane meets. Both filter by
 * layer and trigger before they ask the shape, and steer the search through Limit.
 */
namespace Engine;

/// <summary>Finds the first collider that a sweep hits.</summary>
struct MeetingColliders(in Sweep sweep, uint layers, bool triggers, float limit) : IColliderVisitor
{
    public readonly Sweep Sweep = sweep;
    public Impact Impact = new(limit);

    public readonly float Limit => Impact.Distance;

    public void See(Collider collider)
    {
        if ((layers & 1u << collider.Owner.Layer) != 0 && (triggers || !collider.IsTrigger))
            collider.Shape.Meet(Sweep, collider, ref Impact);
    }
}

/// <summary>Collects the colliders that touch a capsule.</summary>
ref struct TouchingColliders(in Capsule capsule, uint layers, bool triggers, Span<Collider> into) : IColliderVisitor
{
    readonly Capsule m_capsule = capsule;
    readonly Span<Collider> m_into = into;

    public int Count;
    /// <summary>
    /// Once the span is full, -1 makes Lane.Meets fail for every box, as no lane is entered before
    /// 0.
    /// </summary>
    public readonly float Limit => Count < m_into.Length ? 0 : -1;

    public void See(Collider collider)
    {
        if (Count < m_into.Length && (layers & 1u << collider.Owner.Layer) != 0 && (triggers || !collider.IsTrigger)
            && collider.Shape.Touches(m_capsule)) m_into[Count++] = collider;
    }
}
