using System.Globalization;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Shows a price, with the former price crossed out if there is one.</summary>
sealed class ProductPriceUI : Component, IInformationView<HxStoreProduct>
{
    /// <summary>The key of a text that contains the price; empty to show only the price.</summary>
    public string StringKeyOverride { get; init; } = "";
    public bool IncludeDiscounts { get; init; }
    public bool IncludeCurrencyCode { get; init; } = true;
    public ASmartText? Text { get; init; }
    public HxButton? Button { get; init; }
    public float PrevPriceTextScale { get; init; } = 0.8f;
    public string PrevPriceColour { get; init; } = "FFFDF5CC";

    public void Show(HxStoreProduct product) => Write(PriceOf(product, IncludeDiscounts, IncludeCurrencyCode));

    public void ShowWithPreviousPrice(HxStoreProduct product, HxStoreProduct previousPriceProduct)
    {
        string price = PriceOf(product, includeDiscount: false, IncludeCurrencyCode);
        string previous = PriceOf(previousPriceProduct, includeDiscount: false, includeCurrencyCode: false);
        string scale = PrevPriceTextScale.ToString(CultureInfo.InvariantCulture);
        Write($"<s={scale}><c=#{PrevPriceColour}>{Utils.StrikethroughText(previous)}</c></s>  {price}");
    }

    /// <summary>Also shows the price before the discount if there is one.</summary>
    public void ShowWithFormer(OfferDef offer, HxStoreProduct product)
    {
        var former = offer.PrevPriceProductID.Length > 0 ? HxStoreProduct.Get(offer.PrevPriceProductID) : null;
        if (former is { Product: not null } && former.GetPrice(includeDiscount: false) > 0) ShowWithPreviousPrice(product, former);
        else Show(product);
    }

    /// <summary>The price is escaped, as the text from the store could contain markup characters.</summary>
    public static string PriceOf(HxStoreProduct product, bool includeDiscount, bool includeCurrencyCode) => product.IsReady
        ? SmartTextParser.Escape(product.GetLocalisedPrice(includeDiscount, includeCurrencyCode)) : HxStoreProduct.INVALID_PRICE;

    void Write(string price)
    {
        string text = StringKeyOverride.Length == 0 ? price
            : LocalisationManager.Instance.TranslateWithParameter(StringKeyOverride, [new RichText(price)]);
        Text?.Text = text;
        if (Button != null) Utils.SetButtonRealMoneyCost(Button, text);
    }
}
