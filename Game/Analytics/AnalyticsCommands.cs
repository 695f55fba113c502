using Quorvik.Analytics;
using Quorvik.Platform;

/// <summary>What the driver is told of the notes that were taken.</summary>
static class AnalyticsCommands
{
    static readonly SeenEvents s_seen = new();

    public static void Add()
    {
        if (!Driver.IsOn) return;
        if (!Analytics.Instance.Providers.Contains(s_seen)) Analytics.Instance.Providers.Add(s_seen);
        Driver.Tell("analytics", static () => new
        {
            session = Analytics.Instance.Session.TotalSessions,
            playTime = Analytics.Instance.Session.OverallPlayTime,
            levels = Analytics.Instance.Storage?.GetInt("ov:LevelStarts"),
            moments = LocalAttributionService.Told,
            events = s_seen.ByName,
            firstHour = s_seen.FirstHour,
        });
    }

    [AtStart]
    static void Reset()
    {
        s_seen.ByName.Clear();
        s_seen.FirstHour.Clear();
    }

    /// <summary>Counts the events by name, and keeps the last of each.</summary>
    sealed class SeenEvents : AnalyticsProvider
    {
        public Dictionary<string, Seen> ByName { get; } = [];
        /// <summary>Its steps, by their numbers.</summary>
        public List<string> FirstHour { get; } = [];

        public override void Initialise() { }
        public override void ResumeSession() { }
        public override void PauseSession() { }
        public override void Send(AnalyticEvent analyticEvent)
        {
            ByName[analyticEvent.Name] = new((ByName.GetValueOrDefault(analyticEvent.Name)?.count ?? 0) + 1, analyticEvent.Attributes);
            if (analyticEvent.Name == "Funnel.FTUE")
                FirstHour.Add($"{analyticEvent.Attributes["Progression"]} {analyticEvent.Attributes["StepDetail"]}");
        }
        public override void MonetisationEvent(string type, float price, string currency_code, string formatted_price, int quantity,
            IReadOnlyDictionary<string, object?>? transactionData) { }
    }

    sealed record Seen(int count, Dictionary<string, object> last);
}
