namespace Content.Valley;

/// <summary>
/// A named place. Look is the point that arriving riders face; Pad is the radius of the levelled ground (0 to leave the ground as it is).
/// </summary>
sealed record Place(PlaceKind Kind, string Id, float X, float Z, Vector2 Look = default, float Pad = 3)
{
    /// <summary>Where scenes of the story take place, if there is something else in the centre.</summary>
    public Vector2 Story { get; init; } = new(X, Z);
    /// <summary>Whether people of the story wait here for the player.</summary>
    public bool HasTalks { get; init; }
    /// <summary>Where the signpost of a travel place stands. If it isn't set, a free position is searched for.</summary>
    public Vector2 Sign { get; init; }
    /// <summary>The position of a region's name on the large map, if signs would cover it in the centre.</summary>
    public Vector2 Label { get; init; } = new(X, Z);
}
