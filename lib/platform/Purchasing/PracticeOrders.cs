namespace Quorvik.Platform;

/// <summary>All orders of the practice store, in one file. What it says has been written is on the disk. Any thread may write.</summary>
public sealed class PracticeOrders(string path)
{
    readonly Lock m_file = new(), m_change = new();
    /// <summary>Never changed, only replaced.</summary>
    IReadOnlyList<PracticeOrder> m_orders = [];

    public IReadOnlyList<PracticeOrder> All => m_orders;

    /// <summary>When neither the file nor its copy makes sense, the store opens with a new one.</summary>
    public static PracticeOrders Read(string path) => new(path)
    {
        m_orders = PracticeFile.Read<List<PracticeOrder>>(path, static orders => orders.TrueForAll(MakesSense)) ?? [],
    };

    /// <summary>Adds an order, or takes the place of the one with its number. False, with nothing changed, when the disk refuses.</summary>
    public bool TryKeep(PracticeOrder order)
    {
        lock (m_file)
        {
            if (!PracticeFile.TryWrite(path, With(order))) return false;
            Put(order);
            return true;
        }
    }

    /// <summary>Changes an order at once and writes it later, for what the store would find out again after a crash.</summary>
    public void Note(PracticeOrder order)
    {
        Put(order);
        LateFiles.Write(path, () =>
        {
            lock (m_file) PracticeFile.TryWrite(path, m_orders);
        });
    }

    public bool TryClear()
    {
        lock (m_file)
        {
            if (!PracticeFile.TryWrite<IReadOnlyList<PracticeOrder>>(path, [])) return false;
            m_orders = [];
            return true;
        }
    }

    void Put(PracticeOrder order)
    {
        lock (m_change) m_orders = With(order);
    }

    List<PracticeOrder> With(PracticeOrder order)
    {
        var changed = m_orders.ToList();
        int known = changed.FindIndex(one => one.TransactionId == order.TransactionId);
        if (known < 0) changed.Add(order);
        else changed[known] = order;
        return changed;
    }

    static bool MakesSense(PracticeOrder? order) => order is { TransactionId.Length: > 0, ProductId.Length: > 0 };
}

public enum PracticeOrderState { Deferred, Paid, Confirmed }

/// <param name="Ends">Of a subscription: when the time ends that is paid for.</param>
public sealed record PracticeOrder(
    string TransactionId, string ProductId, PracticeOrderState State, DateTimeOffset Made, DateTimeOffset? Ends = null)
{
    /// <summary>A subscription goes on by itself.</summary>
    public bool Renews { get; init; }
    /// <summary>What has become of a subscription since the game last asked.</summary>
    public IReadOnlyList<string> News { get; init; } = [];
}
