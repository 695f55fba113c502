namespace Content.Valley;

/// <summary>A named place; Look is where a rider who arrives there looks, Pad the radius of level ground (0: as nature made it).</summary>
sealed record Place(PlaceKind Kind, string Id, float X, float Z, Vector2 Look = default, float Pad = 3)
{
    /// <summary>Where the story happens, if something else lies in the middle.</summary>
    public Vector2 Story { get; init; } = new(X, Z);
}
