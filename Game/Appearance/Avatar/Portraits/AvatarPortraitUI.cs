using Quorvik.Graphics;
using Quorvik.UI;

/// <summary>Shows a picture of a rider as she is dressed now. Give it a square box, and show her again when she has changed.</summary>
sealed class AvatarPortraitUI : APortraitUI<AvatarPortraitManager, AvatarPortraitData, AvatarPortraitHash>, IInformationView<AvatarModel?>
{
    public AvatarPortraitPose Pose { get; init; }
    public AvatarPortraitType PortraitType { get; init; }
    public bool ShowMannequin { get; init; }

    /// <summary>Without a rider the image is switched off.</summary>
    public void Show(AvatarModel? avatarModel)
    {
        if (avatarModel == null) Owner.Active = false;
        else Show(new AvatarPortraitData(avatarModel, Pose, PortraitType, ShowMannequin));
    }
}
