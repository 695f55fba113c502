using Quorvik.Core;

namespace Quorvik.StandIns;

/// <summary>A service that collects analytics events.</summary>
public interface IEventService
{
    string SessionId { get; }
    /// <summary>The same for all sessions of an installation.</summary>
    string ClientId { get; }

    void RecordEvent(CustomEvent customEvent);
    void RecordEvent(MonetisationEvent monetisationEvent);
    void PauseSession();
    void ResumeSession();
    /// <summary>Sends the remaining events, and accepts no more.</summary>
    void Stop();
}

/// <summary>An event in the service's format, with separate texts and numbers.</summary>
public sealed record CustomEvent(string EventType)
{
    public Dictionary<string, string> Attributes { get; } = [];
    public Dictionary<string, double> Metrics { get; } = [];
}

/// <summary>A payment in the service's format.</summary>
public sealed record MonetisationEvent(string ProductId, double ItemPrice, string FormattedItemPrice, double Quantity, string Currency,
    string? TransactionId, string Store);

/// <summary>A stand-in that writes the events into events.jsonl, for the developers.</summary>
public sealed class LocalEventService(TimeSpan sessionTimeout) : IEventService
{
    const string ClientKey = "event-service.client";

    readonly LineFile m_file = new("events.jsonl");
    DateTimeOffset? m_paused;
    bool m_hasStopped;

    public string SessionId { get; private set; } = NewId();

    public string ClientId
    {
        get
        {
            if (!Prefs.Has(ClientKey)) Prefs.Set(ClientKey, NewId());
            return Prefs.Get(ClientKey, "");
        }
    }

    public void RecordEvent(CustomEvent customEvent) => Write(customEvent.EventType, new()
    {
        ["attributes"] = customEvent.Attributes, ["metrics"] = customEvent.Metrics,
    });

    public void RecordEvent(MonetisationEvent monetisationEvent) => Write("_monetization.purchase", new()
    {
        ["product"] = monetisationEvent.ProductId,
        ["price"] = monetisationEvent.ItemPrice,
        ["formattedPrice"] = monetisationEvent.FormattedItemPrice,
        ["quantity"] = monetisationEvent.Quantity,
        ["currency"] = monetisationEvent.Currency,
        ["transaction"] = monetisationEvent.TransactionId,
        ["store"] = monetisationEvent.Store,
    });

    public void PauseSession() => m_paused ??= Clock.Machine.GetUtcNow();

    public void ResumeSession()
    {
        if (Clock.Machine.GetUtcNow() - m_paused > sessionTimeout) SessionId = NewId();
        m_paused = null;
    }

    public void Stop()
    {
        m_hasStopped = true;
        m_file.Finish();
    }

    static string NewId() => Guid.NewGuid().ToString();

    void Write(string type, Dictionary<string, object?> values)
    {
        if (m_hasStopped) return;
        var (time, session) = (Clock.Machine.GetUtcNow(), SessionId);
        m_file.Add(() => JSON.Serialise(new Dictionary<string, object?>(values)
        {
            ["event"] = type, ["time"] = time.ToString("O"), ["session"] = session,
        }));
    }
}
