/// <summary>The position of the player and the camera for the result of a race.</summary>
/// <param name="Lens">The vertical field of view in degrees.</param>
readonly record struct CourseStage(CoursePose Player, Vector3 Eye, Vector3 LooksAt, float Lens)
{
    /// <summary>The positions of the riders beside the player; null when there are none.</summary>
    public CoursePose? Left { get; init; }
    public CoursePose? Right { get; init; }
}
