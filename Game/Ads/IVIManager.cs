using System.Globalization;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Offers a video in exchange for something that the player lacks, and gives the reward after watching. Members get it without watching.
/// The number of videos is an energy that refills over time.
/// </summary>
sealed class IVIManager : SimpleSingleton<IVIManager>, ISingletonInitialiser
{
    /// <summary>The ad placement for each kind of reward.</summary>
    public IReadOnlyDictionary<IVIReward, string> EnumToPlacementString { get; } = new Dictionary<IVIReward, string>
    {
        [IVIReward.Undefined] = "", [IVIReward.GameModeEnergy] = "Energy", [IVIReward.DressUpRefresh] = "Style_Event",
        [IVIReward.TimeTrialRefresh] = "Time_trial", [IVIReward.FlagChaseRefresh] = "Flag_Chase",
        [IVIReward.BarrelRacingRefresh] = "Barrel_Racing", [IVIReward.BonusRewards] = "Bonus_Rewards",
        [IVIReward.DressUpCompTimerReduction] = "Dress_Up_Comp_Timer_Reduction", [IVIReward.RehabTimeReduction] = "Rehab_Time_Reduction",
    };

    /// <summary>True from the start of a video until its reward was given.</summary>
    public bool IsWatching { get; private set; }

    static int Watches => EnergyManager.Instance.GetEnergyCount(EnergyType.IVIWatch);

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise IVIManager finished");
        return Task.FromResult(true);
    }

    public static void LaunchPopup(IVIReward reward) => Launch(new(reward));
    public static void LaunchPopup(IVIReward reward, GameMode gameModeContext) =>
        Launch(new(reward, QemDescription: gameModeContext.ToString()));
    /// <summary>Offers a video for a prize that contains tokens; the popup names them.</summary>
    public static void LaunchPopupForGameModeBonusRewards(string gameModeIngredientItemID, GameMode gameModeContext) =>
        Launch(new(IVIReward.BonusRewards, [gameModeIngredientItemID], gameModeContext.ToString()));
    /// <summary>Offers a video that shortens a wait. Both values are in seconds.</summary>
    public static void LaunchPopup(IVIReward reward, int timerStart, int timerReduction) =>
        LaunchPopup(reward, -1, timerStart, timerReduction);
    /// <param name="chain">How many videos were watched directly before.</param>
    public static void LaunchPopup(IVIReward reward, int chain, int timerStart, int timerReduction) =>
        Launch(new(reward, Chain: chain, TimerStart: timerStart, TimerReduction: timerReduction));

    /// <summary>How many videos can be watched now; 0 when the service has none to show.</summary>
    public int GetWatchesAvailable() =>
        EnergyManager.Exists && HxAdvertising.Exists && HxAdvertising.Instance.IsVideoAvailable(HxAdvertising.DEFAULT_PLACEMENT_ID)
            ? Watches : 0;

    /// <summary>Returns true when the player received the reward. Only one video runs at a time, and each uses up one watch.</summary>
    public async Task<bool> WatchIVI(IVIContextData context)
    {
        if (IsWatching || Watches < 1) return false;
        IsWatching = true;
        try { return await Watch(context); }
        finally { IsWatching = false; }
    }

    public void GiveReward(IVIReward reward)
    {
        switch (reward)
        {
            case IVIReward.GameModeEnergy:
                int races = BalancingSettings.Instance.IVISettings.GameModeEnergyEarned;
                EnergyManager.Instance.IncrementEnergy(EnergyType.GameMode, races, "IVI");
                break;
            case IVIReward.DressUpRefresh: DressUpCompManager.Instance.OnRefreshCompsWithIVI(); break;
            case IVIReward.TimeTrialRefresh: TimeTrialManager.Instance.RefreshAvailableTrials(); break;
            case IVIReward.FlagChaseRefresh: FlagChaseManager.Instance.RefreshAvailableRaces(); break;
            case IVIReward.BarrelRacingRefresh: BarrelRacingManager.Instance.RefreshAvailableRaces(); break;
            case IVIReward.BonusRewards: RewardManager.Instance.GiveIVIBonusReward(); break;
            case IVIReward.DressUpCompTimerReduction: DressUpCompManager.Instance.OnReduceTimerIVICompleted(); break;
            case IVIReward.RehabTimeReduction: RehabManager.Instance.OnReduceTimeIVI(); break;
            default: Log.Error(LogID.UI, "Unhandled IVIReward: {0}", reward); break;
        }
    }

    static void Launch(IVIContextData contextData)
    {
        HxAnalytics.CTAEvent.IVI(ReasonOf(contextData), HxAnalytics.CountType.Impression, ImpressionOf(contextData));
        WatchIVIPopup.Launch(contextData);
    }

    async Task<bool> Watch(IVIContextData context)
    {
        string reason = ReasonOf(context), impression = ImpressionOf(context);
        HxAnalytics.CTAEvent.IVI(reason, HxAnalytics.CountType.Click, impression);
        var (purpose, info) = (context.GetPurposeString(), context.GetContextualInfo());
        if (SubscriptionsManager.Instance.IsSubscribed)
            HxAnalytics.Instance.IVICompleted(HxAnalytics.CompletionStatus.SubscriberBonus, null, purpose, info, context.Chain,
                context.TimerStart, context.TimerReduction);
        else
        {
            var result = await HxAdvertising.Instance.ShowRewardedVideoAd(purpose, info,
                EnumToPlacementString.GetValueOrDefault(context.Reward), context.Chain, context.TimerStart, context.TimerReduction);
            if (result is not (VideoPlayResult.Rewarded or VideoPlayResult.RewardedGrace)) return false;
        }
        HxAnalytics.CTAEvent.IVI(reason, HxAnalytics.CountType.Conversion, impression);
        GiveReward(context.Reward);
        EnergyManager.Instance.IncrementEnergy(EnergyType.IVIWatch, -1, "IVI", allowOverflow: true);
        return true;
    }

    static string ReasonOf(IVIContextData context) => $"{context.GetPurposeString()}~{context.GetContextualInfo()}";

    /// <summary>For analytics: the number of videos left, and the position of this one in a row of videos.</summary>
    static string ImpressionOf(IVIContextData context) =>
        $"{Watches}~{(context.Chain < 0 ? "null" : (context.Chain + 1).ToString(CultureInfo.InvariantCulture))}";
}
