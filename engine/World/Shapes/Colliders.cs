namespace Engine;

/// <summary>All colliders that are switched on. Only the main thread updates them, before parallel queries begin.</summary>
static class Colliders
{
    static readonly ColliderTree s_tree = new();
    static readonly List<Collider> s_outdated = [];

    public static void Outdated(Collider collider) => s_outdated.Add(collider);

    /// <summary>Applies all changes since the last query.</summary>
    public static void Renew()
    {
        Motors.Watch();
        while (s_outdated.Count > 0)
        {
            var collider = s_outdated[^1];
            s_outdated.RemoveAt(s_outdated.Count - 1);
            // Reset only afterwards, because a motor that reads its object's pose here would mark itself again.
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
