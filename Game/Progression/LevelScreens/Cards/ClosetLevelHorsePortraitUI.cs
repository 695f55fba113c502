using Quorvik.UI;

/// <summary>Shows an example of a horse that can be found from this level on.</summary>
sealed class ClosetLevelHorsePortraitUI(HorsePortraitUI horsePortrait) : Component, IInformationView<ClosetLevelDef>
{
    public void Show(ClosetLevelDef level)
    {
        if (BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID) is not { } picture) return;
        (horsePortrait.PortraitType, horsePortrait.Pose, horsePortrait.BackgroundID) =
            (picture.CameraType, picture.FirstHorsePose, picture.UIBackgroundID);
        if (CustomHorseManager.Instance.GetCustomHorseModel(level.FeatureHorseID) is { } horse) horsePortrait.Show(horse);
    }
}
