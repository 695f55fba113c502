namespace Quorvik.Graphics;

/// <summary>Finds the visible points with a KdTree.</summary>
public sealed class KDCullingGroup : ACullingGroup
{
    /// <summary>Ignores the far plane; the distance to the camera is checked instead.</summary>
    const int PlanesUsed = 5;

    static readonly Plane[] s_tmpFrustumPlanes = new Plane[6];
    static readonly List<int> s_found = new(2048);

    readonly KdTree m_kdTree = new();

    protected override void SetPointsImpl(Vector3[] points, int count) => m_kdTree.Build(points.AsSpan(0, count));

    protected override void QueryAndProcessVisibility(Vector3 cameraPosition, Plane[] frustumPlanes)
    {
        for (int i = 0; i < PlanesUsed; i++)
            s_tmpFrustumPlanes[i] = new(frustumPlanes[i].Normal, frustumPlanes[i].D + FrustumPadding);
        s_found.Clear();
        m_kdTree.Inside(s_tmpFrustumPlanes.AsSpan(0, PlanesUsed), cameraPosition, FarCullingPlane + FrustumPadding, s_found);
        foreach (int index in s_found) AddVisiblePoint(index);
    }
}
