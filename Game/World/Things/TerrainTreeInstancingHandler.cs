/// <summary>Draws all trees of the valley. Distant trees are flat pictures, so that they are visible on all hills.</summary>
sealed class TerrainTreeInstancingHandler : Component
{
    readonly List<InstanceSet> m_renderers = [];
    readonly Dictionary<int, SerializableTreeInstance[]> m_changed = [];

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
    }

    protected override void OnDestroy()
    {
        foreach (var renderer in m_renderers) renderer.Dispose();
    }
}
