using System.Text.Json;
using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>All orders of the practice store, in one file. What it says has been written is on the disk.</summary>
public sealed class PracticeOrders(string path)
{
    List<PracticeOrder> m_orders = [];

    public IReadOnlyList<PracticeOrder> All => m_orders;

    /// <summary>A file that makes no sense is put aside, and the store opens with a new one.</summary>
    public static PracticeOrders Read(string path)
    {
        var orders = new PracticeOrders(path);
        try
        {
            if (File.Exists(path)) orders.m_orders = Parse(File.ReadAllText(path));
        }
        catch (JsonException error)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} is damaged and was put aside: {1}", Path.GetFileName(path), error.Message);
            PracticeFile.PutAside(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be read: {1}", Path.GetFileName(path), error.Message);
        }
        return orders;
    }

    /// <summary>Adds an order, or takes the place of the one with its number. False, with nothing changed, when the disk refuses.</summary>
    public bool TryKeep(PracticeOrder order)
    {
        var changed = m_orders.ToList();
        int known = changed.FindIndex(one => one.TransactionId == order.TransactionId);
        if (known < 0) changed.Add(order);
        else changed[known] = order;
        return TryWrite(changed);
    }

    public bool TryClear() => TryWrite([]);

    bool TryWrite(List<PracticeOrder> orders)
    {
        if (!PracticeFile.TryWrite(path, orders)) return false;
        m_orders = orders;
        return true;
    }

    static List<PracticeOrder> Parse(string text)
    {
        if (JsonSerializer.Deserialize<List<PracticeOrder?>>(text) is not { } orders) throw new JsonException("There are no orders in it.");
        if (orders.Exists(order => string.IsNullOrEmpty(order?.TransactionId) || string.IsNullOrEmpty(order.ProductId)))
            throw new JsonException("An order lacks its number or its product.");
        return orders!;
    }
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
