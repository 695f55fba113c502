/// <summary>
/// How an animal counts in photos: its type, the names that tasks use for it, and the share of the picture that it must fill.
/// </summary>
readonly record struct PhotoTargetSettings(PhotoTargetType TargetType, List<string> TargetData, float TargetScreenPercentage,
    Vector3 VisibilityOffset);
