/// <summary>Will show one offer, and sell it.</summary>
static class OfferDetailsScreen
{
    public static void LaunchFromOutside(OffersModel.CurrentOffer offer, bool isUpsell) { }
}
