/// <summary>A session for a horse's tack, mane, tail and trail.</summary>
sealed class HorseCosmeticEquipSession : ACosmeticEquipSession<HorseCosmeticSlot, HorseCosmeticDef>
{
    static readonly HorseCosmeticSlot[] s_slots = Enum.GetValues<HorseCosmeticSlot>();

    PlayerHorseModel m_horse;

    public HorseCosmeticEquipSession(PlayerHorseModel horse)
    {
        m_horse = horse;
        Begin();
    }

    /// <summary>Continues the session with another horse, which gets the selected cosmetics.</summary>
    public void ChangeHorse(PlayerHorseModel horse) => m_horse = horse;

    /// <summary>Returns a copy of the horse with the selected cosmetics, for previews.</summary>
    public PlayerHorseModel GetHorseModelForCurrentSelections()
    {
        var preview = HorseModelFactory.Instance.CreatePlayerHorseModel(m_horse, copyID: true, isTransient: true);
        var current = GetCurrentSelections();
        foreach (var slot in s_slots) preview.EquipCosmetic(slot, current.GetValueOrDefault(slot), notify: false);
        foreach (string earned in m_horse.UnlockedCosmetics) preview.AddNewUnlockedCosmetic(earned);
        return preview;
    }

    /// <summary>Selects the default tack, mane and tail.</summary>
    public override void EquipDefaults()
    {
        var defaults = new Dictionary<HorseCosmeticSlot, string>();
        foreach (var row in BalancingManager.Get<HorseCosmeticSlotDefTable>().Rows)
            if (row.DefaultRescuedHorseCosmeticID is { Length: > 0 } id) defaults[row.Slot] = id;
        SetAllCosmetics(defaults);
        RaiseCosmeticsReplaced();
    }

    protected override HorseCosmeticDef? GetCosmeticDef(string cosmeticID) => HorseCosmeticManager.Instance.GetCosmeticDef(cosmeticID);
    protected override IReadOnlyDictionary<HorseCosmeticSlot, string> AddInitialHistoryEntry() => m_horse.EquippedCosmetics;
    protected override bool IsBondUnlocked(HorseCosmeticDef cosmetic) => m_horse.UnlockedCosmetics.Contains(cosmetic.CosmeticID);

    protected override string? GetMandatory(HorseCosmeticSlot slot) =>
        BalancingManager.Get<HorseCosmeticSlotDefTable>().GetSlot(slot) is { MandatoryEquipped: true } place
            ? place.DefaultRescuedHorseCosmeticID : null;

    protected override void ApplyCosmeticSelection(HorseCosmeticSlot slot, string cosmeticID)
    {
        if (cosmeticID.Length == 0) HorseCosmeticManager.Instance.UnequipCosmeticSlot(m_horse, slot);
        else HorseCosmeticManager.Instance.EquipCosmetic(m_horse, cosmeticID);
    }
}
