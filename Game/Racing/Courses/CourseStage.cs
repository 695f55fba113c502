/// <summary>Where somebody waits for a result, and the view of it.</summary>
/// <param name="Lens">Degrees from top to bottom.</param>
readonly record struct CourseStage(CoursePose Player, Vector3 Eye, Vector3 LooksAt, float Lens)
{
    /// <summary>Of those who stand beside; null where the player is alone.</summary>
    public CoursePose? Left { get; init; }
    public CoursePose? Right { get; init; }
}
