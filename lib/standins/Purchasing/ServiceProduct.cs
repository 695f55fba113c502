namespace Quorvik.StandIns;

public enum ProductType { Consumable, NonConsumable, Subscription, Unknown }
/// <summary>What a product gives the player.</summary>
public enum PayoutType { Other, Currency, Item, Resource }

/// <summary>A product in the format that the store needs.</summary>
public sealed record ProductDefinition(string Id, string StoreSpecificId, ProductType Type, IReadOnlyList<ProductPayout> Payouts)
{
    public bool IsEnabled { get; init; } = true;
}

/// <summary>Additional information about a product, limited in length by the store.</summary>
public sealed record ProductPayout
{
    public const int LongestSubtype = 64, LongestData = 1024;

    public ProductPayout(PayoutType type, string subtype, double quantity, string data)
    {
        if (subtype.Length > LongestSubtype)
            throw new ArgumentException($"The subtype has more than {LongestSubtype} letters.", nameof(subtype));
        if (data.Length > LongestData) throw new ArgumentException($"The data has more than {LongestData} letters.", nameof(data));
        (Type, Subtype, Quantity, Data) = (type, subtype, quantity, data);
    }

    public PayoutType Type { get; }
    public string Subtype { get; }
    public double Quantity { get; }
    public string Data { get; }
}

/// <summary>A product with the store's data about it; Details is null if it is not on sale.</summary>
public sealed record ServiceProduct(ProductDefinition Definition, ProductDetails? Details);

public sealed record ProductDetails(
    string LocalisedTitle, string LocalisedDescription, decimal Price, string LocalisedPrice, string CurrencyCode)
{
    public AppStoreSubscription? AppStore { get; init; }
    public GooglePlaySubscription? GooglePlay { get; init; }
}

/// <summary>The App Store's data about a subscription. Periods have the format "P1W".</summary>
public sealed record AppStoreSubscription(string RawJson, string SubscriptionPeriod)
{
    public AppStoreOffer? IntroductoryOffer { get; init; }
    public IReadOnlyList<AppStoreOffer> PromotionalOffers { get; init; } = [];
}

public sealed record AppStoreOffer(string Period, decimal Price, string LocalisedPrice, string Id = "");

/// <summary>The Google Play data about a subscription.</summary>
public sealed record GooglePlaySubscription(string RawJson, string SubscriptionPeriod)
{
    public string FreeTrialPeriod { get; init; } = "";
    public string IntroductoryPrice { get; init; } = "";
    public decimal IntroductoryPriceAmount { get; init; }
    public string IntroductoryPricePeriod { get; init; } = "";
    public IReadOnlyList<string> Tags { get; init; } = [];
}
