using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>
/// Selects tack for a race with a theme. It dresses a copy of the horse, which is used for the race; the horse's usual tack stays the same.
/// </summary>
sealed partial class NPCCommunityCosmeticsScreen : AThemeCosmeticsScreen
{
    NPCCommunityContextData? m_context;

    /// <param name="RewardsClaimed">Whether the goal is reached, so that no more points can be earned.</param>
    public sealed record NPCCommunityContextData(PlayerHorseModel SelectedHorse, GameMode GameMode, TagListDef? TagList,
        bool RewardsClaimed) : IContextData
    {
        public EquipMode DefaultEquipMode => EquipMode.Horse;
    }

    /// <summary>Null while the screen is closed.</summary>
    public static NPCCommunityCosmeticsScreen? Instance => Single<NPCCommunityCosmeticsScreen>.Instance;

    public GameMode CurrentGameMode => m_context?.GameMode ?? GameMode.BarrelRacing;
    public TagListDef? CurrentTagList => m_context?.TagList;
    /// <summary>The copy that is being dressed.</summary>
    public PlayerHorseModel? SelectedHorse { get; private set; }
    public IReadOnlyDictionary<HorseCosmeticSlot, string>? CosmeticOverride =>
        NPCCommunityManager.Instance.GetCosmeticOverride(CurrentGameMode);

    /// <summary>When the name of a loading screen is empty, none is shown.</summary>
    public static void LaunchBarrelRace(PlayerHorseModel selectedHorse, string loadingScreen = "") => Launch(new(selectedHorse,
        GameMode.BarrelRacing, BarrelRacingManager.Instance.CurrentCourseData.TagList, GameState.Instance.BarrelRacingModel.RewardsClaimed),
        loadingScreen);

    public static void LaunchFlagChase(PlayerHorseModel selectedHorse, string loadingScreen = "") => Launch(new(selectedHorse,
        GameMode.FlagChase, FlagChaseManager.Instance.CurrentCourseData.TagList, GameState.Instance.FlagChasesModel.RewardsClaimed),
        loadingScreen);

    public void OnCosmeticClicked(HorseCosmeticDef? cosmetic) => WearSelections();

    /// <summary>Uses the selected tack for the race.</summary>
    public void ConfirmSelection()
    {
        if (FlowManager.Instance.IsTransitioning || EquipHorseCosmeticsUI.HorseEquipSession is not { } session) return;
        session.AttemptToApplySelectionsBeforeNavigating(() =>
        {
            // Cosmetics that the player can't use have been removed by now.
            WearSelections();
            NPCCommunityManager.Instance.SaveCosmeticsOverride(CurrentGameMode, SelectedHorse);
            MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
            Close();
        }, CosmeticsCartUnpurchasedItemsUI.Mode.CancelOrCart);
    }

    public override void RefreshUI()
    {
        RefreshTags();
        if (CurrentTagList == null || m_context!.RewardsClaimed) m_dressUpObjects.SetActive(false);
        m_pointsCard.Show(CurrentGameMode, CurrentTagList, SelectedHorse);
        RefreshCurrentTagFilterUI();
    }

    public void RefreshTags() => m_communityBonusScrollGrid.Refresh();

    public override bool LeaveScreenTriggerOverride(string trigger)
    {
        CurrentCosmeticsUI.LeaveScreenTriggerOverride(trigger, loadScreen: false);
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
        return true;
    }

    protected override string TitleOf(EquipMode mode) => NPCCommunityManager.Instance.GetTitleStringKey(CurrentGameMode) ?? "";

    protected override void OnCreate() => Single<NPCCommunityCosmeticsScreen>.Set(this);

    protected override async Task OnBeforeShow(FlowContext context)
    {
        m_context = context.GetUserData<NPCCommunityContextData>();
        CurrentFilterTag = null;
        HorseModelOverride = SelectedHorse = NPCCommunityManager.Instance.Dress(CurrentGameMode, m_context.SelectedHorse);
        m_communityBonusScrollGrid.SetHorseOverride(SelectedHorse);
        m_communityBonusScrollGrid.Init(TagManager.GetTags(CurrentTagList?.TagIDs ?? []), this);
        await base.OnBeforeShow(context);
        m_communityEventHeader.Key = TitleOf(EquipMode.Horse);
        WhileShown(() => EquipHorseCosmeticsUI.OnCosmeticClick += OnCosmeticClicked,
            () => EquipHorseCosmeticsUI.OnCosmeticClick -= OnCosmeticClicked);
        if (EquipHorseCosmeticsUI.HorseEquipSession is { } session)
            WhileShown(() => session.OnCosmeticsChanged += OnSelectionsChanged, () => session.OnCosmeticsChanged -= OnSelectionsChanged);
        RefreshUI();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        // The cart may have changed the selection.
        WearSelections();
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        m_pointsCard.Hide();
        if (Inventory.Exists) Inventory.Instance.SetHasNewUnseenCosmetics(false);
    }

    static void Launch(NPCCommunityContextData context, string loadingScreen) => FlowManager.Instance.ReliableTriggerWithContext(
        "NPCCommunityCosmeticsScreen", context, loadingScreen.Length > 0, loadingScreen.Length > 0 ? loadingScreen : null);

    /// <summary>Handles undo and redo; other changes are handled when they are pressed.</summary>
    void OnSelectionsChanged(bool isEquipped)
    {
        if (!isEquipped) WearSelections();
    }

    /// <summary>Copies the selection to the horse. No event is raised, because only this screen uses the copy.</summary>
    void WearSelections()
    {
        if (SelectedHorse == null || EquipHorseCosmeticsUI.HorseEquipSession is not { } session) return;
        var chosen = session.GetCurrentSelections();
        foreach (var slot in s_slots)
            SelectedHorse.EquipCosmetic(slot, chosen.GetValueOrDefault(slot) is { Length: > 0 } id ? id : null, notify: false);
        RefreshUI();
    }
}
