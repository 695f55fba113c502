namespace Content;

/// <summary>The area in which a field is evaluated, and the size of its cells.</summary>
sealed record Space(Vector3 Low, Vector3 High, float Cell)
{
    /// <summary>Returns a smaller cell size for some heights.</summary>
    public Func<float, float>? CellAtHeight { get; init; }
}
