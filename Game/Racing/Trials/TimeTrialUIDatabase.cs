/*
 * Finds the pictures of a time trial by its ID, in a list that GetDef builds from the trial table
 * on its first call and keeps.
 */
using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>The pictures of time trials: the terrain from above, and the route as a second layer.</summary>
sealed class TimeTrialUIDatabase
{
    List<TimeTrialUIDef>? m_defs;

    public TimeTrialUIDef? GetDef(string id)
    {
        // Rows that are added to the table after the first call don't appear in the list.
        m_defs ??= [.. BalancingManager.Get<TimeTrialTable>().Rows.Select(static trial => new TimeTrialUIDef(trial.TimeTrialID))];
        if (m_defs.Find(def => def.TrialID == id) is { } found) return found;
        // An unknown ID is logged and gives null, which callers have to handle.
        Log.Error(LogID.TIME_TRIALS, "Couldn't find Time Trial UI Def with ID {0} in TimeTrialUIDatabase", id);
        return null;
    }

    public sealed class TimeTrialUIDef(string trialID)
    {
        public string TrialID => trialID;
        public SpriteResourceField TrackImage { get; } = new(TimeTrialDatabase.Bundle, TrialCourseBuilder.TrackOf(trialID));
        public SpriteResourceField TrailLineImage { get; } = new(TimeTrialDatabase.Bundle, TrialCourseBuilder.TrailOf(trialID));
    }
}
