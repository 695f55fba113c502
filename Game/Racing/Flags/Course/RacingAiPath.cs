/// <summary>One of several ways over a stretch.</summary>
sealed class RacingAiPath
{
    readonly float m_qualityOffset;

    /// <param name="nodes">From the beginning of the stretch to its end.</param>
    /// <param name="qualityOffset">How much better it is than its length tells.</param>
    public RacingAiPath(IReadOnlyList<Vector3> nodes, float qualityOffset = 0)
    {
        (Nodes, m_qualityOffset) = (nodes, qualityOffset);
        for (int i = 1; i < nodes.Count; i++) Distance += Vector3.Distance(nodes[i - 1], nodes[i]);
        PathSegments = [new([.. nodes], Distance)];
    }

    /// <summary>A part of a way; the distance is its length in metres.</summary>
    public sealed record PathSegment(Vector3[] Path, float Distance);

    public IReadOnlyList<PathSegment> PathSegments { get; }
    public IReadOnlyList<Vector3> Nodes { get; }
    public float Distance { get; }
    /// <summary>About 1 for the shortest way, and 0 for the longest.</summary>
    public float Quality { get; private set; }

    public void SetPathQuality(float quality) => Quality = m_qualityOffset + quality;
    public RacingAiPath Reversed() => new([.. Nodes.Reverse()], m_qualityOffset);
}
