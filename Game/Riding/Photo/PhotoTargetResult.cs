/// <summary>Something that is in the picture, as it was measured in this frame.</summary>
/// <param name="ScreenRect">In pixels from the lower left; it may reach beyond the screen.</param>
/// <param name="Distance">In metres from the camera.</param>
/// <param name="ScreenCoverage">The share of the picture that it fills; above 1 when it is larger than that.</param>
/// <param name="AngleToTarget">Degrees from the middle of the view.</param>
/// <param name="Objectives">The open tasks that ask for it. The list is used again in the next frame.</param>
readonly record struct PhotoTargetResult(
    IPhotoTargetProximityObject Subject, Rect ScreenRect, bool IsFullyInFrame, float Distance, float ScreenCoverage, float AngleToTarget,
    IReadOnlyList<PlayerTaskPhotoObjective> Objectives);
