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

    /// <summary>
    /// Continues the session with another horse. The new horse keeps its own mane and tail, and trails that the other horse has earned are
    /// removed.
    /// </summary>
    public void ChangeHorse(PlayerHorseModel horse)
    {
        m_horse = horse;
        foreach (var slot in (ReadOnlySpan<HorseCosmeticSlot>)[HorseCosmeticSlot.Mane, HorseCosmeticSlot.Tail])
            ReplaceInAllSteps(slot, _ => horse.GetEquippedCosmetic(slot) ?? "");
        ReplaceInAllSteps(HorseCosmeticSlot.TrailEffect, trail => IsEarnedByAnother(trail) ? "" : trail);
    }

    /// <summary>Returns a copy of the horse with the selected cosmetics, for previews.</summary>
    public PlayerHorseModel GetHorseModelForCurrentSelections()
    {
        var preview = HorseModelFactory.Instance.CreatePlayerHorseModel(m_horse, copyID: true, isTransient: true);
        var current = GetCurrentSelections();
        foreach (var slot in s_slots) preview.EquipCosmetic(slot, current.GetValueOrDefault(slot), notify: false);
        foreach (string earned in m_horse.UnlockedCosmetics) preview.AddNewUnlockedCosmetic(earned);
        return preview;
    }

    /// <summary>Selects the default tack. Mane and tail don't change.</summary>
    public override void EquipDefaults()
    {
        var defaults = new Dictionary<HorseCosmeticSlot, string>();
        foreach (var row in BalancingManager.Get<HorseCosmeticSlotDefTable>().Rows)
        {
            string? own = row.Slot is HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail ? m_horse.GetEquippedCosmetic(row.Slot) : null;
            if ((own ?? row.DefaultRescuedHorseCosmeticID) is { Length: > 0 } id) defaults[row.Slot] = id;
        }
        SetAllCosmetics(defaults);
        RaiseCosmeticsReplaced();
    }

    protected override HorseCosmeticDef? GetCosmeticDef(string cosmeticID) => HorseCosmeticManager.Instance.GetCosmeticDef(cosmeticID);
    protected override IReadOnlyDictionary<HorseCosmeticSlot, string> AddInitialHistoryEntry() => m_horse.EquippedCosmetics;
    protected override bool IsBondUnlocked(HorseCosmeticDef cosmetic) => m_horse.UnlockedCosmetics.Contains(cosmetic.CosmeticID);

    bool IsEarnedByAnother(string id) => id.Length > 0 && !m_horse.UnlockedCosmetics.Contains(id)
        && GetCosmeticDef(id) is { UnlockSource: UnlockSource.Bonding };

    protected override string? GetMandatory(HorseCosmeticSlot slot) =>
        BalancingManager.Get<HorseCosmeticSlotDefTable>().GetSlot(slot) is { MandatoryEquipped: true } place
            ? place.DefaultRescuedHorseCosmeticID : null;

    protected override void ApplyCosmeticSelection(HorseCosmeticSlot slot, string cosmeticID)
    {
        if (cosmeticID.Length == 0) HorseCosmeticManager.Instance.UnequipCosmeticSlot(m_horse, slot);
        else HorseCosmeticManager.Instance.EquipCosmetic(m_horse, cosmeticID);
    }
}
