/// <summary>One of several paths through a section.</summary>
sealed class RacingAiPath
{
    readonly float m_qualityOffset;

    /// <param name="nodes">From the start of the section to its end.</param>
    /// <param name="qualityOffset">Added to the quality that follows from the length.</param>
    public RacingAiPath(IReadOnlyList<Vector3> nodes, float qualityOffset = 0)
    {
        (Nodes, m_qualityOffset) = (nodes, qualityOffset);
        for (int i = 1; i < nodes.Count; i++) Distance += Vector3.Distance(nodes[i - 1], nodes[i]);
        PathSegments = [new([.. nodes], Distance)];
    }

    /// <summary>A part of a path with its length in metres.</summary>
    public sealed record PathSegment(Vector3[] Path, float Distance);

    public IReadOnlyList<PathSegment> PathSegments { get; }
    public IReadOnlyList<Vector3> Nodes { get; }
    public float Distance { get; }
    /// <summary>About 1 for the shortest path and 0 for the longest one.</summary>
    public float Quality { get; private set; }

    public void SetPathQuality(float quality) => Quality = m_qualityOffset + quality;
    public RacingAiPath Reversed() => new([.. Nodes.Reverse()], m_qualityOffset);
}
