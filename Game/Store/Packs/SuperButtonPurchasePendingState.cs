using Quorvik.UI;

/// <summary>The state of the last purchase of the product that a button sells.</summary>
readonly record struct SuperButtonPurchasePendingState(bool IsPendingPayment, bool IsPendingCollect) : ISuperButtonContent;

/// <summary>Shows an icon on the button if a payment is pending or if something can be collected.</summary>
sealed class SuperButtonPurchasePendingStateHandler(SceneObject purchasePendingState, SceneObject collectPendingState)
    : SuperButtonContentHandler<SuperButtonPurchasePendingState>
{
    protected override void ApplyContent(SuperButtonPurchasePendingState content)
    {
        purchasePendingState.Active = content is { IsPendingPayment: true, IsPendingCollect: false };
        collectPendingState.Active = content.IsPendingCollect;
    }
}
