using System.Globalization;
using Quorvik.Core.Logging;

/// <summary>What a yes costs: so much of a currency, an energy or an item, or expressly nothing.</summary>
readonly record struct ConfirmCost(
    int Amount = 0, CurrencyType Currency = CurrencyType.None, EnergyType Energy = EnergyType.None, string ItemID = "", bool IsFree = false)
{
    /// <summary>Null when nothing is said about a cost.</summary>
    public string? Text
    {
        get
        {
            if (IsFree) return Words.Of("core.free");
            if (Amount <= 0) return null;
            string amount = Amount.ToString("N0", CultureInfo.InvariantCulture);
            if (!string.IsNullOrEmpty(ItemID)) return $"<img=icon_{ItemID}/> {amount}";
            if (Currency != CurrencyType.None) return $"<img={PictureOf(Currency)}/> {amount}";
            if (Energy != EnergyType.None) return $"<img={Energy}Energy/> {amount}";
            Log.Error(LogID.UI, "Confirm cost amount of {0} given with no currency, energy or item provided", Amount);
            return null;
        }
    }

    static string PictureOf(CurrencyType currency) => currency == CurrencyType.CommunityPoints ? "CommunityPoints" : $"{currency}Currency";
}
