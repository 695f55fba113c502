/// <summary>A visible photo target with its measurements from the current frame.</summary>
/// <param name="ScreenRect">The target's area in pixels, from the lower left; can extend beyond the screen.</param>
/// <param name="Distance">Distance from the camera, in metres.</param>
/// <param name="ScreenCoverage">The share of the picture that the target fills; above 1 if it is larger than the picture.</param>
/// <param name="AngleToTarget">Degrees between the camera's direction and the target.</param>
/// <param name="Objectives">The open tasks that ask for this target. The list is reused in the next frame.</param>
readonly record struct PhotoTargetResult(
    IPhotoTargetProximityObject Subject, Rect ScreenRect, bool IsFullyInFrame, float Distance, float ScreenCoverage, float AngleToTarget,
    IReadOnlyList<PlayerTaskPhotoObjective> Objectives);
