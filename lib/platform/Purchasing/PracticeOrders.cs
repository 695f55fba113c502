using System.Text.Json;
using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>All orders of the practice store, in one file. What it says has been written is on the disk.</summary>
public sealed class PracticeOrders(string path)
{
    static readonly JsonSerializerOptions s_json = new() { WriteIndented = true };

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
            PutAside(path);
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
        try { Write(changed); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be written: {1}", Path.GetFileName(path), error.Message);
            return false;
        }
        m_orders = changed;
        return true;
    }

    static List<PracticeOrder> Parse(string text)
    {
        if (JsonSerializer.Deserialize<List<PracticeOrder?>>(text) is not { } orders) throw new JsonException("There are no orders in it.");
        if (orders.Exists(order => string.IsNullOrEmpty(order?.TransactionId) || string.IsNullOrEmpty(order.ProductId)))
            throw new JsonException("An order lacks its number or its product.");
        return orders!;
    }

    static void PutAside(string path)
    {
        try { File.Move(path, $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}", overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be put aside: {1}", Path.GetFileName(path), error.Message);
        }
    }

    /// <summary>Whole or not at all, whenever the program ends.</summary>
    void Write(List<PracticeOrder> orders)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string next = path + ".tmp";
        using (var file = File.Create(next))
        {
            JsonSerializer.Serialize(file, orders, s_json);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
    }
}

public enum PracticeOrderState { Deferred, Paid, Confirmed }

/// <param name="Ends">Of a subscription.</param>
public sealed record PracticeOrder(
    string TransactionId, string ProductId, PracticeOrderState State, DateTimeOffset Made, DateTimeOffset? Ends = null);
