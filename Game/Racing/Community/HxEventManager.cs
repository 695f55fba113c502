using Hx.Inbox;
using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Loads the details of events that were announced by messages, and passes them on.</summary>
sealed class HxEventManager : SimpleSingleton<HxEventManager>, ISingletonInitialiser<HxInboxManager>
{
    const int EventMessage = 900;

    /// <summary>The announcing messages by the ID of their event.</summary>
    readonly Dictionary<int, Message> m_cachedEventsMessages = [];
    LimitedTimeEventService? m_limitedTimeEventService;
    MessagingService? m_messagingService;
    bool m_refreshingEvents;

    /// <summary>Raised when all available events were loaded.</summary>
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

    /// <summary>Only one request runs at a time; events that arrive meanwhile are loaded with the next one.</summary>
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
            // The game may have been restarted before the answer arrives.
            if (!Exists || Instance != this) return;
            HxUnrankedEventManager.Instance.ForceRefreshEvents(events);
            OnEventsRefreshed?.Invoke();
        }
        finally { m_refreshingEvents = false; }
    }

    /// <summary>Returns all known events, not only the requested ones; null when the backend doesn't answer.</summary>
    public async Task<IReadOnlyDictionary<int, LimitedTimeEvent>?> ForceRefreshEvents(IReadOnlyList<int> eventIDs)
    {
        // Runs in the background, so the player isn't told about errors.
        using var silent = new VelqorRequestSilentContinueScope();
        if (m_limitedTimeEventService is { } service && await service.RefreshEvents(eventIDs) != null) return service.CurrentEvents;
        Log.Error(LogID.EVENTS, "Failed to refresh events");
        return null;
    }
}
