namespace Game;

/// <summary>
/// Differences from the middle figure, each about -1 to 1. They change flesh, never joints: every pose and garment fits everybody.
/// </summary>
readonly record struct BodyBuild(float Shoulders = 0, float Chest = 0, float Waist = 0, float Hips = 0, float Limbs = 0)
{
    /// <summary>One unit of each, in the order in which garments know them.</summary>
    public static readonly (string Name, BodyBuild Build)[] Units =
    [
        (nameof(Shoulders), new(Shoulders: 1)), (nameof(Chest), new(Chest: 1)), (nameof(Waist), new(Waist: 1)),
        (nameof(Hips), new(Hips: 1)), (nameof(Limbs), new(Limbs: 1)),
    ];

    public float this[int unit] => unit switch { 0 => Shoulders, 1 => Chest, 2 => Waist, 3 => Hips, _ => Limbs };
}
