using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Selects the available trials. Tutorials can add trials to them.</summary>
sealed partial class TimeTrialManager
{
    /// <summary>Trials from tutorials, in their order; not saved.</summary>
    readonly List<string> m_selectedTimeTrialOverrides = [];

    public IReadOnlyList<string> GetCurrentTimeTrials()
    {
        var offered = Model.AvailableTimeTrials;
        if (m_selectedTimeTrialOverrides.Count == 0 || offered.Count == 0) return offered;
        var shown = offered.ToList();
        for (int i = 0; i < m_selectedTimeTrialOverrides.Count; i++) PlaceAt(shown, m_selectedTimeTrialOverrides[i], i);
        return shown;
    }

    /// <summary>Prefers trials that weren't available before.</summary>
    public void RefreshAvailableTrials()
    {
        Model.AvailableTimeTrials.Replace(GetRandomFilteredTrialIDs(TIME_TRIAL_COUNT, [.. Model.AvailableTimeTrials]));
        Model.LastRollOverDate = HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch();
        OnTimeTrialsRefreshed?.Invoke();
    }

    /// <summary>Replaces trials that were removed from the game.</summary>
    public List<string> ValidateTimeTrials(IReadOnlyList<string> ids)
    {
        List<string> valid = [.. ids.Where(static id => Table.TryGet(id, out var trial) && trial.IsEnabled)];
        foreach (string id in GetRandomFilteredTrialIDs(ids.Count - valid.Count, [.. valid]))
            if (!valid.Contains(id)) valid.Add(id);
        return valid;
    }

    /// <param name="avoid">Only used when there are no others.</param>
    public List<string> GetRandomFilteredTrialIDs(int count, List<string> avoid) =>
        CourseDraw.Draw(count, GetEnabledTimeTrials().ConvertAll(static trial => trial.TimeTrialID), avoid);

    /// <summary>The trials that the player can ride, in the order of the table.</summary>
    public List<TimeTrialDef> GetEnabledTimeTrials() =>
        [.. Table.Rows.Where(static trial => trial.IsEnabled && UnlocksManager.Instance.IsLocationUnlocked(trial.UnlockLocationID))];

    /// <summary>Returns an empty text when no trial is available.</summary>
    public string GetRandomTrialID()
    {
        var trials = GetEnabledTimeTrials();
        return trials.Count == 0 ? "" : trials[Chance.Random.Next(trials.Count)].TimeTrialID;
    }

    public void AddTimeTrialOverride(string trialID)
    {
        if (m_selectedTimeTrialOverrides.Count >= TIME_TRIAL_COUNT)
            Log.Error(LogID.TIME_TRIALS, "Attempting to add more time trial overrides than time trial slots");
        else if (!m_selectedTimeTrialOverrides.Contains(trialID)) m_selectedTimeTrialOverrides.Add(trialID);
    }

    public void RemoveTimeTrialOverride(string trialID) => m_selectedTimeTrialOverrides.Remove(trialID);

    /// <summary>
    /// If the trial is already in the list, the two entries are swapped; otherwise it replaces the entry or is added at the end.
    /// </summary>
    static void PlaceAt(List<string> shown, string id, int place)
    {
        place = Math.Min(place, shown.Count);
        int found = shown.IndexOf(id);
        if (found >= 0 && place < shown.Count) (shown[place], shown[found]) = (shown[found], shown[place]);
        else if (found >= 0) return;
        else if (place < shown.Count) shown[place] = id;
        else shown.Add(id);
    }
}
