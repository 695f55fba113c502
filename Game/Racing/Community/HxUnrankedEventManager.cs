using Quorvik.Backend;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Manages events without a ranking: the current one and the next.</summary>
sealed class HxUnrankedEventManager : SimpleSingleton<HxUnrankedEventManager>
{
    const string NameField = "Name", CommunityEvent = "CommunityEvent";

    readonly List<CommunityRacingEventData> m_communityRacingEventDatas = [];

    public enum EventType { NONE, CommunityRacing }

    /// <param name="events">Null when they could not be loaded; then nothing changes.</param>
    public void ForceRefreshEvents(IReadOnlyDictionary<int, LimitedTimeEvent>? events)
    {
        List<LimitedTimeEvent> unranked = [.. events?.Values.Where(one => one.Leaderboards == null) ?? []];
        if (unranked.Count == 0)
        {
            Log.Info(LogID.EVENTS, "No non-leaderboard events found in active events!");
            return;
        }
        foreach (var one in unranked)
            if (one.Data.GetValueOrDefault(NameField) is CommunityEvent) HandleCommunityRacingEvent(one);
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.RefreshActiveEventInfo();
    }

    /// <summary>Among the current events, the one that ends first; null for none.</summary>
    public UnrankedEventData? FindActiveEvent(EventType type) => GetValidEvents(type).FirstOrDefault();
    /// <summary>The event that ends after the active one.</summary>
    public UnrankedEventData? FindNextActiveEvent(EventType type) => GetValidEvents(type).Skip(1).FirstOrDefault();

    void HandleCommunityRacingEvent(LimitedTimeEvent one)
    {
        if (m_communityRacingEventDatas.FindLast(data => data.EventID == one.ID) is { } known)
        {
            known.CheckForUpdates(one);
            return;
        }
        var data = new CommunityRacingEventData();
        data.Initialise(one);
        m_communityRacingEventDatas.Add(data);
    }

    IEnumerable<UnrankedEventData> GetValidEvents(EventType type)
    {
        if (type != EventType.CommunityRacing || !HxTimeKeeper.Exists) return [];
        var now = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
        return m_communityRacingEventDatas.Where(data => data.EventActiveAtTime(now)).OrderBy(data => data.EndTime);
    }
}
