using Quorvik.Core;

/// <summary>Will take notes of what players do, on this machine only.</summary>
sealed class HxAnalytics : SimpleSingleton<HxAnalytics>, ISingletonInitialiser
{
    public enum CountType { Impression, Click, Conversion, Skip, Nofill, OfferClick }
    public enum EquipType { Obtained, Equip, Unequip, Error = 99 }

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>Money, things, XP or energy came or went.</summary>
    /// <param name="overrideSpent">Otherwise what is negative was spent.</param>
    public static void VirtualCurrency(string currency, QemInfo info, int amount, int balance, bool? overrideSpent = null) { }

    /// <summary>Why something came or went, and which horse it was about; -1 for none.</summary>
    public readonly record struct QemInfo(string Reason, long HorseID = -1)
    {
        public static QemInfo ForPurchaseItem(string? itemQemString) => new(itemQemString ?? "");
        public static QemInfo ForHorse(string reason, long horseID) => new(reason, horseID);
        public static QemInfo ForCosmetic(long horseID) => new("", horseID);
        public static implicit operator QemInfo(string reason) => new(reason);
    }

    public static class Cosmetic
    {
        public static void Obtain(string cosmetic, string? slot, string? itemQemString) { }
        public static void HorseCosmeticEquip(
            EquipType equipType,
            string cosmetic,
            string slotName,
            int slotID,
            string? itemQemString,
            long horseID) { }
        public static void AvatarCosmeticEquip(EquipType equipType, string cosmetic, string slot, int slotID, string? itemQemString) { }
    }

    /// <summary>The ride that is running.</summary>
    public static class Gameplay
    {
        /// <summary>Null between rides.</summary>
        public static List<string>? FastTravelsUnlocked => null;
    }

    public static class Progress
    {
        public static class LevelUp
        {
            public static void Player(int level) { }
            public static void Closet(int level) { }
        }
    }

    public static class CTAEvent
    {
        public static class FeatureConsumption
        {
            public static void BarrelRacing(string name, bool? subscriberOnly, CountType countType) { }
            public static void FlagChase(string name, bool? subscriberOnly, CountType countType) { }
        }

        public static class IAP
        {
            public static void Subscription(string name, CountType countType) { }
        }
    }
}
