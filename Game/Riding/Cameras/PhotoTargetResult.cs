/// <summary>Something that is in a photo, and the share of the picture that it fills.</summary>
readonly record struct PhotoTargetResult(IPhotoTargetProximityObject Subject, float ScreenCoverage);
