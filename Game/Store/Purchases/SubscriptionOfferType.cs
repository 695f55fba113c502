/// <summary>The plans of the membership, and the offers on them. The catalogue and the saved game know them by these names.</summary>
enum SubscriptionOfferType { None, BaseWeekly, BaseMonthly, BaseYearly, OfferIntro, OfferFree, OfferWinback }

static class SubscriptionOfferTypeExt
{
    static readonly string[] s_subTypeEnumToString = Enum.GetNames<SubscriptionOfferType>();

    /// <summary>None for anything but the exact name.</summary>
    public static SubscriptionOfferType LoadFromString(string text) =>
        (SubscriptionOfferType)Math.Max(Array.IndexOf(s_subTypeEnumToString, text), 0);
}
