using Quorvik.UI;

/// <summary>What has become of the last purchase of what a button sells.</summary>
readonly record struct SuperButtonPurchasePendingState(bool IsPendingPayment, bool IsPendingCollect) : ISuperButtonContent;

/// <summary>Shows a sign for a payment that is on its way, or for something to collect.</summary>
sealed class SuperButtonPurchasePendingStateHandler(SceneObject purchasePendingState, SceneObject collectPendingState)
    : SuperButtonContentHandler<SuperButtonPurchasePendingState>
{
    protected override void ApplyContent(SuperButtonPurchasePendingState content)
    {
        purchasePendingState.Active = content is { IsPendingPayment: true, IsPendingCollect: false };
        collectPendingState.Active = content.IsPendingCollect;
    }
}
