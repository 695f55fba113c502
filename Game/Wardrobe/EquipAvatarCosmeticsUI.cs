using Quorvik.TreeFlowManager;
using Quorvik.UI;
using RiderMotion;

/// <summary>The panel for dressing the player.</summary>
class EquipAvatarCosmeticsUI : AEquipCosmeticsUI<AvatarCosmeticSlot, AvatarCosmeticDef>
{
    const float ReactionSeconds = 2;

    static readonly Prefab s_heading = Prefab.Of(ACosmeticHeadingUI.Build<AvatarCosmeticScrollGridCategoryUI>),
        s_owned = Prefab.Of(AvatarCosmeticItemUI.BuildOwned), s_unowned = Prefab.Of(AvatarCosmeticItemUI.BuildUnowned);

    AvatarModel? m_avatar;
    AvatarModel? m_preview;
    bool m_animPlayedForCurrentlySelectedSlot;

    public required AvatarModelComposite AvatarComposite { get; init; }
    /// <summary>Plays a gesture when the player puts something on.</summary>
    public AvatarGestures? AvatarAnimator { get; init; }
    public IReadOnlyDictionary<AvatarCosmeticSlot, Gesture> ReactionAnimTriggers { get; init; } =
        new Dictionary<AvatarCosmeticSlot, Gesture>();

    public AvatarCosmeticEquipSession? AvatarEquipSession => (AvatarCosmeticEquipSession?)m_equipCosmeticsSession;
    public AvatarModel? AvatarModel => m_avatar;

    protected override Prefab Heading => s_heading;
    protected override Prefab OwnedCard => s_owned;
    protected override Prefab UnownedCard => s_unowned;

    /// <summary>Shows another person than the player.</summary>
    public void SetModel(AvatarModel avatarModel) => m_avatar = avatarModel;

    public override void Init(ASelectCosmeticsScreen screen)
    {
        InitAvatarModelAndEquipSession();
        m_equipCosmeticsSession!.RefreshPurchaseCosts();
        HxQemTracking.Instance.ResetAvatarCosmeticTaps();
        base.Init(screen);
    }

    public override void RefreshUI(bool refreshCosmeticLists, bool subStatusChanged)
    {
        Refresh3DAvatar();
        base.RefreshUI(refreshCosmeticLists, subStatusChanged);
    }

    public void Refresh3DAvatar()
    {
        m_preview = AvatarEquipSession?.GetAvatarModelForCurrentSelections() ?? GameState.Instance.PlayerAvatar;
        AvatarComposite.Show(m_preview);
    }

    public override void CosmeticOnClick(AvatarCosmeticDef? cosmetic, bool fromDeepLink)
    {
        if (cosmetic == null) AvatarEquipSession!.UnEquipCosmeticSlot(m_currentSlot);
        else
        {
            AvatarEquipSession!.EquipCosmetic(cosmetic);
            React();
        }
        if (fromDeepLink) ScrollTo(cosmetic);
        else
        {
            HxQemTracking.Instance.IncrementAvatarCosmeticTaps();
            PlayTapSoundFX(cosmetic?.Slot ?? m_currentSlot);
        }
        RefreshUI(false, false);
    }

    public void PlayTapSoundFX(AvatarCosmeticSlot slot) => UiSounds.Play(CosmeticTapSound[slot]);

    /// <summary>Called for the first outfit. The player chooses a name next.</summary>
    public void FTUEConfirmOutfitOnClick() => ApplyAndThen(CosmeticsCartUnpurchasedItemsUI.Mode.ClearAndContinue,
        static () => FlowManager.Instance.ReliableTrigger("RenameAvatarPopup"));

    protected override string PluralKey(AvatarCosmeticSlot slot) => $"cosmetics.avatar.cosmetic_slot_name_plural_{(int)slot:00}";

    protected override void ShowOnCard(ScrollGridObject card, AvatarCosmeticSlot slot, AvatarCosmeticDef? cosmetic, bool isSelected) =>
        ((AvatarCosmeticItemUI)card).Init(this, slot, cosmetic, isSelected, m_preview, ChecksDressUpAvailability);

    protected virtual void InitAvatarModelAndEquipSession()
    {
        m_avatar ??= GameState.Instance.PlayerAvatar;
        m_equipCosmeticsSession = AvatarCosmeticManager.Instance.StartAvatarCosmeticEquipSession(m_avatar);
    }

    protected override void PopulateAllCosmeticDefs()
    {
        bool isAll = HxTutorialManager.Instance.IsTutorialCompleted(Lessons.FirstShow);
        m_allCosmeticDefs.Clear();
        foreach (var cosmetic in AvatarCosmeticManager.Instance.GetAllCosmeticDefs())
            if (isAll || PlayerOwnsCosmetic(cosmetic)) m_allCosmeticDefs.Add(cosmetic);
    }

    protected override bool CanSlotBeEmpty(AvatarCosmeticSlot slot) => slot != AvatarCosmeticSlot.None
        && BalancingManager.Get<AvatarCosmeticSlotDefTable>().GetSlot(slot) is { MandatoryEquipped: false };

    protected override bool CheckBondUnlocked(AvatarCosmeticDef cosmetic) => false;
    protected override int GetHorseBondLevel() => 1;

    protected override void ApplySlotSettings(AvatarCosmeticSlot slot)
    {
        if (slot != m_currentSlot) m_animPlayedForCurrentlySelectedSlot = false;
        base.ApplySlotSettings(slot);
    }

    /// <summary>Plays a gesture for the first new piece in a slot.</summary>
    void React()
    {
        if (m_animPlayedForCurrentlySelectedSlot) return;
        m_animPlayedForCurrentlySelectedSlot = true;
        // The light comes from the right side of the figure: a right hand at the head would throw its shadow on the face.
        if (ReactionAnimTriggers.TryGetValue(m_currentSlot, out var reaction))
            AvatarAnimator?.Play(reaction, ReactionSeconds, leftHanded: reaction == Gesture.TipHat);
    }
}
