/// <summary>Passes an offer, its row of the design table, and its product to the views on a card or screen.</summary>
sealed class OfferComposites
{
    readonly CurrentOfferComposite m_offer = new();
    readonly OfferDefComposite m_def = new();
    readonly StoreProductComposite m_product = new();

    /// <summary>To be added to the object above the views.</summary>
    public Component[] All => [m_offer, m_def, m_product];

    public void Show(OffersModel.CurrentOffer offer, OfferDef def, HxStoreProduct product)
    {
        m_offer.Show(offer);
        m_def.Show(def);
        m_product.Show(product);
    }
}
