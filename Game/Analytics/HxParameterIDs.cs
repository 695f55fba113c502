namespace Hx.Analytics;

/// <summary>Names that several write and read.</summary>
static class HxParameterIDs
{
    public static readonly string
        DaysActiveSubscribed = "ov:DaysActiveSubscribed",
        DaysSubscribed = "ov:DaysSubscribed",
        Subscriber = "ov:Subscriber";
}
