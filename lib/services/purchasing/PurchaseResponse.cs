using Quorvik.StandIns;

namespace Quorvik.Store.Purchasing;

public enum PurchaseState { Success = 0, Failed = 1, Cancelled = 2, PaymentPending = 6 }

/// <summary>Has the same names and numbers as the store's own enum.</summary>
public enum PurchaseFailReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined,
    DuplicateTransaction, ValidationFailure, StoreNotConnected, PurchaseMissing, Unknown,
}

/// <summary>The result of a purchase.</summary>
public sealed class PurchaseResponse
{
    public PurchaseState State { get; init; }
    public FailedPurchaseResponse FailedReason { get; init; }
    public StoreTransaction? Transaction { get; init; }

    internal static PurchaseResponse Failure(string message, PurchaseFailReason reason, StoreTransaction? transaction = null) =>
        new() { State = PurchaseState.Failed, FailedReason = new(message, reason), Transaction = transaction };
}

public readonly record struct FailedPurchaseResponse(string? ErrorMessage, PurchaseFailReason FailReasonType);

/// <summary>Converts the failure that the store service reports.</summary>
public static class FailReasonExt
{
    public static PurchaseFailReason Convert(PurchaseFailure reason) =>
        Enum.IsDefined(reason) ? (PurchaseFailReason)reason : PurchaseFailReason.Unknown;
}
