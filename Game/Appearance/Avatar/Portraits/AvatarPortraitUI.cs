using Quorvik.Graphics;
using Quorvik.UI;

/// <summary>
/// Shows the portrait of a rider in the current clothes. It needs a square box; call Show again when the clothes have changed.
/// </summary>
sealed class AvatarPortraitUI : APortraitUI<AvatarPortraitManager, AvatarPortraitData, AvatarPortraitHash>, IInformationView<AvatarModel?>
{
    public AvatarPortraitPose Pose { get; init; }
    public AvatarPortraitType PortraitType { get; init; }
    public bool ShowMannequin { get; init; }

    /// <summary>Null switches the image off.</summary>
    public void Show(AvatarModel? avatarModel)
    {
        if (avatarModel == null) Owner.Active = false;
        else Show(new AvatarPortraitData(avatarModel, Pose, PortraitType, ShowMannequin));
    }
}
