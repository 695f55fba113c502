using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Manages the style shows: the available competitions, the scores, the submitted entries, and the rewards. The lists are part of the saved
/// game.
/// </summary>
sealed partial class DressUpCompManager : SceneSingleton<DressUpCompManager>,
    ISingletonInitialiser<PlayerXPManager, Inventory, HxTimeKeeper>
{
    /// <summary>The stars that earn the full reward.</summary>
    public const int NUM_TARGET_STARS = 5;
    /// <summary>Additional stars, which earn a bonus.</summary>
    public const int NUM_BONUS_STARS = 5;
    /// <summary>In fifths of stars.</summary>
    public const int TARGET_STAR_INCREMENT_COUNT = 25, MAX_STAR_INCREMENT_COUNT = 50, INCREMENTS_PER_STAR = 5;
    public const int MIN_COLLECT_DELAY_SECONDS = 0;

    const int StandardComps = 3, SecondsInMinute = 60;

    readonly Dictionary<AvatarCosmeticSlot, DressUpCompAvatarCosmeticSlot> m_avatarSlotSettings = [];
    readonly Dictionary<AvatarCosmeticSlot, List<string>> m_cachedAvatarCosmeticOverrideOptions = [];
    readonly List<string> m_customCompIDs = [];

    /// <summary>The argument is true when the whole list was replaced, false for a single competition.</summary>
    public event Action<bool>? OnCurrentCompsChanged;
    /// <summary>Arguments: the entry, and the seconds that the player spent dressing.</summary>
    public event Action<DressUpCompsModel.SubmittedDressUpComp, float>? OnCompSubmitted;
    /// <summary>Raised when the player has seen the result. Arguments: the entry, and its score in fifths of stars.</summary>
    public event Action<DressUpCompsModel.SubmittedDressUpComp, int>? OnSubmittedCompCollected;

    /// <summary>The competition that the player is about to enter; null for none.</summary>
    public CurrentDressUpComp? CurrentlySelectedDressUpComp { get; set; }
    /// <summary>Whether the player was a member when the competition was selected.</summary>
    public bool WasUserSubscribedAtCompStart { get; set; }

    public static DateTime CurrentTime => HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
    public static DressUpCompsModel CompsModel => GameState.Instance.DressUpComps;

    static DressUpCompSettings Settings => BalancingSettings.Instance.DressUpComps;
    static DressUpCompDefTable Table => BalancingManager.Get<DressUpCompDefTable>();

    public Task<bool> Initialise(PlayerXPManager playerXP, Inventory inventory, HxTimeKeeper time)
    {
        m_avatarSlotSettings.Clear();
        foreach (var row in BalancingManager.Get<DressUpCompAvatarCosmeticSlotTable>().Rows) m_avatarSlotSettings[row.CosmeticSlot] = row;
        CacheOverrideOptions();
        ShowPosters.AddTo(PosterGenerator.Instance.VisualDatabase.PosterSetPresets);
        ValidateCurrentComps();
        DressUpCommands.Add();
        Log.Info(LogID.BOOT, "Initialise DressUpCompManager finished");
        return Task.FromResult(true);
    }

    /// <summary>Called when the player selects a competition.</summary>
    public void OnBeginEvent(DressUpCompDef compDef, bool isSubComp)
    {
        CurrentlySelectedDressUpComp = new(compDef, isSubComp);
        WasUserSubscribedAtCompStart = SubscriptionsManager.Instance.IsSubscribed;
    }

    /// <summary>Adds a competition of the story to the list, until it is removed.</summary>
    public void AddCustomComp(string compID) => m_customCompIDs.Add(compID);
    public void RemoveCustomComp(string compID) => m_customCompIDs.Remove(compID);
    public bool IsCustomComp(string compID) => m_customCompIDs.Contains(compID);

    /// <summary>Whether a mission of the story requires a result in this competition.</summary>
    public bool IsCustomDressUpComp(string compID) => MissionTasksManager.Instance.HasOpenCustomDressUpTask(compID);

    /// <summary>A competition with the data that the screens need.</summary>
    /// <param name="IsSubComp">Whether it is for members.</param>
    /// <param name="AvatarCosmeticOverrides">Cosmetics of the person on the card; null for the poster's own rider.</param>
    public readonly record struct CurrentDressUpComp(DressUpCompDef CompDef, bool IsSubComp,
        IReadOnlyDictionary<AvatarCosmeticSlot, string>? AvatarCosmeticOverrides = null);
}
