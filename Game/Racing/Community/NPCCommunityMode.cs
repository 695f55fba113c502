/// <summary>What the event of the week is for one kind of race.</summary>
sealed class NPCCommunityMode(GameMode gameMode)
{
    /// <summary>The key of the closet's title while no theme gives it a name.</summary>
    public required string TitleStringKey { get; init; }
    /// <summary>In force during the lessons, and what other riders wear while there is no event; empty for none.</summary>
    public string DefaultStyleEventID { get; init; } = "";

    public GameMode GameMode => gameMode;
    /// <summary>What the last race has earned.</summary>
    public int PointsForAnimation { get; set; }
    /// <summary>The goal is reached.</summary>
    public bool CommunityRewardsReady { get; set; }
    /// <summary>Somebody has taken the prize, to show and give it.</summary>
    public bool CommunityRewardsClaimed { get; set; }
    /// <summary>What the horse wears for the event in place of her own things; null for these.</summary>
    public IReadOnlyDictionary<HorseCosmeticSlot, string>? CosmeticOverride { get; set; }
    /// <summary>Whom it was chosen for: mane and tail suit nobody else.</summary>
    public long DressedHorseID { get; set; }

    public INPCCommunityModel Model => gameMode == GameMode.FlagChase ? GameState.Instance.FlagChasesModel
        : GameState.Instance.BarrelRacingModel;
    public bool ShouldOverrideEvent => gameMode == GameMode.FlagChase && !FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
    public CommunityRacingStyleEventDef? OverrideEvent => ShouldOverrideEvent ? DefaultEvent : null;
    public CommunityRacingStyleEventDef? DefaultEvent =>
        BalancingManager.Get<CommunityRacingStyleEventTable>().GetEventDef(DefaultStyleEventID);
}
