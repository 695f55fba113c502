namespace Content.Valley;

/// <summary>The camera position for the picture of a landmark.</summary>
/// <param name="From">The direction from the landmark to the camera, as a heading.</param>
/// <param name="Away">Distance to the camera in metres.</param>
/// <param name="High">Height of the camera above the ground in metres.</param>
/// <param name="Middle">Height above the ground in the middle of the picture, in metres.</param>
/// <param name="Wide">Horizontal field of view in degrees.</param>
readonly record struct ClueView(float From, float Away, float High, float Middle, float Wide = 46)
{
    /// <summary>Where the middle of the picture is: metres to the east and to the north of the landmark.</summary>
    public Vector2 Beside { get; init; }
    /// <summary>Something that only this picture shows, in its middle; its front faces the camera.</summary>
    public Func<Model>? Find { get; init; }
    /// <summary>How far above the ground it is, in metres.</summary>
    public float FindAt { get; init; }

    /// <summary>By the ID of the point of interest.</summary>
    public static readonly IReadOnlyDictionary<string, ClueView> All = new Dictionary<string, ClueView>
    {
        ["doorstep_stone"] = new(196, 4.4f, 1.5f, 0.85f) { Beside = new(0.5f, -0.3f), Find = ClueFinds.Doorstep },
        ["gatepost_stone"] = new(196, 6.4f, 1.5f, 1.0f),
        ["moss_stone"] = new(190, 5.6f, 1.3f, 0.85f), ["ford_stone"] = new(232, 8.2f, 1.6f, 1.35f),
        ["heron_stone"] = new(100, 6.2f, 1.5f, 1.0f),
        ["kite_field"] = new(290, 2.1f, 1.35f, 0.95f, 58) { Beside = new(-17.9f, -1.1f), Find = ClueFinds.Hair, FindAt = 0.88f },
        // The desk stands where nothing else is in the picture.
        ["oswics_hut"] = new(180, 1, 61.15f, 60, 66) { Find = ClueFinds.Notes, FindAt = 60 },
        ["door_oak"] = new(112, 3.4f, 1.5f, 1.15f) { Beside = new(1.45f, -0.6f), Find = ClueFinds.Letters, FindAt = 0.4f },
        ["lantern_stone"] = new(222, 6.0f, 1.4f, 1.0f), ["last_stone"] = new(220, 8.4f, 1.6f, 1.4f),
    };
}
