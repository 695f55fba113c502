using Quorvik.Core;

namespace Quorvik.Graphics;

/// <summary>Shows the props of all collectors that are in view of the camera, using as few objects as possible.</summary>
public sealed class StaticPropPoolingManager : SceneSingleton<StaticPropPoolingManager>
{
    const int InitialCapacity = 1024;

    static readonly Plane[] s_tmpFrustumPlanes = new Plane[6];

    readonly StaticPropCullingGroup?[] m_cullingGroup = new StaticPropCullingGroup?[StaticPropCullingGroupDatabase.GroupCount];

    /// <summary>The camera that determines what is visible. Without one, nothing changes.</summary>
    public Camera? Camera { get; set; }
    public required StaticPropCullingGroupDatabase CullingGroupDatabase { get; init; }

    public void AddStaticPropCollector(AStaticPropCollector collector)
    {
        if (!collector.IsCollectionInitialised) return;
        int flags = collector.PropCollection!.GetCullingGroupIDFlags();
        for (int id = 0; id < m_cullingGroup.Length; id++)
            if ((flags >> id & 1) != 0) (m_cullingGroup[id] ??= Create(id)).AddStaticPropCollector(collector);
    }

    public void RemoveStaticPropCollector(AStaticPropCollector collector)
    {
        if (!collector.IsCollectionInitialised) return;
        int flags = collector.PropCollection!.GetCullingGroupIDFlags();
        for (int id = 0; id < m_cullingGroup.Length; id++)
            if ((flags >> id & 1) != 0) m_cullingGroup[id]?.RemoveStaticPropCollector(collector);
    }

    protected override void OnLateUpdate()
    {
        if (!Camera) return;
        Camera.Planes(s_tmpFrustumPlanes);
        var eye = Camera.Transform.Position;
        foreach (var group in m_cullingGroup) group?.UpdateVisibility(eye, s_tmpFrustumPlanes);
    }

    protected override void OnDestroy()
    {
        foreach (var group in m_cullingGroup) group?.Dispose();
        base.OnDestroy();
    }

    StaticPropCullingGroup Create(int id)
    {
        var root = new SceneObject(CullingGroupDatabase.GetCullingGroupDataDisplayName(id));
        Owner.Add(root);
        var group = new StaticPropCullingGroup(id, root.Transform, InitialCapacity);
        group.Initialise<KDCullingGroup>(CullingGroupDatabase.GetCullingGroupData(id).CullDistance);
        return group;
    }
}
