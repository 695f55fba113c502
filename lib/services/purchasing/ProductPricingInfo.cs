using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

/// <summary>A product's price and description from the store, in the player's language and currency.</summary>
public sealed class ProductPricingInfo
{
    const string Unknown = "---";

    readonly EditorPriceOverrides? m_editorOverrides = null;

    public string LocalisedTitle { get; set; } = Unknown;
    public string LocalisedDescription { get; set; } = Unknown;
    public string LocalisedPrice { get; set; } = Unknown;
    public decimal Price { get; set; }
    /// <summary>The ISO 4217 code.</summary>
    public string CurrencyCode { get; set; } = Unknown;
    /// <summary>Null for products that aren't subscriptions.</summary>
    public SubscriptionInfo? SubInfo { get; set; }

    SubscriptionPeriod? Discount => SubInfo?.GetAvailableOfferPeriod();

    public void Update(ProductProperties properties, ProductDetails? details, EditorPriceOverrides? overrides)
    {
        if (details == null) return;
        (LocalisedTitle, LocalisedDescription) = (details.LocalisedTitle, details.LocalisedDescription);
        (LocalisedPrice, Price, CurrencyCode) = (details.LocalisedPrice, details.Price, details.CurrencyCode);
        if (details.AppStore is { } appStore) SubInfo = SubscriptionInfo.CreateFromApple(appStore);
        if (details.GooglePlay is { } googlePlay) SubInfo = SubscriptionInfo.CreateFromGoogle(googlePlay);
    }

    /// <param name="includeDiscounts">True returns the price that the player would pay now, false the full price.</param>
    public decimal GetPrice(bool includeDiscounts)
    {
        if (m_editorOverrides is { } own) return includeDiscounts && own.IsDiscounted ? own.DiscountPrice : own.Price;
        return includeDiscounts && Discount is { } offer ? offer.Price : Price;
    }

    public string GetLocalisedPrice(bool includeDiscounts)
    {
        if (m_editorOverrides is { } own) return includeDiscounts && own.IsDiscounted ? own.FormattedDiscountPrice : own.FormattedPrice;
        return includeDiscounts && Discount is { } offer ? offer.LocalisedPrice : LocalisedPrice;
    }
}

/// <summary>Prices to show while there is no store.</summary>
public sealed record EditorPriceOverrides(decimal Price, bool IsDiscounted, decimal DiscountPrice)
{
    public string FormattedPrice => $"${Price:F2}";
    public string FormattedDiscountPrice => $"${DiscountPrice:F2}";
}
