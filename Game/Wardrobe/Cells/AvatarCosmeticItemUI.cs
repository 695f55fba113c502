/// <summary>The card of a piece of clothing.</summary>
sealed class AvatarCosmeticItemUI : ACosmeticItemUI<AvatarCosmeticSlot, AvatarCosmeticDef>
{
    /// <summary>Slots without a details popup, as there is nothing to tell about hair, face or body.</summary>
    static readonly AvatarCosmeticSlot[] s_noInfoPopupSlots =
    [
        AvatarCosmeticSlot.Hair, AvatarCosmeticSlot.HairColour, AvatarCosmeticSlot.Face, AvatarCosmeticSlot.EyeColour,
        AvatarCosmeticSlot.Body, AvatarCosmeticSlot.SkinColour,
    ];

    readonly AvatarCosmeticDefComposite m_cosmeticComposite = new();
    EquipAvatarCosmeticsUI? m_equipAvatarUI;

    public static SceneObject BuildOwned() => Build(isOwned: true);
    public static SceneObject BuildUnowned() => Build(isOwned: false);

    protected override AEquipCosmeticsUI<AvatarCosmeticSlot, AvatarCosmeticDef>? Panel => m_equipAvatarUI;
    protected override bool HasDetails => !s_noInfoPopupSlots.Contains(m_slot);

    public void Init(EquipAvatarCosmeticsUI panel, AvatarCosmeticSlot slot, AvatarCosmeticDef? cosmetic, bool currentlySelected,
        AvatarModel? model, bool checkDressUpAvailability)
    {
        (m_equipAvatarUI, m_cartPopup) = (panel, null);
        (m_currentlyUISelected, m_checkDressUpAvailability) = (currentlySelected, checkDressUpAvailability);
        Fill(slot, cosmetic, model?.GetEquippedCosmetic(slot), model != null);
    }

    public void Init(EquipCosmeticsCartPopup cartPopup, AvatarCosmeticSlot slot, AvatarCosmeticDef? cosmetic)
    {
        (m_equipAvatarUI, m_cartPopup) = (null, cartPopup);
        m_currentlyUISelected = m_checkDressUpAvailability = false;
        Fill(slot, cosmetic, null, hasModel: false);
    }

    protected override void ShowOnComposite(AvatarCosmeticDef? cosmetic) => m_cosmeticComposite.Show(cosmetic);
    protected override bool CanBeUsedInDressUp(string cosmeticID) =>
        DressUpCompManager.Instance.CanAvatarCosmeticBeUsed(cosmeticID, checkOwned: false);
    protected override bool IsBondUnlocked(AvatarCosmeticDef cosmetic) => false;
    protected override void LaunchDetails(AvatarCosmeticDef cosmetic) => CosmeticItemDetailsPopup.Launch(cosmetic);

    static SceneObject Build(bool isOwned)
    {
        var cell = new AvatarCosmeticItemUI();
        return cell.Build(isOwned, cell.m_cosmeticComposite);
    }
}
