using Quorvik.UI;

/// <summary>Passes the definition of an offer to all views below it.</summary>
sealed class OfferDefComposite : AInformationComposite<OfferDef>;

/// <summary>Passes the state of an offer (such as its end) to all views below it.</summary>
sealed class CurrentOfferComposite : AInformationComposite<OffersModel.CurrentOffer>;

/// <summary>Shows the name of an offer.</summary>
sealed class OfferNameUI(LocaliseTextBase name) : Component, IInformationView<OfferDef>
{
    const string NAME_KEY = "store.{0}.title";

    public void Show(OfferDef offer) => name.Key = string.Format(null, NAME_KEY, offer.OfferID);
}
