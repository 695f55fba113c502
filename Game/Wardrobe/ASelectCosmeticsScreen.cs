using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// Base class of the screens in which the player and a horse are dressed, one at a time. Each has a panel of its own; both share one
/// shopping cart.
/// </summary>
abstract class ASelectCosmeticsScreen(TackRoom room) : HxWindow
{
    public enum EquipMode { Horse, Avatar, Undefined }

    protected readonly TackRoom m_room = room;
    readonly Tween?[] m_turns = new Tween?[2];
    bool m_ownedCosmeticsDirty, m_wasSubscribedOnLostFocus;

    /// <summary>The arguments with which such a screen can be opened.</summary>
    public interface IContextData
    {
        EquipMode DefaultEquipMode { get; }
    }

    public readonly record struct ContextData(EquipMode DefaultEquipMode, PlayerHorseModel? SelectedHorse = null) : IContextData;

    public required EquipHorseCosmeticsUI EquipHorseCosmeticsUI { get; init; }
    public required EquipAvatarCosmeticsUI EquipAvatarCosmeticsUI { get; init; }
    /// <summary>Visible only while the horse is dressed.</summary>
    public IReadOnlyList<SceneObject> HorseUIObjects { get; init; } = [];
    public HxToggle? HorseToggle { get; init; }
    public HxToggle? AvatarToggle { get; init; }
    public required HxButton CartButton { get; init; }
    public required SceneObject CartBadge { get; init; }
    public required ASmartText CartBadgeText { get; init; }
    public HxButton? UndoButton { get; init; }
    public HxButton? RedoButton { get; init; }
    public HxButton? EquipDefaultsButton { get; init; }
    public bool EquipDefaultsButtonForAvatar { get; init; }
    public required UITouchCameraControls CameraControls { get; init; }
    public required UITouchCameraControls.InputSetup HorseRotationSetup { get; init; }
    public required UITouchCameraControls.InputSetup AvatarRotationSetup { get; init; }
    /// <summary>Keeps the other figure visible while a single slot is shown.</summary>
    public bool OppositeModelEnabled { get; init; }
    /// <summary>Seconds in which a figure turns back. Each screen sets it.</summary>
    public float ResetTweenTime { get; init; } = 0.25f;

    public EquipMode Mode { get; private set; } = EquipMode.Undefined;
    /// <summary>If this is set, only this horse can be dressed.</summary>
    protected PlayerHorseModel? HorseModelOverride { get; set; }
    protected AEquipCosmeticsUI CurrentCosmeticsUI => Mode == EquipMode.Horse ? EquipHorseCosmeticsUI : EquipAvatarCosmeticsUI;

    public void SetEquipMode(EquipMode mode)
    {
        Mode = mode == EquipMode.Horse ? EquipMode.Horse : EquipMode.Avatar;
        bool isHorse = Mode == EquipMode.Horse;
        HeaderStringKey = TitleOf(Mode);
        if (Focused == this) RefreshMenuFrameOverlay();
        EquipHorseCosmeticsUI.Owner.Active = isHorse;
        EquipAvatarCosmeticsUI.Owner.Active = !isHorse;
        foreach (var one in HorseUIObjects) one.Active = isHorse;
        EquipDefaultsButton?.Owner.Active = isHorse || EquipDefaultsButtonForAvatar;
        ShowDefaults(isHorse);
        if (isHorse)
        {
            if (HorseModelOverride != null) EquipHorseCosmeticsUI.HorseModelOverride = HorseModelOverride;
            EquipHorseCosmeticsUI.Init(this);
        }
        else EquipAvatarCosmeticsUI.Init(this);
        ShowMode();
        CameraControls.SetInputSetup(isHorse ? HorseRotationSetup : AvatarRotationSetup);
        RefreshCartUI();
        RefreshUndoRedoButtons();
    }

    /// <summary>Called by the buttons for player and horse.</summary>
    public void SetEquipModeOnClick(EquipMode mode)
    {
        if (mode == Mode) return;
        CurrentCosmeticsUI.ChangeEquipMode(mode);
        // The player may have been asked about unpaid pieces and may have decided to stay.
        ShowMode();
    }

    /// <summary>Shows the other figure with what it really wears, without pieces that were tried on.</summary>
    public void RefreshOther3DModel(EquipMode mode)
    {
        if (mode == EquipMode.Avatar) EquipHorseCosmeticsUI.Refresh3DHorse();
        else EquipAvatarCosmeticsUI.Refresh3DAvatar();
    }

    public void RefreshCartUI()
    {
        int count = Sessions.Sum(session => session.GetEquippedUnownedItemsCount());
        CartBadge.Active = count > 0;
        CartButton.Interactable = count > 0;
        CartBadgeText.Text = Utils.GetNumberString(count);
        ShowCartSum();
    }

    public void RefreshUndoRedoButtons()
    {
        UndoButton?.Interactable = CurrentCosmeticsUI.GetEquipHistoryIndex() > 0;
        RedoButton?.Interactable = CurrentCosmeticsUI.GetEquipHistoryIndex() < CurrentCosmeticsUI.GetEquipHistoryCount() - 1;
    }

    /// <summary>Called by the menu frame before it leaves the screen. Returns false to let it leave at once.</summary>
    public abstract bool LeaveScreenTriggerOverride(string trigger);

    public void UndoOnClick() => CurrentCosmeticsUI.Undo();
    public void RedoOnClick() => CurrentCosmeticsUI.Redo();

    public void EquipDefaultsOnClick()
    {
        CurrentCosmeticsUI.EquipDefaults();
        RefreshUndoRedoButtons();
    }

    public void CartOnClick() => EquipCosmeticsCartPopup.LaunchEquipCosmeticsCartPopup(
        [.. Sessions.Where(session => session.GetEquippedUnownedItemsCount() > 0)]);

    /// <summary>Turns both figures back to the best angle for the current slot.</summary>
    public void ResetModelRotations()
    {
        Turn(0, HorseRotationSetup.TargetTransform, EquipHorseCosmeticsUI.CurrentSettings);
        Turn(1, AvatarRotationSetup.TargetTransform, EquipAvatarCosmeticsUI.CurrentSettings);
    }

    /// <summary>The sessions that can contain unpaid pieces, that of the player first.</summary>
    public IEnumerable<ACosmeticEquipSession> Sessions =>
        new ACosmeticEquipSession?[] { EquipAvatarCosmeticsUI.AvatarEquipSession, EquipHorseCosmeticsUI.HorseEquipSession }
            .OfType<ACosmeticEquipSession>();

    public int CostOf(CurrencyType currency) => Sessions.Sum(session => session.CurrencyCostsToPurchase.GetValueOrDefault(currency));

    /// <summary>The selected piece or the first one in the list. The main button isn't needed until everything is chosen.</summary>
    protected override SceneObject? FirstSelected => CurrentCosmeticsUI.SelectedCard ?? Ui.FirstInLists(CurrentCosmeticsUI.Owner);

    /// <summary>Returns the key of the screen's title.</summary>
    protected virtual string TitleOf(EquipMode mode) =>
        mode == EquipMode.Horse ? "cosmetics.equip_screen.horse_mode_title" : "cosmetics.equip_screen.avatar_mode_title";

    /// <summary>Override this to show the price of the cart.</summary>
    protected virtual void ShowCartSum() { }

    protected static EquipMode ModeOf(FlowContext context) =>
        context.UserDataCanCast<IContextData>() && context.GetUserData<IContextData>().DefaultEquipMode == EquipMode.Avatar
            ? EquipMode.Avatar : EquipMode.Horse;

    protected override async Task OnBeforeShow(FlowContext context)
    {
        m_room.Owner.Active = true;
        m_room.Background.SetFollowTarget(m_room.Eye.Transform);
        await base.OnBeforeShow(context);
        m_ownedCosmeticsDirty = false;
        WhileShown(() => ACosmeticEquipSession.OnCosmeticsPurchased += OnCosmeticsPurchased,
            () => ACosmeticEquipSession.OnCosmeticsPurchased -= OnCosmeticsPurchased);
        WhileShown(() => EquipHorseCosmeticsUI.OnSettingsApplied += OnHorseCosmeticSlotApplied,
            () => EquipHorseCosmeticsUI.OnSettingsApplied -= OnHorseCosmeticSlotApplied);
        WhileShown(() => EquipAvatarCosmeticsUI.OnSettingsApplied += OnAvatarCosmeticSlotApplied,
            () => EquipAvatarCosmeticsUI.OnSettingsApplied -= OnAvatarCosmeticSlotApplied);
        // Opens both panels, as each starts a session and dresses its figure.
        var mode = ModeOf(context);
        SetEquipMode(mode == EquipMode.Horse ? EquipMode.Avatar : EquipMode.Horse);
        SetEquipMode(mode);
    }

    protected override async Task OnLostFocus(FlowContext context)
    {
        ShowMode();
        m_wasSubscribedOnLostFocus = SubscriptionsManager.Instance.IsSubscribed;
        await base.OnLostFocus(context);
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        RefreshOther3DModel(Mode);
        CurrentCosmeticsUI.RefreshUI(m_ownedCosmeticsDirty, SubscriptionsManager.Instance.IsSubscribed != m_wasSubscribedOnLostFocus);
        // The piece that was just bought has moved to another group of the list.
        if (m_ownedCosmeticsDirty) CurrentCosmeticsUI.ScrollToSelectedCosmetic();
        m_ownedCosmeticsDirty = false;
        // The player continues with that piece.
        if (PreviousWindow == nameof(GenericRewardsPopup)) Focus.Begin();
        MenuFrameOverlay.Instance?.SetLeaveScreenTriggerOverride(LeaveScreenTriggerOverride);
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        m_room.Owner.Active = false;
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
    }

    /// <summary>The lists are updated when the screen is visible again.</summary>
    void OnCosmeticsPurchased() => m_ownedCosmeticsDirty = true;

    void OnHorseCosmeticSlotApplied(HorseCosmeticSlot slot) => ApplySlot(EquipMode.Horse);
    void OnAvatarCosmeticSlotApplied(AvatarCosmeticSlot slot) => ApplySlot(EquipMode.Avatar);

    void ApplySlot(EquipMode of)
    {
        if (of != Mode) return;
        ResetModelRotations();
        ShowFigures();
    }

    /// <summary>Shows the figures. If only one slot is shown, the other figure is hidden so that it isn't in the way.</summary>
    protected void ShowFigures()
    {
        bool isHorse = Mode == EquipMode.Horse;
        bool isWhole = isHorse ? EquipHorseCosmeticsUI.CurrentSlot == HorseCosmeticSlot.None
            : EquipAvatarCosmeticsUI.CurrentSlot == AvatarCosmeticSlot.None;
        HorseRotationSetup.TargetTransform?.Owner.Active = isHorse || isWhole || OppositeModelEnabled;
        AvatarRotationSetup.TargetTransform?.Owner.Active = !isHorse || isWhole || OppositeModelEnabled;
    }

    /// <summary>A horse gets plain tack, while the player gets back the outfit from before.</summary>
    void ShowDefaults(bool isHorse)
    {
        EquipDefaultsButton?.SetContent(new SuperButtonImage(ButtonLook.Icon(isHorse ? "saddle" : "undo-all", ButtonLook.Plate)));
        EquipDefaultsButton?.Owner.Get<Caption>()?.Text = Words.Of(isHorse ? "wardrobe.usual_tack" : "wardrobe.undo_all");
    }

    void ShowMode()
    {
        HorseToggle?.SetIsOnWithoutNotify(Mode == EquipMode.Horse);
        AvatarToggle?.SetIsOnWithoutNotify(Mode == EquipMode.Avatar);
    }

    /// <summary>Turns a figure to the angle of its view, in the shorter direction.</summary>
    void Turn(int number, Transform? figure, CosmeticSlotUISettings? settings)
    {
        if (figure == null || settings == null) return;
        m_turns[number]?.Stop();
        float from = Angles.Heading(figure.Forward), way = Angles.Between(from, -settings.Turn);
        if (ResetTweenTime <= 0 || !IsOn) figure.Rotation = Angles.Yaw(-settings.Turn);
        else
            m_turns[number] = Tween.FromTo(share => figure.Rotation = Angles.Yaw(from + way * share), 0f, 1f, ResetTweenTime)
                .OwnedBy(this);
    }
}
