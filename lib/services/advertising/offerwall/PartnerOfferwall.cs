using Quorvik.StandIns;

namespace Quorvik.Advertising.PartnerOfferwall;

/// <summary>One placement of the partner's offerwall.</summary>
public sealed class PartnerOfferwall : Offerwall
{
    readonly IOfferwallService m_service;
    readonly IOfferwallPlacement m_placement;
    readonly Func<int> m_balanceGetter;

    internal PartnerOfferwall(IOfferwallService service, string placementId, Func<int> balanceGetter)
    {
        PlacementId = placementId;
        (m_service, m_placement, m_balanceGetter) = (service, service.MakePlacement(placementId), balanceGetter);
        RequestContent();
    }

    public bool ContentReady => m_placement.IsContentReady;

    public override int Credits
    {
        get => m_balanceGetter();
        set => throw new NotSupportedException("The balance belongs to the offerwall service: use SpendCredits.");
    }

    public void RequestContent() => m_placement.RequestContent();
    public override void LoadCredits() => m_service.AskBalance();

    public override bool Show()
    {
        if (!ContentReady) return false;
        m_placement.ShowContent();
        return true;
    }

    public override void SpendCredits(int amount, string claimId)
    {
        if (amount > 0) m_service.Spend(amount, claimId);
    }
}
