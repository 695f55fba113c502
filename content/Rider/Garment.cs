using Game;

namespace Content;

/// <summary>Something to wear. Layer tells what lies over what; Covers, what beneath it need not be drawn.</summary>
sealed record Garment(int Layer, BodyArea Covers, params Piece[] Pieces)
{
    /// <summary>Everything worn over it takes a wider cut.</summary>
    public bool IsThick { get; init; }
    /// <summary>Hair that portraits show as single locks instead of its first piece.</summary>
    public LockCut? Fine { get; init; }
}
