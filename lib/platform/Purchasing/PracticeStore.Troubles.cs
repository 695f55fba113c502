namespace Quorvik.Platform;

/// <summary>What can go wrong with a store; each is asked for and happens once.</summary>
public enum PracticeTrouble { Payment, PaysLater, ProductFetch, PurchaseFetch, Restore }

// For tests and the driver: a store that never fails teaches nothing.
public sealed partial class PracticeStore
{
    readonly HashSet<PracticeTrouble> m_troubles = [];

    public bool IsOffline { get; set; }

    /// <summary>The next time that it would matter.</summary>
    public void LetFail(PracticeTrouble trouble) => m_troubles.Add(trouble);

    public void Disconnect(string reason)
    {
        IsOffline = true;
        StoreDisconnected?.Invoke(reason);
    }

    /// <summary>The payments come in that were put off.</summary>
    public void PayDeferred()
    {
        foreach (var order in m_orders.All.Where(order => order.State == PracticeOrderState.Deferred).ToList())
        {
            var paid = order with { State = PracticeOrderState.Paid };
            if (m_orders.TryKeep(paid) && m_products.ContainsKey(paid.ProductId)) PurchasePending?.Invoke(new(Cart(paid), Papers(paid)));
        }
    }

    bool Take(PracticeTrouble trouble) => m_troubles.Remove(trouble);
}
