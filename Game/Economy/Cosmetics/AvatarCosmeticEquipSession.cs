/// <summary>A session for a rider's clothes, hair and body.</summary>
sealed class AvatarCosmeticEquipSession : ACosmeticEquipSession<AvatarCosmeticSlot, AvatarCosmeticDef>
{
    static readonly AvatarCosmeticSlot[] s_slots = Enum.GetValues<AvatarCosmeticSlot>();

    AvatarModel m_avatar;

    public AvatarCosmeticEquipSession(AvatarModel avatar)
    {
        m_avatar = avatar;
        Begin();
    }

    /// <summary>Continues the session with another rider.</summary>
    public void UpdateAvatar(AvatarModel avatar) => m_avatar = avatar;

    /// <summary>Returns a copy of the rider with the selected cosmetics, for previews.</summary>
    public AvatarModel GetAvatarModelForCurrentSelections()
    {
        var preview = new AvatarModel(m_avatar);
        var current = GetCurrentSelections();
        foreach (var slot in s_slots) preview.EquipCosmetic(slot, current.GetValueOrDefault(slot));
        return preview;
    }

    /// <summary>Returns to the outfit at the start of the session.</summary>
    public override void EquipDefaults()
    {
        if (FirstSelections is not { } first) return;
        SetAllCosmetics(first);
        RaiseCosmeticsReplaced();
    }

    protected override AvatarCosmeticDef? GetCosmeticDef(string cosmeticID) => AvatarCosmeticManager.Instance.GetCosmeticDef(cosmeticID);
    protected override IReadOnlyDictionary<AvatarCosmeticSlot, string> AddInitialHistoryEntry() => m_avatar.EquippedCosmetics;
    protected override bool IsBondUnlocked(AvatarCosmeticDef cosmetic) => false;

    protected override string? GetMandatory(AvatarCosmeticSlot slot) =>
        BalancingManager.Get<AvatarCosmeticSlotDefTable>().GetSlot(slot) is { MandatoryEquipped: true } place
            ? place.DefaultCosmeticID : null;

    protected override void ApplyCosmeticSelection(AvatarCosmeticSlot slot, string cosmeticID)
    {
        if (cosmeticID.Length == 0) AvatarCosmeticManager.Instance.UnequipCosmeticSlot(m_avatar, slot);
        else AvatarCosmeticManager.Instance.EquipCosmetic(m_avatar, cosmeticID);
    }
}
