namespace Content.Valley;

/// <summary>The camera position for the picture of a landmark.</summary>
/// <param name="From">The direction from the landmark to the camera, as a heading.</param>
/// <param name="Away">Distance to the camera in metres.</param>
/// <param name="High">Height of the camera above the ground in metres.</param>
/// <param name="Middle">Height above the ground in the middle of the picture, in metres.</param>
/// <param name="Wide">Horizontal field of view in degrees.</param>
readonly record struct ClueView(float From, float Away, float High, float Middle, float Wide = 46)
{
    /// <summary>By the ID of the point of interest.</summary>
    public static readonly IReadOnlyDictionary<string, ClueView> All = new Dictionary<string, ClueView>
    {
        ["doorstep_stone"] = new(200, 7.5f, 1.7f, 1.3f), ["gatepost_stone"] = new(196, 6.4f, 1.5f, 1.0f),
        ["moss_stone"] = new(190, 5.6f, 1.3f, 0.85f), ["ford_stone"] = new(232, 8.2f, 1.6f, 1.35f),
        ["heron_stone"] = new(100, 6.2f, 1.5f, 1.0f), ["kite_field"] = new(165, 14, 1.6f, 3.9f, 52),
        ["oswics_hut"] = new(112, 13, 1.8f, 2.2f), ["door_oak"] = new(112, 17, 1.8f, 3.2f),
        ["lantern_stone"] = new(222, 6.0f, 1.4f, 1.0f), ["last_stone"] = new(220, 8.4f, 1.6f, 1.4f),
    };
}
