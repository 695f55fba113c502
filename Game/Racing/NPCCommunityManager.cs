using Quorvik.Core;

/// <summary>Will run the event of the week; until then there is none.</summary>
sealed partial class NPCCommunityManager : SceneSingleton<NPCCommunityManager>, ISingletonInitialiser<GameSaveManager, TagManager>
{
    public Task<bool> Initialise(GameSaveManager save, TagManager tags)
    {
        InitOutfits();
        return Task.FromResult(true);
    }

    public event Action? OnEventChanged { add { } remove { } }

    /// <summary>Null when there is none.</summary>
    public CommunityRacingStyleEventDef? GetStyleEvent(GameMode mode) => null;
    /// <summary>What so many courses ask horses to wear; null without an event.</summary>
    public IReadOnlyList<string>? GetRandomTagListIDs(GameMode mode, int count) => null;
    public TimeSpan GetTimeTillEventExpires() => TimeSpan.Zero;

    public void GrantCommunityPoints(BarrelRacingManager.CourseData course) { }
    public void GrantCommunityPoints(FlagChaseManager.CourseData course) { }
    /// <summary>What the last race has earned.</summary>
    public int GetPointsForAnimation(GameMode mode) => 0;
    public bool GetCommunityRewardsReady(GameMode mode) => false;
    public bool GetCommunityRewardsClaimed(GameMode mode) => false;
    public void CommunityRewardsSeenAndClaimed(GameMode mode, bool seenAndClaimed) { }

    /// <summary>The ridden horse, in what was chosen for the event.</summary>
    public PlayerHorseModel? GetHorse(GameMode mode) => PlayerHorseManager.Instance.GetCurrentRidingHorse();
    /// <summary>Null when she wears what she always does.</summary>
    public IReadOnlyDictionary<HorseCosmeticSlot, string>? GetCosmeticOverride(GameMode mode) => null;
    /// <summary>Will keep what the ridden horse wears for the event; null takes it off.</summary>
    public void SaveCosmeticsOverride(GameMode mode, PlayerHorseModel? horse) { }
}
