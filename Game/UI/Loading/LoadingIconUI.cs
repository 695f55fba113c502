/// <summary>An icon that rotates while the player waits.</summary>
sealed class LoadingIconUI : Component
{
    /// <summary>In degrees per second; negative is clockwise.</summary>
    public float RotateSpeed { get; init; } = -180;

    protected override void OnUpdate() =>
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, RotateSpeed * Clock.RealDelta * MathF.PI / 180);
}
