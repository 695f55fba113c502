namespace Engine;

/// <summary>All colliders that are on. Only the main thread changes them, before others ask.</summary>
static class Colliders
{
    static readonly ColliderTree s_tree = new();
    static readonly List<Collider> s_outdated = [];

    public static void Outdated(Collider collider) => s_outdated.Add(collider);

    /// <summary>Takes over what was moved, changed, switched or destroyed since the last question.</summary>
    public static void Renew()
    {
        Motors.Watch();
        while (s_outdated.Count > 0)
        {
            var collider = s_outdated[^1];
            s_outdated.RemoveAt(s_outdated.Count - 1);
            // Outdated until it is done: a motor that takes over its object's pose would call itself so once more.
            try { Renew(collider); }
            finally { collider.IsOutdated = false; }
        }
    }

    public static void Show<T>(in Lane lane, ref T visitor) where T : struct, IColliderVisitor, allows ref struct =>
        s_tree.Show(lane, ref visitor);

    static void Renew(Collider collider)
    {
        if (collider.IsSolid)
        {
            collider.Fit();
            if (collider.Leaf < 0) collider.Leaf = s_tree.Add(collider, collider.Shape.Bounds);
            else s_tree.Move(collider.Leaf, collider.Shape.Bounds);
        }
        else if (collider.Leaf >= 0)
        {
            s_tree.Remove(collider.Leaf);
            collider.Leaf = -1;
        }
    }

    [AtStart]
    static void Reset()
    {
        s_tree.Clear();
        s_outdated.Clear();
    }
}
