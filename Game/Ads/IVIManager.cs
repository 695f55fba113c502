using Quorvik.Core;

/// <summary>Will offer a video, and give what it brings.</summary>
sealed class IVIManager : SimpleSingleton<IVIManager>
{
    public static void LaunchPopup(IVIReward reward) => Launch(new(reward));
    public static void LaunchPopup(IVIReward reward, GameMode gameModeContext) =>
        Launch(new(reward, QemDescription: gameModeContext.ToString()));
    /// <summary>For a prize that has tokens in it; they are named in the popup.</summary>
    public static void LaunchPopupForGameModeBonusRewards(string gameModeIngredientItemID, GameMode gameModeContext) =>
        Launch(new(IVIReward.BonusRewards, [gameModeIngredientItemID], gameModeContext.ToString()));
    /// <summary>Seconds that the player still has to wait, and how many of them a video takes away.</summary>
    public static void LaunchPopup(IVIReward reward, int timerStart, int timerReduction) =>
        LaunchPopup(reward, -1, timerStart, timerReduction);
    /// <param name="chain">How many videos came directly before.</param>
    public static void LaunchPopup(IVIReward reward, int chain, int timerStart, int timerReduction) =>
        Launch(new(reward, Chain: chain, TimerStart: timerStart, TimerReduction: timerReduction));

    /// <summary>Videos that can be watched now.</summary>
    public int GetWatchesAvailable() => 0;

    static void Launch(IVIContextData contextData) { }
}
