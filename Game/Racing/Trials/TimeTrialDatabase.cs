using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>Finds the courses of time trials.</summary>
sealed class TimeTrialDatabase
{
    public const string Bundle = "time_trial_courses";

    readonly Dictionary<string, PrefabResourceField> m_timeTrials = BalancingManager.Get<TimeTrialTable>().Rows.ToDictionary(
        static trial => trial.TimeTrialID, static trial => new PrefabResourceField(Bundle, $"Trial course/{trial.TimeTrialID}"));

    /// <summary>Returns null and logs an error for an unknown trial.</summary>
    public PrefabResourceField? GetTimeTrial(string id)
    {
        if (m_timeTrials.TryGetValue(id, out var course)) return course;
        Log.Error(LogID.TIME_TRIALS, "Couldn't find Time Trial with ID {0}", id);
        return null;
    }
}
