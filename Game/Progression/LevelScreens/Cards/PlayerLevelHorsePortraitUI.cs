using Quorvik.UI;

/// <summary>Shows the player's own horses in the picture of a level.</summary>
sealed class PlayerLevelHorsePortraitUI(HorsePortraitUI horsePortrait) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level)
    {
        if (level.Level > PlayerXPManager.Instance.GetPlayerLevel()) return;
        if (BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID) is not { } picture) return;
        (horsePortrait.PortraitType, horsePortrait.Pose) = (picture.CameraType, picture.FirstHorsePose);
        (horsePortrait.SecondHorsePose, horsePortrait.BackgroundID) = (picture.SecondHorsePose, picture.UIBackgroundID);
        var (first, second) = LevelPortraitChoice.GetHorses(level);
        horsePortrait.Show(first, second);
    }
}
