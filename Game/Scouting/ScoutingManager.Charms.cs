using Quorvik.Core.Logging;

/// <summary>The charms that influence which horses are scouted next. One slot is for everybody, the other one for members.</summary>
partial class ScoutingManager
{
    public const int StandardSlot = 0, SubscriberSlot = 1;

    /// <summary>In the order of the slots.</summary>
    public List<GachaModifier> GetSelectedGachaModifiers() =>
        [.. ScoutingSession.SelectedGachaModifiers.Select(Modifier).OfType<GachaModifier>()];

    /// <summary>Returns null if the slot is empty.</summary>
    public GachaModifier? GetSelectedGachaModifier(int slotIndex) => Modifier(SelectedID(slotIndex));

    /// <param name="gachaModifierID">Empty to clear the slot.</param>
    public void SelectGachaModifier(int slotIndex, string gachaModifierID)
    {
        bool isEmpty = gachaModifierID.Length == 0;
        if (slotIndex == SubscriberSlot && !isEmpty && !SubscriptionsManager.Instance.IsSubscribed)
        {
            Log.Error(LogID.SCOUTING, "Attempting to select subscriber slot gacha modifier when not subscribed");
            return;
        }
        var modifier = Modifier(gachaModifierID);
        if (modifier != null && !CanEquip(modifier)) return;
        if (!isEmpty && SelectedID(slotIndex == StandardSlot ? SubscriberSlot : StandardSlot) == gachaModifierID)
        {
            Log.Error(LogID.SCOUTING, "Attempting to equip the same gacha modifier in both slots: {0}", gachaModifierID);
            return;
        }
        if (!isEmpty) SendCharmEquip(HxAnalytics.EquipType.Equip, modifier);
        else if (GetSelectedGachaModifier(slotIndex) is { } former) SendCharmEquip(HxAnalytics.EquipType.Unequip, former);
        ScoutingSession.SelectGachaModifier(slotIndex, gachaModifierID);
        GameSaveManager.Instance.Save();

        void SendCharmEquip(HxAnalytics.EquipType type, GachaModifier? charm) => HxAnalytics.Cosmetic.CharmEquip(type, slotIndex,
            charm == null ? null
                : HxQemTracking.GetItemQemString(charm.ItemID, slotIndex == StandardSlot ? "CharmStandard" : "CharmSubscription"));
    }

    /// <summary>Empties the members' slot if the player is no longer a member. The charm itself is kept.</summary>
    public void ValidateSelectedGachaModifiers()
    {
        if (!SubscriptionsManager.Instance.IsSubscribed && GetSelectedGachaModifier(SubscriberSlot) != null)
            SelectGachaModifier(SubscriberSlot, "");
    }

    /// <summary>Marks the charms as new that a higher closet level has unlocked.</summary>
    public void MarkUnlockedGachasAsNew(int previousLevel, int currentLevel)
    {
        var unlocked = BalancingManager.Get<GachaModifierTable>().GetUnlockedAtClosetLevels(previousLevel + 1, currentLevel);
        foreach (var modifier in unlocked) Inventory.Instance.SetItemSeenState(modifier.ItemID, false);
        if (unlocked.Count > 0) Inventory.Instance.SetHasNewUnseenCharms(true);
    }

    static bool CanEquip(GachaModifier modifier)
    {
        if (!Inventory.Instance.HasItemCount(modifier.ItemID, 1))
        {
            Log.Error(LogID.SCOUTING, "Attempting to equip unowned gacha modifier: {0}", modifier.ModifierID);
            return false;
        }
        int closetLevel = ClosetXPManager.Instance.GetClosetLevel();
        if (closetLevel >= modifier.MinClosetLevel) return true;
        Log.Error(LogID.SCOUTING, "Attempting to equip gacha modifier with higher minimum closet level than current: {0} > {1}",
            modifier.MinClosetLevel, closetLevel);
        return false;
    }

    string SelectedID(int slotIndex) => ScoutingSession.SelectedGachaModifiers.ElementAtOrDefault(slotIndex) ?? "";

    static GachaModifier? Modifier(string id) =>
        BalancingManager.Get<GachaModifierTable>().TryGet(id, out var row) ? row : null;
}
