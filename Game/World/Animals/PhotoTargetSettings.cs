/// <summary>How an animal counts in photos: what it is, what tasks may ask of it, and the share of the picture that it has to fill.</summary>
readonly record struct PhotoTargetSettings(PhotoTargetType TargetType, List<string> TargetData, float TargetScreenPercentage,
    Vector3 VisibilityOffset);
