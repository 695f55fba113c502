/// <summary>The start or the end of a section of a flag chase.</summary>
sealed class RacingAiPathNode : Component
{
    public Vector3 Position => Transform.Position;
}
