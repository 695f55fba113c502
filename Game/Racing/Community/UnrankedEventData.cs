using Quorvik.Backend;

/// <summary>The data of an event from the backend.</summary>
class UnrankedEventData
{
    string m_eventHash = "";
    DateTime m_startTime;

    public int EventID { get; private set; } = -1;
    public DateTime EndTime { get; private set; }

    public virtual void Initialise(LimitedTimeEvent one) =>
        (EventID, m_eventHash, m_startTime, EndTime) = (one.ID, one.Hash, one.StartTime, one.EndTime);

    public void CheckForUpdates(LimitedTimeEvent one)
    {
        if (m_eventHash != one.Hash) Initialise(one);
    }

    public bool EventActiveAtTime(DateTime time) => m_startTime < time && time < EndTime;
}

/// <summary>A weekly event with a theme for races.</summary>
sealed class CommunityRacingEventData : UnrankedEventData
{
    /// <summary>The ID of its row in the table of themes.</summary>
    public string CommunityRacingID { get; private set; } = "";

    public override void Initialise(LimitedTimeEvent one)
    {
        base.Initialise(one);
        if (one.Data.GetValueOrDefault("eventID") is string id) CommunityRacingID = id;
    }
}
