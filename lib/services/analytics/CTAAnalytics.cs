using System.Text.Json;
using Quorvik.Core.Logging;

namespace Quorvik.Analytics;

/// <summary>Counts how often each call to action (CTA, an invitation such as "Watch a video") was shown and accepted.</summary>
public static class CTAAnalytics
{
    static readonly Dictionary<string, CTAHistory> s_ctaHistory = [];

    public static CTAHistory GetHistory(string name)
    {
        if (!Analytics.Exists || Analytics.Instance.Storage == null)
        {
            Log.Error(LogID.ANALYTICS,
                "Analytics storage is not ready for event {0}. Event will still fire but lacks impression history.", name);
            return s_ctaHistory[name] = new(name, null);
        }
        if (!s_ctaHistory.TryGetValue(name, out var history)) s_ctaHistory[name] = history = new(name, Analytics.Instance.Storage);
        return history;
    }

    [AtStart]
    static void Reset() => s_ctaHistory.Clear();
}

/// <summary>The counts of one call to action.</summary>
public sealed class CTAHistory
{
    readonly string m_name;
    readonly IAnalyticsStorage? m_storage;
    bool m_dirty;

    internal CTAHistory(string name, IAnalyticsStorage? storage)
    {
        (m_name, m_storage) = (name, storage);
        if (Read(storage?.GetString(name, null)) is { } stored)
            (ImpressionCount, ConversionCount) = (stored.ImpressionCount, stored.ConversionCount);
    }

    public int NumberOfImpressionsThisSession { get; private set; }
    public int ImpressionCount { get; private set; }
    public int ConversionCount { get; private set; }

    public void IncrementViews()
    {
        NumberOfImpressionsThisSession++;
        ImpressionCount++;
        m_dirty = true;
    }

    public void IncrementConversions()
    {
        ConversionCount++;
        m_dirty = true;
    }

    public void UpdateStorage()
    {
        if (m_storage == null || !m_dirty) return;
        m_storage.SetString(m_name, JsonSerializer.Serialize(new Stored(ImpressionCount, ConversionCount), SimpleRecords.Json));
        m_storage.Flush();
        m_dirty = false;
    }

    static Stored? Read(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try { return JsonSerializer.Deserialize<Stored>(text, SimpleRecords.Json); }
        catch (JsonException) { return null; }
    }

    sealed record Stored(int ImpressionCount, int ConversionCount);
}
