using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>The root of all that shows what an offer is.</summary>
sealed class OfferDefComposite : AInformationComposite<OfferDef>;

/// <summary>The root of all that shows how an offer stands: how long it stays.</summary>
sealed class CurrentOfferComposite : AInformationComposite<OffersModel.CurrentOffer>;

/// <summary>What an offer is called.</summary>
sealed class OfferNameUI(LocaliseTextBase name) : Component, IInformationView<OfferDef>
{
    const string NAME_KEY = "store.{0}.title";

    public void Show(OfferDef offer) => name.Key = string.Format(null, NAME_KEY, offer.OfferID);
}
