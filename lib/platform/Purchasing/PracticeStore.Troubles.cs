namespace Quorvik.Platform;

/// <summary>What can go wrong with a store; each is asked for and happens once.</summary>
public enum PracticeTrouble { Payment, PaysLater, ProductFetch, PurchaseFetch, Restore, Renewal }

// For tests and the driver: a store that never fails teaches nothing.
public sealed partial class PracticeStore
{
    /// <summary>What goes wrong the next time that it would matter.</summary>
    public HashSet<PracticeTrouble> Troubles { get; } = [];

    public bool IsOffline { get; set; }

    /// <summary>As if nothing had ever been bought. False when the disk refuses.</summary>
    public bool ForgetOrders() => m_orders.TryClear();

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
            if (!m_products.TryGetValue(order.ProductId, out var product)) continue;
            // The time of a subscription begins when it is paid for.
            var now = m_now();
            var paid = order with { State = PracticeOrderState.Paid, Made = now, Ends = EndOf(product, now) };
            if (m_orders.TryKeep(paid)) PurchasePending?.Invoke(new(Cart(paid), Papers(paid)));
        }
    }

    bool Take(PracticeTrouble trouble) => Troubles.Remove(trouble);
}
