/// <summary>Shows all trees of the valley; far ones are painted cards, so every hill keeps its wood.</summary>
sealed class TerrainTreeInstancingHandler : Component
{
    readonly List<InstanceSet> m_renderers = [];

    public required InstanceProfile Profile { get; init; }
    public required TreeInstanceSetup[] TreeInstanceSetups { get; init; }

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
