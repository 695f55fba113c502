using Game;

/// <summary>A place on a poster, and the frozen pose of whoever takes it.</summary>
sealed class PosterCharacterPose(PoseLayer basePose, params PoseLayer[] poseLayers) : Component
{
    /// <summary>Puts somebody there.</summary>
    public void Take(Sitter performer)
    {
        performer.Subject.Transform.Place(Transform.Position, Transform.Rotation);
        performer.Hold([basePose, .. poseLayers]);
    }
}
