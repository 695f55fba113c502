namespace Content;

/// <summary>The box in which a field is looked at, and how finely.</summary>
sealed record Space(Vector3 Low, Vector3 High, float Cell)
{
    /// <summary>Asks for smaller cells at some heights.</summary>
    public Func<float, float>? CellAtHeight { get; init; }
}
