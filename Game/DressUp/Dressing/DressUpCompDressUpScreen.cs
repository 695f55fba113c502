using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>
/// The screen for dressing rider and horse for a competition. It dresses copies, so that the player's own outfit stays the same. Tags and
/// stars are updated after every change.
/// </summary>
sealed partial class DressUpCompDressUpScreen : AThemeCosmeticsScreen
{
    DressUpCompDef m_compDef = new();
    bool m_changedAvatarCosmetic, m_changedHorseCosmetic, m_isSubmitting;
    double m_screenEnterTime;

    /// <summary>Null while the screen is closed.</summary>
    public static DressUpCompDressUpScreen? Instance => Single<DressUpCompDressUpScreen>.Instance;

    public DressUpCompType CompType => m_compDef.CompType;
    bool HasHorse => CompType != DressUpCompType.AvatarOnly;
    bool HasAvatar => CompType != DressUpCompType.HorseOnly;

    /// <summary>A copy of the horse with the selected cosmetics; null when the competition has no horse.</summary>
    PlayerHorseModel? DressedHorse => HasHorse ? EquipHorseCosmeticsUI.HorseEquipSession?.GetHorseModelForCurrentSelections() : null;
    AvatarModel? DressedAvatar => HasAvatar ? EquipAvatarCosmeticsUI.AvatarEquipSession?.GetAvatarModelForCurrentSelections() : null;

    /// <summary>When the name of a loading screen is empty, none is shown.</summary>
    public static void Launch(EquipMode defaultEquipMode, string? loadingScreen) => FlowManager.Instance.ReliableTriggerWithContext(
        "DressUpCompDressUpScreen", new ContextData(defaultEquipMode), !string.IsNullOrEmpty(loadingScreen),
        string.IsNullOrEmpty(loadingScreen) ? null : loadingScreen);

    /// <summary>Whether the player could buy it now.</summary>
    public static bool IsForSale(ICosmeticDef cosmetic) =>
        cosmetic.UnlockSource == UnlockSource.Level && PlayerXPManager.Instance.GetPlayerLevel() >= cosmetic.PlayerUnlockLevel
        && HxTutorialManager.Instance.IsFTUEComplete() && (!cosmetic.SubsOnly || SubscriptionsManager.Instance.IsSubscribed);

    public void ChangeHorseOnClick(int direction)
    {
        EquipHorseCosmeticsUI.ChangeHorseOnClick(direction);
        RefreshUI();
    }

    public void SelectHorseOnClick() => HorseSelectScreen.Launch(HorseSelected, HorseTraitsManager.TraitActiveContext.StyleEvent,
        GameMode.StyleEvent, autoScrollToHorse: true, m_horsePanel.CurrentHorseID);

    public override void RefreshUI()
    {
        var (horse, avatar) = (DressedHorse, DressedAvatar);
        RefreshSubmitButton();
        m_tagsUI.Refresh(horse, avatar);
        RefreshFilterNotes();
        m_pendingScoreUI.RefreshUI(DressUpCompManager.Instance.CalculateStarIncrements(m_compDef, horse, avatar));
    }

    /// <summary>If something prevents the submission, it shows the first reason and does nothing else.</summary>
    public void SubmitOnClick()
    {
        if (FlowManager.Instance.IsTransitioning) return;
        var missing = DressUpCompManager.Instance.GetMissingRequiredTags(m_compDef, DressedHorse, DressedAvatar);
        if (missing.Count > 0)
        {
            DressUpCompTagsNotMetPopup.Launch(missing);
            return;
        }
        int cost = SubmitCost;
        if (cost > 0 && EnergyManager.Instance.GetEnergyCount(EnergyType.GameMode) < cost)
        {
            IVIManager.LaunchPopup(IVIReward.GameModeEnergy, GameMode.StyleEvent);
            return;
        }
        List<ACosmeticEquipSession> sessions = [.. UsedSessions];
        if (sessions.Exists(session => session.GetEquippedUnownedItemsCount() > 0))
        {
            ConfirmationPopup.LaunchCosmeticsCartUnpurchasedItemsPopup(
                () => EquipCosmeticsCartPopup.OpenInsteadOfQuestion(sessions), null,
                CosmeticsCartUnpurchasedItemsUI.Mode.CancelOrCart, sessions);
            return;
        }
        if (UnchangedKey is not { } key) Submit();
        else ConfirmationPopup.LaunchGenericConfirmationPopupStringKeys(Submit, closePopupBeforeConfirmAction: false,
            "core.confirmation.header", key, "dress_up.dress_up_screen.submit", "core.cancel",
            cost: cost < 1 ? new(IsFree: true) : new(cost, Energy: EnergyType.GameMode));
    }

    /// <summary>State for the driver.</summary>
    public object Describe() => new
    {
        filter = CurrentFilterTag?.TagID,
        stars = DressUpCompManager.Instance.CalculateStarIncrements(m_compDef, DressedHorse, DressedAvatar),
        horse = m_horsePanel.CurrentHorseID, tack = DressedHorse?.EquippedCosmetics.Values.ToArray(),
        clothes = DressedAvatar?.EquippedCosmetics.Values.ToArray(),
        held = DressUpCompManager.Instance.GetSubmittedComps().SelectMany(entry => entry.AvatarCosmetics.Values)
            .Where(id => id.Length > 0 && !DressUpCompManager.Instance.CanAvatarCosmeticBeUsed(id, checkOwned: false)).ToArray(),
    };

    /// <summary>Asks for confirmation, because the outfit would be lost.</summary>
    public override bool LeaveScreenTriggerOverride(string trigger)
    {
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
        return AnythingNotDefaultEquipped() && ConfirmationPopup.LaunchGenericConfirmationPopupStringKeys(
            () => FlowManager.Instance.EnqueueTrigger(trigger), closePopupBeforeConfirmAction: true,
            "dress_up.exit_confirmation_title", "dress_up.exit_confirmation_desc", "core.leave", "core.back",
            yesLosesSomething: true);
    }

    protected override string TitleOf(EquipMode mode) => m_compDef.NameKey;

    protected override void OnCreate() => Single<DressUpCompDressUpScreen>.Set(this);

    protected override async Task OnBeforeShow(FlowContext context)
    {
        var selected = DressUpCompManager.Instance.CurrentlySelectedDressUpComp;
        m_compDef = selected?.CompDef ?? new();
        OptionalMusicOverride = DressUpCards.MusicOf(selected is { IsSubComp: true });
        CurrentFilterTag = null;
        m_isSubmitting = m_changedAvatarCosmetic = m_changedHorseCosmetic = false;
        m_horsePanel.Reset();
        m_avatarPanel.Reset();
        m_room.HorseTarget.Parent!.Owner.Active = HasHorse;
        m_room.RiderTarget.Parent!.Owner.Active = HasAvatar;
        await base.OnBeforeShow(context);
        m_screenEnterTime = Clock.Now;
        m_modeSelectUI.Active = CompType == DressUpCompType.HorseAndAvatar;
        m_compDefComposite.Show(m_compDef);
        m_npcChallengerDataComposite.Show(NPCChallengerManager.Instance.GetCurrentChallenge(GameMode.StyleEvent, m_compDef.ID));
        m_tagsUI.Init(m_compDef, DressedHorse, DressedAvatar, this);
        RefreshUI();
        WhileShown(Listen, StopListening);
    }

    int SubmitCost =>
        HorseTraitsManager.Instance.GetEnergyEarnedFromDressUpCompSubmission(HasHorse ? EquipHorseCosmeticsUI.CurrentHorse : null) < 1
            ? m_compDef.EnergyCost : 0;

    /// <summary>The session for the horse comes first.</summary>
    IEnumerable<ACosmeticEquipSession> UsedSessions
    {
        get
        {
            if (HasHorse && EquipHorseCosmeticsUI.HorseEquipSession is { } tack) yield return tack;
            if (HasAvatar && EquipAvatarCosmeticsUI.AvatarEquipSession is { } clothes) yield return clothes;
        }
    }

    /// <summary>Text key of a warning when rider or horse haven't been changed; null for none.</summary>
    string? UnchangedKey
    {
        get
        {
            bool horse = HasHorse && !m_changedHorseCosmetic, avatar = HasAvatar && !m_changedAvatarCosmetic;
            return (horse, avatar) switch
            {
                (true, true) => "dress_up.unchanged_both_confirm_desc",
                (true, false) => "dress_up.unchanged_horse_confirm_desc",
                (false, true) => "dress_up.unchanged_avatar_confirm_desc",
                _ => null,
            };
        }
    }

    void Listen()
    {
        EnergyManager.Instance.OnEnergyAmountChanged += OnEnergyAmountChanged;
        m_horsePanel.OnCosmeticsChanged += OnHorseCosmeticsChanged;
        m_avatarPanel.OnCosmeticsChanged += OnAvatarCosmeticsChanged;
    }

    void StopListening()
    {
        if (EnergyManager.Exists) EnergyManager.Instance.OnEnergyAmountChanged -= OnEnergyAmountChanged;
        m_horsePanel.OnCosmeticsChanged -= OnHorseCosmeticsChanged;
        m_avatarPanel.OnCosmeticsChanged -= OnAvatarCosmeticsChanged;
    }

    void OnHorseCosmeticsChanged(bool cosmeticEquipped)
    {
        m_changedHorseCosmetic |= cosmeticEquipped;
        RefreshUI();
    }

    void OnAvatarCosmeticsChanged(bool cosmeticEquipped)
    {
        m_changedAvatarCosmetic |= cosmeticEquipped;
        RefreshUI();
    }

    void OnEnergyAmountChanged(EnergyType type, int change, int amount, PlayerHorseModel? horse)
    {
        if (type == EnergyType.GameMode) RefreshSubmitButton();
    }

    void HorseSelected(PlayerHorseModel? horse)
    {
        if (horse == null) return;
        EquipHorseCosmeticsUI.SetSelectedHorse(horse.ID);
        RefreshUI();
    }

    /// <summary>Ignores repeated presses.</summary>
    void Submit()
    {
        if (m_isSubmitting) return;
        m_isSubmitting = true;
        foreach (var session in UsedSessions)
        {
            session.RemoveUnavailableCosmetics();
            session.ApplyCurrentSelections();
        }
        var (horse, avatar) = (DressedHorse, DressedAvatar);
        var entry = DressUpCompManager.Instance.SubmitToComp(m_compDef, HasHorse ? m_horsePanel.CurrentHorseID : HorseModel.NoHorse, horse,
            avatar, (float)(Clock.Now - m_screenEnterTime), debugIgnoreRequirements: false);
        if (entry != null) DressUpCompSubmittedScreen.Launch(entry, horse, avatar);
        else m_isSubmitting = false;
    }

    bool AnythingNotDefaultEquipped() => DressedHorse is { } horse && horse.EquippedCosmetics.Values.Any(static id =>
        BalancingManager.Get<HorseCosmeticDefTable>().TryGet(id, out var tack) && tack.Rarity > Rarity.Default);

    void RefreshSubmitButton()
    {
        if (SubmitCost > 0) Utils.SetButtonEnergyCost(m_submitButton, EnergyType.GameMode, m_compDef.EnergyCost);
        else Utils.SetButtonFreeCost(m_submitButton);
    }

    void RefreshFilterNotes()
    {
        bool isOfHorse = CurrentFilterTag != null && TagManager.IsHorseVisualTag(CurrentFilterTag.TagID);
        RefreshCurrentTagFilterUI();
        m_horseTagFilterUI.Active = isOfHorse;
        if (!isOfHorse) return;
        int count = DressUpCompManager.Instance.GetHorsesThatCanBeSubmittedToCurrentComp()
            .Count(horse => TagManager.TagListHasMatchingTag(horse.GetAllTagIDs(true, false), CurrentFilterTag!.TagID));
        m_noHorsesMatchFilterUI.Active = count == 0;
        m_horsesMatchFilterUI.Active = count > 0;
        m_horsesMatchFilterText.SetText(count == 1 ? Words.Of("dress_up.horse_filter.matching_horse_singular")
            : Words.Of("dress_up.horse_filter.matching_horses_plural", Utils.GetNumberString(count)));
    }
}
