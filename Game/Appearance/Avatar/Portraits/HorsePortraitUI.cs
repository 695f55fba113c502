using Quorvik.Graphics;
using Quorvik.UI;

/// <summary>
/// Shows the portrait of a horse in its current tack. It needs a square box; call Show again when the tack has changed: <code>new
/// Box("Horse", Pin.At(Align.Centre, 256, 256)) { new HorsePortraitUI { PortraitType = HorsePortraitType.Head } }</code>
/// </summary>
sealed class HorsePortraitUI : APortraitUI<HorsePortraitManager, HorsePortraitData, HorsePortraitHash>, IInformationView<HorseModel>
{
    public HorsePortraitType PortraitType { get; set; } = HorsePortraitType.Body;
    public string BackgroundID { get; set; } = "";
    public HorsePortraitPose Pose { get; set; } = HorsePortraitPose.Standing;
    public HorsePortraitPose SecondHorsePose { get; set; }
    public bool ShowTack { get; init; } = true;
    public bool ShowMannequin { get; init; }

    public void Show(HorseModel horseModel) =>
        Show(new HorsePortraitData(horseModel, Pose, PortraitType, BackgroundID, ShowTack, isMannequin: ShowMannequin));

    /// <summary>Shows two horses together; does nothing when the first one is null.</summary>
    public void Show(HorseModel? horseModel, HorseModel? secondHorseModel)
    {
        if (horseModel == null) return;
        Show(new HorsePortraitData(horseModel, Pose, PortraitType, BackgroundID, ShowTack, secondHorseModel,
            SecondHorsePose, ShowMannequin));
    }
}
