/// <summary>Draws all trees of the valley. Distant trees are flat pictures, so that they are visible on all hills.</summary>
sealed class TerrainTreeInstancingHandler : Component
{
    /// <summary>The height of the middle of a tree's crown, as a share of the tree's size.</summary>
    const float CrownAt = 0.62f;
    /// <summary>Half of the crown's size, as a share of the tree's. Leaves are thin at the edge.</summary>
    const float CrownHigh = 0.32f, CrownWide = 0.4f;

    readonly List<InstanceSet> m_renderers = [];
    readonly Dictionary<int, SerializableTreeInstance[]> m_changed = [];
    /// <summary>The size of a tree of each kind, in metres.</summary>
    Vector3[] m_sizes = [];

    public required InstanceProfile Profile { get; init; }
    public required TreeInstanceSetup[] TreeInstanceSetups { get; init; }

    /// <summary>Returns the current trees of a kind.</summary>
    public SerializableTreeInstance[] Trees(int kind) => m_changed.GetValueOrDefault(kind, TreeInstanceSetups[kind].Instances);

    /// <summary>Returns the number of trees of each kind.</summary>
    public Dictionary<string, int> Counts()
    {
        var counts = new Dictionary<string, int>();
        for (int i = 0; i < TreeInstanceSetups.Length; i++) counts[TreeInstanceSetups[i].Name] = Trees(i).Length;
        return counts;
    }

    /// <summary>Whether the crown of a tree hides a point. Trees near the eye are ignored, because they are drawn transparently.</summary>
    public bool Hide(Vector3 eye, Vector3 point, float ignored)
    {
        var way = point - eye;
        float length = way.Length();
        if (length <= ignored) return false;
        way /= length;
        for (int kind = 0; kind < m_sizes.Length; kind++)
        {
            var size = m_sizes[kind];
            foreach (ref readonly var tree in Trees(kind).AsSpan())
            {
                var radius = new Vector3(CrownWide, CrownHigh, CrownWide) * size * new Vector3(tree.WidthScale, tree.HeightScale,
                    tree.WidthScale);
                var crown = tree.Position + new Vector3(0, size.Y * tree.HeightScale * CrownAt, 0) - eye;
                float along = Vector3.Dot(crown, way);
                if (along > ignored && along < length && ((crown - way * along) / radius).LengthSquared() < 1) return true;
            }
        }
        return false;
    }

    /// <summary>For developer tools: replaces the trees of a kind.</summary>
    public void Plant(int kind, SerializableTreeInstance[] trees)
    {
        m_changed[kind] = trees;
        if (kind < m_renderers.Count) m_renderers[kind].Set(Array.ConvertAll(trees, tree => tree.Matrix));
    }

    protected override void OnStart()
    {
        foreach (var setup in TreeInstanceSetups)
        {
            var renderer = new InstanceSet(setup.Prefab, Props.ProfileOf(setup.Prefab, Profile));
            renderer.Set(Array.ConvertAll(setup.Instances, tree => tree.Matrix));
            m_renderers.Add(renderer);
        }
        m_sizes = Array.ConvertAll(TreeInstanceSetups,
            static setup => Bundle.Get<Mesh>(Props.KindOf(setup.Prefab).MeshName(0)).Bounds.Size);
    }

    protected override void OnDestroy()
    {
        foreach (var renderer in m_renderers) renderer.Dispose();
    }
}
