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
        if (s_outdated.Count == 0) return;
        foreach (var collider in s_outdated)
        {
            if (collider.IsSolid) Place(collider);
            else if (collider.Leaf >= 0)
            {
                s_tree.Remove(collider.Leaf);
                collider.Leaf = -1;
            }
            // Only now: a motor that takes over its object's pose calls itself outdated once more.
            collider.IsOutdated = false;
        }
        s_outdated.Clear();
    }

    public static void Show<T>(in Lane lane, ref T visitor) where T : struct, IColliderVisitor, allows ref struct => s_tree.Show(lane, ref visitor);

    static void Place(Collider collider)
    {
        collider.Fit();
        if (collider.Leaf < 0) collider.Leaf = s_tree.Add(collider, collider.Shape.Bounds);
        else s_tree.Move(collider.Leaf, collider.Shape.Bounds);
    }

    [AtStart]
    static void Reset()
    {
        s_tree.Clear();
        s_outdated.Clear();
    }
}
