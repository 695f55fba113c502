namespace Content.Courses;

/// <summary>What is set out along the way of a flag chase; the way itself is the map's.</summary>
/// <param name="Posts">About where they stand, in shares of the way; the last of them is the end.</param>
sealed record FlagPlan(string Id, params float[] Posts)
{
    /// <summary>The course that it is the other way; empty for none.</summary>
    public string Reverses { get; init; } = "";
    /// <summary>Seconds after which a rider is out, wherever she is.</summary>
    public float WanderTime { get; init; } = 180;
    /// <summary>Where the best three stand at the end: x, z and the heading in which they are seen; null for any place near.</summary>
    public Vector3? Stage { get; init; }

    public static readonly FlagPlan[] All =
    [
        new("follow_the_flags", 0.33f, 0.65f, 1),
        new("count_the_flags", 0.33f, 0.67f, 1) { Reverses = "follow_the_flags" },
        new("colours_on", 0.33f, 0.67f, 1),
        new("milk_run", 0.2f, 0.4f, 0.6f, 0.8f, 1),
        // The third one stands where the way turns back.
        new("hush_hour", 0.2f, 0.37f, 0.5f, 0.74f, 1),
        new("round_the_dale", 0.2f, 0.4f, 0.6f, 0.8f, 1) { WanderTime = 360 },
        // On the stairs there is only one way. It leads to the rocks in the gap.
        new("rope_relay", 0.2f, 0.42f, 0.65f, 0.86f, 1) { Stage = new(45.5f, 351, 95) },
    ];
}
