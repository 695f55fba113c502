/// <summary>The marker of a fence, with the centre of the collider that it was made for.</summary>
sealed class JumpingObstacleVisual : Component
{
    public Vector3 ColliderCenter { get; init; }
    public Vector3 ColliderSize { get; init; } = Vector3.One;
}
