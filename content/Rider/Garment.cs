namespace Content;

/// <summary>
/// Something to wear. Layer determines what is worn over what; Covers lists the parts of the body below it that aren't drawn.
/// </summary>
sealed record Garment(int Layer, BodyArea Covers, params Piece[] Pieces)
{
    /// <summary>Everything that is worn over it uses a wider version.</summary>
    public bool IsThick { get; init; }
    /// <summary>Hair that portraits show as single locks instead of the first piece.</summary>
    public LockCut? Fine { get; init; }
}
