/// <summary>
/// Differences from the average body, each from about -1 to 1. They only change flesh, never joints, so that all animations and clothes fit
/// every body.
/// </summary>
readonly record struct BodyBuild(float Shoulders = 0, float Chest = 0, float Waist = 0, float Hips = 0, float Limbs = 0)
{
    /// <summary>The shapes in the order in which garments store them.</summary>
    public static readonly (string Name, BodyBuild Build)[] Units =
    [
        (nameof(Shoulders), new(Shoulders: 1)), (nameof(Chest), new(Chest: 1)), (nameof(Waist), new(Waist: 1)),
        (nameof(Hips), new(Hips: 1)), (nameof(Limbs), new(Limbs: 1)),
    ];

    public float this[int unit] => unit switch { 0 => Shoulders, 1 => Chest, 2 => Waist, 3 => Hips, _ => Limbs };
}
