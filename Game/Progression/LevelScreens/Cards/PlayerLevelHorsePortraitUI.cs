using Quorvik.UI;

/// <summary>
/// Shows the player's own horses in the picture of a level. The selected horses are saved, so the picture stays the same.
/// </summary>
sealed class PlayerLevelHorsePortraitUI(HorsePortraitUI horsePortrait) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level)
    {
        if (level.Level > PlayerXPManager.Instance.GetPlayerLevel()) return;
        if (BalancingManager.Get<HorsePortraitTable>().Get(level.HorsePortraitDataID) is not { } picture) return;
        (horsePortrait.PortraitType, horsePortrait.Pose) = (picture.CameraType, picture.FirstHorsePose);
        (horsePortrait.SecondHorsePose, horsePortrait.BackgroundID) = (picture.SecondHorsePose, picture.UIBackgroundID);
        var (first, second) = GetHorses(level.Level, picture.SecondHorsePose != HorsePortraitPose.None);
        horsePortrait.Show(first, second);
    }

    static (HorseModel? First, HorseModel? Second) GetHorses(int level, bool needSecond)
    {
        if (PlayerXPManager.Instance.GetLevelUpHorses(level) is { HorseIDs: [var first, ..] } stored)
        {
            var known = PlayerHorseManager.Instance.GetHorse(first);
            if (known != null) return (known, needSecond && stored.HorseIDs.Count > 1
                ? PlayerHorseManager.Instance.GetHorse(stored.HorseIDs[1]) : null);
        }
        var chosen = LevelPortraitChoice.ChooseHorses(needSecond);
        if (chosen.First != null)
            PlayerXPManager.Instance.SetLevelUpHorses(level, chosen.First.ID, chosen.Second?.ID ?? HorseModel.NoHorse);
        return chosen;
    }
}
