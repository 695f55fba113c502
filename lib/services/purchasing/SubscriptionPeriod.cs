namespace Quorvik.Store.Purchasing;

public enum SubscriptionPeriodType { None, Day, Week, Month, Year }

/// <summary>A period in days, weeks, months or years, and its price.</summary>
public sealed class SubscriptionPeriod
{
    public string OriginalPeriod { get; set; } = "";
    /// <summary>Some offers have an id that the purchase must name.</summary>
    public string Id { get; set; } = "";
    public int Quantity { get; set; }
    public SubscriptionPeriodType Type { get; set; }
    public decimal Price { get; set; }
    public string LocalisedPrice { get; set; } = "";

    internal SubscriptionPeriod At(decimal price, string localisedPrice, string id = "")
    {
        (Price, LocalisedPrice, Id) = (price, localisedPrice, id);
        return this;
    }
}
