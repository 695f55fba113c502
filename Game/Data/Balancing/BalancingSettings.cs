using Quorvik.Core.Logging;

/// <summary>
/// All single values of the game's design, by subject. Times are in seconds unless noted otherwise. Values that are -1 here must be set in
/// the file.
/// </summary>
sealed record BalancingSettings
{
    public static BalancingSettings Instance => BalancingManager.Instance.Settings;

    public string ABVersion { get; init; } = "";
    public StartingValueSettings StartingValues { get; init; } = new();
    public ScoutingSettings Scouting { get; init; } = new();
    public HorseDataSettings HorseData { get; init; } = new();
    public RehabSettings Rehab { get; init; } = new();
    public HorseRescueToySettings RescueToy { get; init; } = new();
    public TimeTrialSettings TimeTrial { get; init; } = new();
    public BarrelRacingSettings BarrelRacing { get; init; } = new();
    public PowerUpSettings PowerUps { get; init; } = new();
    public DressUpCompSettings DressUpComps { get; init; } = new();
    public MissionSettings Missions { get; init; } = new();
    public SubscriptionSettings Subscriptions { get; init; } = new();
    public OfferSettings OfferSettings { get; init; } = new();
    public IVISettings IVISettings { get; init; } = new();
    public RateGameSettings RateGameSettings { get; init; } = new();
    public FlagChaseSettings FlagChaseSettings { get; init; } = new();
    public NPCCommunityRacingEventSettings NPCCommunityRacingEventSettings { get; init; } = new();
    public AnimalSettings AnimalSettings { get; init; } = new();
    public AdvertisingSettings AdvertisingSettings { get; init; } = new();
    public HorseBondingSettings BondingSettings { get; init; } = new();
}

sealed record StartingValueSettings
{
    public string StartingAvatarNameKey { get; init; } = "";
    public int StartingSC { get; init; } = -1;
    public int StartingPC { get; init; } = -1;
    public int NumHorseStallsStandard { get; init; } = -1;
    public int NumHorseStallsStandardSubs { get; init; } = -1;
    public int NumHorseStallsRehab { get; init; } = -1;
    public int NumHorseStallsRehabSubs { get; init; } = -1;
    /// <summary>The horses that a new player can choose from.</summary>
    public IReadOnlyList<string> StartingHorseIDs { get; init; } = [];
    /// <summary>Their names, in the same order.</summary>
    public IReadOnlyList<string> StartingHorseNames { get; init; } = [];
}

sealed record ScoutingSettings
{
    public int NumHorsesPerScout { get; init; } = -1;
    public int NumFreeTransfers { get; init; } = -1;
    public int NumFreeTransfersSubs { get; init; } = -1;
    public int PCCostForExtraTransfer { get; init; } = -1;
    public int TransferEscalatingCostMultiplier { get; init; } = -1;
    public MinMax UncertaintyRadiusRange { get; init; }
    public int UncertaintyOffset { get; init; }
    public int CharmsUnlockLevel { get; init; }
    public float ScoutingPositionHistoryInterval { get; init; }
    public float TimeTrialPositionHistoryInterval { get; init; }
    public int HistoricalPositions { get; init; }
    public float PickupCollectionRadius { get; init; } = 3;
}

sealed record HorseDataSettings
{
    public int HorseHeightMin { get; init; } = -1;
    public int HorseHeightMax { get; init; } = -1;
}

sealed record RehabSettings
{
    public int SkipCostMultiplier { get; init; } = -1;
    public int TimerReductionSecondsMin { get; init; } = -1;
    public int TimerReductionSecondsMax { get; init; } = -1;
    public int ReduceTimerSCCostExponent { get; init; } = -1;
    public float ReduceTimerSCCostMultiplier { get; init; } = -1;
    public float ReduceTimerSCPercentage { get; init; } = -1;
    public int ReduceTimerSCCostMax { get; init; } = -1;
    public int ReduceTimerSCCooldown { get; init; } = -1;
    public int ReduceTimerByItemQuantity { get; init; } = -1;
    public float ReduceTimerByItemPercentage { get; init; } = -1;
    public int ReduceTimerItemCooldown { get; init; } = -1;
    public float ReduceTimerByMinigamePercentage { get; init; } = -1;
    public int ReduceTimerMinigameCooldown { get; init; } = -1;
}

sealed record HorseRescueToySettings
{
    public int XPForHorseRescue { get; init; } = -1;
}

sealed record TimeTrialSettings
{
    public int CountdownTime { get; init; } = -1;
    public int StartingGait { get; init; } = -1;
    public float OffCourseDistance { get; init; } = -1;
    /// <summary>In minutes.</summary>
    public int CourseRolloverTime { get; init; }
    public int NextVisibleCheckpoints { get; init; }
    public int TimeTrialMaxLossStars { get; init; }
    public float TimeTrialMaxLossPercent { get; init; }
    public int TimeTrialMaxRetries { get; init; }
}

/// <summary>Settings that barrel races and flag chases share.</summary>
abstract record ARaceSettings
{
    public int AvailableCourses { get; init; }
    /// <summary>In minutes.</summary>
    public int CourseRolloverTime { get; init; }
    public IReadOnlyList<int> WinsPerRank { get; init; } = [];
    public float SubscriberRaceRewardsMultiplier { get; init; } = 1;
}

sealed record BarrelRacingSettings : ARaceSettings
{
    public int StartingGait { get; init; } = -1;
    public float StaminaRegenMod { get; init; }
    public float SprintDrainRateMod { get; init; }
    public float QuickTurnDrainRateMod { get; init; }
    public float BarrelKnockPenalty { get; init; }
}

sealed record PowerUpSettings
{
    public float SpeedBoostSpeedMultiplier { get; init; } = 1.5f;
    public float SpeedBoostAccelMultiplier { get; init; } = 2;
    public float SpeedBoostDuration { get; init; } = 2;
    public float FreezeTimerDuration { get; init; } = 2;
}

sealed record DressUpCompSettings
{
    public int NumStarIncrementsForMeetingTags { get; init; } = -1;
    public int NumStarIncrementsForFillingAllSlots { get; init; } = -1;
    public int DressUpMaxStarIncrementsFromTagValues { get; init; } = -1;
    public int DressUpRequiredTagInstancePoints { get; init; } = -1;
    public int DressUpBonusTagInstancePoints { get; init; } = -1;
    public IReadOnlyList<int> CosmeticRarityPoints { get; init; } = [];
    /// <summary>In minutes.</summary>
    public int EventRolloverTime { get; init; }
    public int SubscriberEventsToGenerate { get; init; } = 1;
    public int SubscriberEventTimeCollectMinutes { get; init; } = 60;
    public float SubscriberEventRewardMultiplier { get; init; } = 3;
    public string SubscriberEventBonusRewardID { get; init; } = "";
}

sealed record MissionSettings
{
    public float POIObjectiveUncertaintyRadiusAdded { get; init; }
}

sealed record SubscriptionSettings
{
    public string DailyRewardID { get; init; } = "";
    public string DailyRewardIDLegacy2xPCReward { get; init; } = "";
    public int AdditionalCharmSlots { get; init; } = -1;

    public string GetDailyRewardID(IReadOnlyList<string> abBuckets) =>
        abBuckets.Contains("2xPCRewards") ? DailyRewardIDLegacy2xPCReward : DailyRewardID;
}

sealed record OfferSettings
{
    public int OffersUnlockPlayerLevel { get; init; } = -1;
    public int FTOPlayerLevel { get; init; } = -1;
    public int FTODurationHours { get; init; } = -1;
    public int FTOUpsellIntervalSeconds { get; init; } = -1;
}

sealed record IVISettings
{
    public int GameModeEnergyEarned { get; init; } = -1;
    public string GameModeEnergyInGameStoryProductID { get; init; } = "";
    public float DonationMatchSCMultiplier { get; init; } = 1;
    public float StyleEventReductionPercentage { get; init; } = 0.5f;
    public int MaxRehabIVIWatches { get; init; } = 5;
    public IReadOnlyList<float> RehabTimeReductionPerWatch { get; init; } = [];
    public float DonationMatchTokenMultiplier { get; init; } = 1;

    /// <summary>After the end of the list, the last value is used.</summary>
    public float GetRehabReductionAmount(int ivisWatched)
    {
        if (RehabTimeReductionPerWatch.Count > 0)
            return RehabTimeReductionPerWatch[Math.Clamp(ivisWatched, 0, RehabTimeReductionPerWatch.Count - 1)];
        Log.Error(BalancingLogID.BALANCING, "m_rehabTimeReductionPerWatch is empty");
        return 0;
    }
}

sealed record RateGameSettings
{
    public int PlayerLevelRequirement { get; init; }
}

sealed record FlagChaseSettings : ARaceSettings;

sealed record NPCCommunityRacingEventSettings
{
    public IReadOnlyList<int> CosmeticRarityPoints { get; init; } = [];
    public int TagMatchingPoints { get; init; }
}

sealed record AnimalSettings
{
    public bool SpawnAnimalsInFtue { get; init; }
}

sealed record AdvertisingSettings
{
    public bool OfferwallEnabled { get; init; } = true;
}

sealed record HorseBondingSettings
{
    /// <summary>Shares of the XP for the next level at which the player gets a message.</summary>
    public IReadOnlyList<float> XPMilestoneToastThresholds { get; init; } = [];
    public int StandardStableHandStalls { get; init; } = -1;
    public int SubscriberStableHandStalls { get; init; } = -1;
    public int SkipCostMultiplier { get; init; } = -1;
}
