using Quorvik.Analytics;
using Quorvik.StandIns;

/// <summary>Lets the driver read the analytics events that were sent.</summary>
static class AnalyticsCommands
{
    static readonly SeenEvents s_seen = new();

    public static void Add()
    {
        if (!Driver.IsOn) return;
        if (!Analytics.Instance.Providers.Contains(s_seen)) Analytics.Instance.Providers.Add(s_seen);
        Driver.AddState("analytics", static () => new
        {
            session = Analytics.Instance.Session.TotalSessions,
            playTime = Analytics.Instance.Session.OverallPlayTime,
            levels = Analytics.Instance.Storage?.GetInt("ov:LevelStarts"),
            moments = LocalAttributionService.Told,
            events = s_seen.ByName,
            steps = s_seen.Steps,
            leaps = s_seen.Leaps,
        });
    }

    [AtStart]
    static void Reset()
    {
        s_seen.ByName.Clear();
        s_seen.Steps.Clear();
        s_seen.Leaps.Clear();
    }

    /// <summary>Counts the events by name, and keeps the last of each.</summary>
    sealed class SeenEvents : AnalyticsProvider
    {
        const string Funnel = "Funnel.";

        public Dictionary<string, Seen> ByName { get; } = [];
        /// <summary>The steps of each funnel, as "12 Step".</summary>
        public Dictionary<string, List<string>> Steps { get; } = [];
        /// <summary>Steps that came although an earlier step of their funnel was missing.</summary>
        public List<string> Leaps { get; } = [];

        public override void Initialise() { }
        public override void ResumeSession() { }
        public override void PauseSession() { }
        public override void Send(AnalyticEvent analyticEvent)
        {
            ByName[analyticEvent.Name] = new((ByName.GetValueOrDefault(analyticEvent.Name)?.count ?? 0) + 1, analyticEvent.Attributes);
            if (analyticEvent.Name.StartsWith(Funnel)) NoteStep(analyticEvent.Name[Funnel.Length..], analyticEvent.Attributes);
        }

        void NoteStep(string funnel, Dictionary<string, object> step)
        {
            int number = (int)step["Progression"];
            string name = $"{number} {step["StepDetail"]}{(step.ContainsKey("Completed") ? ", the last" : "")}";
            if (Steps.GetValueOrDefault(funnel) is not { } before) before = Steps[funnel] = [];
            // The first step may have any number. A flag chase that is left early jumps to its end, which is allowed.
            else if (!name.Contains(" RaceEnd") && (number == 0 || number > before.Max(NumberOf) + 1))
                Leaps.Add($"{funnel}: {name} after {before[^1]}");
            // A fast player can find a horse just before the message about it opens, so two neighbouring steps may be swapped.
            else if (number == NumberOf(before[^1]) - 1) Leaps.RemoveAll(leap => leap.StartsWith($"{funnel}: {before[^1]} after "));
            before.Add(name);
        }

        static int NumberOf(string step) => int.Parse(step.AsSpan(0, step.IndexOf(' ')));

        public override void MonetisationEvent(string type, float price, string currency_code, string formatted_price, int quantity,
            IReadOnlyDictionary<string, object?>? transactionData) { }
    }

    sealed record Seen(int count, Dictionary<string, object> last);
}
