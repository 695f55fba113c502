using Game;

/// <summary>Who stands where on a poster, and how the camera looks at them. Whoever has no pose stays away.</summary>
sealed class PosterPoseSet : Component
{
    public PosterCharacterPose? AvatarPose { get; init; }
    public PosterCharacterPose? PrimaryHorsePose { get; init; }
    public PosterCharacterPose? SecondaryHorsePose { get; init; }
    public required VirtualCamera Camera { get; init; }
    public required SubjectFraming Framing { get; init; }
    /// <summary>What of the horses and the rider has to be in the picture.</summary>
    public HorseView HorseView { get; init; } = HorseView.All[HorsePortraitType.Body];
    public AvatarView AvatarView { get; init; } = AvatarView.All[AvatarPortraitType.Body];
    /// <summary>The rider sits on the first horse, wherever her own place is.</summary>
    public bool IsMounted { get; init; }
}
