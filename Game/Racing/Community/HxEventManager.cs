using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Fetches the events that messages of the studio announce, and hands them on.</summary>
sealed class HxEventManager : SimpleSingleton<HxEventManager>, ISingletonInitialiser<HxInboxManager>
{
    const int EventMessage = 900;

    /// <summary>By event: what has announced it.</summary>
    readonly Dictionary<int, Message> m_cachedEventsMessages = [];
    LimitedTimeEventService? m_limitedTimeEventService;
    MessagingService? m_messagingService;
    bool m_refreshingEvents;

    /// <summary>All that could be learned is known by now.</summary>
    public event Action? OnEventsRefreshed;

    public Task<bool> Initialise(HxInboxManager inbox)
    {
        m_limitedTimeEventService = HxVelqorManager.HxInstance.GetService<LimitedTimeEventService>();
        m_messagingService = HxVelqorManager.HxInstance.GetService<MessagingService>();
        inbox.OnInboxRefreshed += OnMessagesRefreshed;
        Log.Info(LogID.BOOT, "Initialise HxEventManager finished");
        return Task.FromResult(true);
    }

    public void OnMessagesRefreshed()
    {
        m_cachedEventsMessages.Clear();
        foreach (var message in m_messagingService?.AllMessages ?? [])
            if (message is { Type: EventMessage, IsRead: false }) m_cachedEventsMessages[message.EventID] = message;
        ForceRefreshAllEvents().Forget();
    }

    /// <summary>One at a time; events that come meanwhile wait for the next.</summary>
    public async Task ForceRefreshAllEvents()
    {
        if (m_refreshingEvents) return;
        if (m_cachedEventsMessages.Count == 0)
        {
            Log.Info(LogID.EVENTS, "No non-leaderboard events active!");
            return;
        }
        m_refreshingEvents = true;
        try
        {
            var events = await ForceRefreshEvents([.. m_cachedEventsMessages.Keys]);
            // The answer may come after a restart, to a game that isn't read yet.
            if (!Exists || Instance != this) return;
            HxUnrankedEventManager.Instance.ForceRefreshEvents(events);
            OnEventsRefreshed?.Invoke();
        }
        finally { m_refreshingEvents = false; }
    }

    /// <summary>All events that are known, not only these; null when the backend doesn't answer.</summary>
    public async Task<IReadOnlyDictionary<int, LimitedTimeEvent>?> ForceRefreshEvents(IReadOnlyList<int> eventIDs)
    {
        // Nobody waits for it, so nobody is asked to try again.
        using var silent = new VelqorRequestSilentContinueScope();
        if (m_limitedTimeEventService is { } service && await service.RefreshEvents(eventIDs) != null) return service.CurrentEvents;
        Log.Error(LogID.EVENTS, "Failed to refresh events");
        return null;
    }
}
