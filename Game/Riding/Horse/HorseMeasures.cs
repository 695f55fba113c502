/// <summary>
/// The measures of a horse for everything that concerns obstacles, in metres. Its position is on the ground between its hooves. The motor's
/// capsule is at the chest and the neck, so that the head doesn't swing through a wall when the horse turns.
/// </summary>
static class HorseMeasures
{
    /// <summary>From the position forwards to the middle of the capsule.</summary>
    public const float ChestAhead = 0.75f;
    public const float ChestRadius = 0.45f;
    public const float Height = 1.9f;
    /// <summary>From the position backwards to the middle of the hindquarters.</summary>
    public const float CroupBehind = 0.7f;
    public const float CroupRadius = 0.35f;
    /// <summary>From the position backwards to the end of the horse.</summary>
    public const float TailBehind = 1.4f;
    /// <summary>The distance to an obstacle, less ChestRadius, at which the head is just before it.</summary>
    public const float HeadRoom = 1.1f;
    /// <summary>The height of the highest step that a horse takes without jumping.</summary>
    public const float Step = 0.45f;
    /// <summary>The height of the highest bank that a horse goes down.</summary>
    public const float DeepestDrop = 1.3f;
    /// <summary>The steepest slope in degrees.</summary>
    public const float SteepestSlope = 42;

    /// <summary>The motor of a horse.</summary>
    public static CapsuleMotor Motor() => new()
    {
        Centre = new(0, 1, ChestAhead), Radius = ChestRadius, Height = Height, MaxSlope = SteepestSlope, StepHeight = Step,
        DeepestDrop = DeepestDrop, SlipSpeed = 2.5f, Solid = ~Layers.Mask("Water"),
    };

    /// <summary>A second collider for other horses, because the motor's capsule only covers the front.</summary>
    public static SceneObject Hindquarters() => new("Hindquarters", new(0, 1, -CroupBehind), layer: "Horse")
    {
        new CapsuleCollider { Radius = CroupRadius, Height = 1.4f },
    };

    /// <summary>
    /// Searches for obstacles as wide as a horse, above the height of a step. The way follows the slope of the ground; a horizontal one
    /// would miss obstacles downhill, and pass below fences uphill.
    /// </summary>
    public static Cast Ahead(CapsuleMotor motor, Vector3 place, Vector3 way, float distance, uint layers) =>
        new(place + new Vector3(0, Step + ChestRadius - 0.12f, 0), motor.AlongGround(way), distance, layers, ChestRadius);
}
