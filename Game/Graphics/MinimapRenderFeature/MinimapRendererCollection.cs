using Quorvik.Core;

/// <summary>The renderers that the minimap shows: all below this object at the time of the first use.</summary>
sealed class MinimapRendererCollection : SceneSingleton<MinimapRendererCollection>
{
    readonly List<Renderer> m_sortedResult = [];
    Renderer[]? m_rawRenderers;
    RenderItem[] m_sortKeys = [];

    /// <summary>Sorted for drawing. The same list is reused for each call.</summary>
    public IReadOnlyList<Renderer> GetRenderers(Transform cameraTransform)
    {
        var raw = m_rawRenderers ??= Gather();
        var (from, forward) = (cameraTransform.Position, cameraTransform.Forward);
        for (int i = 0; i < raw.Length; i++)
            m_sortKeys[i] = raw[i] ? new(raw[i].Materials[0]?.Queue ?? 0, Vector3.Dot(forward, raw[i].Transform.Position - from), raw[i])
                : default;
        Array.Sort(m_sortKeys);
        m_sortedResult.Clear();
        foreach (var item in m_sortKeys)
            if (item.Renderer != null) m_sortedResult.Add(item.Renderer);
        return m_sortedResult;
    }

    Renderer[] Gather()
    {
        var found = new List<Renderer>();
        Owner.GetAllBelow(found, inactive: false);
        m_sortKeys = new RenderItem[found.Count];
        m_sortedResult.Capacity = found.Count;
        return [.. found];
    }

    /// <summary>Sorts by render queue, then from far to near.</summary>
    readonly record struct RenderItem(int RenderQueue, float Distance, Renderer? Renderer) : IComparable<RenderItem>
    {
        public int CompareTo(RenderItem other) =>
            RenderQueue != other.RenderQueue ? RenderQueue.CompareTo(other.RenderQueue) : other.Distance.CompareTo(Distance);
    }
}
