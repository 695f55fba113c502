/// <summary>Where a stretch of a flag chase begins or ends.</summary>
sealed class RacingAiPathNode : Component
{
    public Vector3 Position => Transform.Position;
}
