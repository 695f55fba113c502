/// <summary>Carries a horse through the level.</summary>
sealed class GameHorseController : Component
{
    public required CapsuleMotor Motor { get; init; }

    public float CurrentSpeed => Motor.Velocity.Length();

    public void OverridePosition(Vector3 position) => Motor.Position = position;
    public void OverrideRotation(Quaternion rotation) => Motor.Rotation = rotation;
}
