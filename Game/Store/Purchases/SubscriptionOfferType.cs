/// <summary>The plans and special offers of the membership. Their names are used in the catalogue and in the saved game.</summary>
enum SubscriptionOfferType { None, BaseWeekly, BaseMonthly, BaseYearly, OfferIntro, OfferFree, OfferWinback }

static class SubscriptionOfferTypeExt
{
    static readonly string[] s_subTypeEnumToString = Enum.GetNames<SubscriptionOfferType>();

    /// <summary>Returns None if the text isn't exactly one of the names.</summary>
    public static SubscriptionOfferType LoadFromString(string text) =>
        (SubscriptionOfferType)Math.Max(Array.IndexOf(s_subTypeEnumToString, text), 0);
}
