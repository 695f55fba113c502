namespace Hx.Analytics;

/// <summary>Names of parameters that several classes use.</summary>
static class HxParameterIDs
{
    public static readonly string
        DaysActiveSubscribed = "ov:DaysActiveSubscribed",
        DaysSubscribed = "ov:DaysSubscribed",
        Subscriber = "ov:Subscriber";
}
