using Quorvik.UI;

/// <summary>Shows the discount of an offer in percent.</summary>
sealed class OfferDiscountAmountUI(ASmartText? discountPercentText) : Component, IInformationView<OfferDef>
{
    /// <summary>Returns null if there was no former price.</summary>
    public static int? PercentOf(decimal price, decimal former) =>
        former > 0 ? (int)MathF.Floor((1 - (float)price / (float)former) * 100) : null;

    public void Show(OfferDef offer)
    {
        int? percent = null;
        if (discountPercentText != null && offer.PrevPriceProductID.Length > 0 && offer.ProductIDs is [var id, ..]
            && HxStoreProduct.Get(id) is { Product: not null } product
            && HxStoreProduct.Get(offer.PrevPriceProductID) is { Product: not null } former)
            percent = PercentOf(product.GetPrice(includeDiscount: false), former.GetPrice(includeDiscount: false));
        Owner.Active = percent != null;
        if (percent is { } less) discountPercentText!.Text = Utils.GetPercentString(Utils.GetNumberString(less));
    }
}
