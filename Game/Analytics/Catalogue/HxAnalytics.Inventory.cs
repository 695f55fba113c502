using System.Globalization;
using Quorvik.Analytics;

/// <summary>Events for currencies, items, XP and energy, and for equipped cosmetics.</summary>
sealed partial class HxAnalytics
{
    /// <summary>The reason for a change, and the horse that it was about; -1 for none.</summary>
    public readonly record struct QemInfo(string Reason, long HorseID = -1)
    {
        public static QemInfo ForPurchaseItem(string? itemQemString) => new(itemQemString ?? "");
        public static QemInfo ForHorse(string reason, long horseID) => new(reason, horseID);
        public static QemInfo ForCosmetic(long horseID) => new("", horseID);
        public static implicit operator QemInfo(string reason) => new(reason);
    }

    /// <param name="overrideSpent">Whether the amount was spent; when null, negative amounts count as spent.</param>
    public static void VirtualCurrency(string currency, QemInfo info, int amount, int balance, bool? overrideSpent = null)
    {
        bool isSpent = overrideSpent ?? amount < 0;
        if (overrideSpent == null) amount = amount == int.MinValue ? int.MaxValue : Math.Abs(amount);
        SendVirtualCurrencyEvent(isSpent ? TransactionType.Spent : TransactionType.Gained, currency, info, amount, balance);
    }

    public static void SendVirtualCurrencyEvent(TransactionType type, string currency, QemInfo info, int amount, int balance)
    {
        var sent = Analytics.Event("VirtualCurrency", true).AddString("Type", type.ToString()).AddString("CurrencyType", currency);
        if (!string.IsNullOrEmpty(info.Reason)) sent.AddString("ExchangedFor", info.Reason);
        sent.AddInt("Amount", amount).AddInt("Balance", balance);
        if (info.HorseID >= 0) sent.AddFloat("HorseID", info.HorseID);
        SendEvent(sent);
    }

    public static void SendEquipEvent(EquipType action, string? itemQemString, int equipmentID, string? slotType, int slotID,
        long horseID = HorseModel.NoHorse)
    {
        var sent = Analytics.Event("Equip", true).AddString("Action", action.ToString());
        if (!string.IsNullOrEmpty(itemQemString)) sent.AddString("EquipmentType", itemQemString);
        sent.AddInt("EquipmentID", equipmentID).AddString("SlotType", slotType).AddInt("SlotID", slotID);
        if (horseID != HorseModel.NoHorse) sent.AddFloat("HorseID", horseID);
        SendEvent(sent);
    }

    /// <summary>A new stall was bought.</summary>
    public static void Stall(string stallType, int index) => SendEquipEvent(EquipType.Obtained, stallType, index, "HorseStorage", 0);

    public static class Cosmetic
    {
        /// <summary>Slot 0 is open to all players, the others only to members.</summary>
        public static void CharmEquip(EquipType equipType, int slot, string? itemQemString) =>
            SendEquipEvent(Known(equipType), itemQemString, 0, slot == 0 ? "CharmStandard" : "CharmSubscription", slot);

        public static void HorseCosmeticEquip(EquipType equipType, string cosmetic, string slotName, int slotID, string? itemQemString,
            long horseID) =>
            SendEquipEvent(Known(equipType), itemQemString, NumberOf(cosmetic), slotName, slotID, horseID);

        public static void AvatarCosmeticEquip(EquipType equipType, string cosmetic, string slot, int slotID, string? itemQemString) =>
            SendEquipEvent(Known(equipType), itemQemString, NumberOf(cosmetic), slot, slotID);

        public static void Obtain(string cosmetic, string? slot, string? itemQemString) =>
            SendEquipEvent(EquipType.Obtained, itemQemString, NumberOf(cosmetic), slot, -1);

        static EquipType Known(EquipType type) => Enum.IsDefined(type) ? type : EquipType.Error;

        /// <summary>"hat_12" is 12; -1 for a name without a number.</summary>
        static int NumberOf(string cosmetic) =>
            int.TryParse(cosmetic.AsSpan(cosmetic.LastIndexOf('_') + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture,
                out int number) ? number : -1;
    }
}
