enum IVIReward
{
    Undefined, GameModeEnergy, DressUpRefresh, TimeTrialRefresh, FlagChaseRefresh, BarrelRacingRefresh, BonusRewards,
    DressUpCompTimerReduction, RehabTimeReduction,
}

/// <summary>Will offer a video, and give what it brings.</summary>
static class IVIManager
{
    public static void LaunchPopup(IVIReward reward, GameMode gameModeContext = GameMode.None) { }
    public static void LaunchPopupForGameModeBonusRewards(string gameModeIngredientItemID, GameMode gameModeContext) { }
}
