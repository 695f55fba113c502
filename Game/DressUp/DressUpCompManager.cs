using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// The competitions in style: what is on offer, what an outfit is worth, who waits for the jury, and what that brings. The offer and
/// the entries are part of the saved game.
/// </summary>
sealed partial class DressUpCompManager : SceneSingleton<DressUpCompManager>,
    ISingletonInitialiser<PlayerXPManager, Inventory, HxTimeKeeper>
{
    /// <summary>Stars that everybody wants, and as many for those who want more.</summary>
    public const int NUM_TARGET_STARS = 5, NUM_BONUS_STARS = 5;
    /// <summary>In fifths of stars.</summary>
    public const int TARGET_STAR_INCREMENT_COUNT = 25, MAX_STAR_INCREMENT_COUNT = 50, INCREMENTS_PER_STAR = 5;
    public const int MIN_COLLECT_DELAY_SECONDS = 0;

    const int StandardComps = 3, SecondsInMinute = 60;

    readonly Dictionary<AvatarCosmeticSlot, DressUpCompAvatarCosmeticSlot> m_avatarSlotSettings = [];
    readonly Dictionary<AvatarCosmeticSlot, List<string>> m_cachedAvatarCosmeticOverrideOptions = [];
    readonly List<string> m_customCompIDs = [];

    /// <summary>True for a whole new offer, false when one competition has taken the place of another.</summary>
    public event Action<bool>? OnCurrentCompsChanged;
    /// <summary>Given the entry and the seconds in the wardrobe.</summary>
    public event Action<DressUpCompsModel.SubmittedDressUpComp, float>? OnCompSubmitted;
    /// <summary>The player has seen what the jury says. Given the entry and the fifths of stars.</summary>
    public event Action<DressUpCompsModel.SubmittedDressUpComp, int>? OnSubmittedCompCollected;

    /// <summary>The competition that the player is entering; null for none.</summary>
    public CurrentDressUpComp? CurrentlySelectedDressUpComp { get; set; }
    /// <summary>The player was a member when that competition was chosen.</summary>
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

    /// <summary>The player turns to a competition.</summary>
    public void OnBeginEvent(DressUpCompDef compDef, bool isSubComp)
    {
        CurrentlySelectedDressUpComp = new(compDef, isSubComp);
        WasUserSubscribedAtCompStart = SubscriptionsManager.Instance.IsSubscribed;
    }

    /// <summary>Offers a competition of the story, until it is removed.</summary>
    public void AddCustomComp(string compID) => m_customCompIDs.Add(compID);
    public void RemoveCustomComp(string compID) => m_customCompIDs.Remove(compID);
    public bool IsCustomComp(string compID) => m_customCompIDs.Contains(compID);

    /// <summary>The story waits for a result in it.</summary>
    public bool IsCustomDressUpComp(string compID) => MissionTasksManager.Instance.HasOpenCustomDressUpTask(compID);

    /// <summary>A competition as the screens show it.</summary>
    /// <param name="IsSubComp">It is for members.</param>
    /// <param name="AvatarCosmeticOverrides">Who is seen on its card; null for the rider of the poster.</param>
    public readonly record struct CurrentDressUpComp(DressUpCompDef CompDef, bool IsSubComp,
        IReadOnlyDictionary<AvatarCosmeticSlot, string>? AvatarCosmeticOverrides = null);
}
