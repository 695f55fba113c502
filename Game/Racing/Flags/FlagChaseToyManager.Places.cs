using System.Globalization;
using Quorvik.Core;
using Quorvik.Core.Logging;
using static FlagChaseFunnelSteps;

/// <summary>Places and eliminations of the riders.</summary>
sealed partial class FlagChaseToyManager
{
    static readonly Comparison<AFlagChaseRaceAgent> s_byProgress =
        static (one, other) => other.CoursePercentageCompletedCached.CompareTo(one.CoursePercentageCompletedCached);

    /// <summary>Null when no rider has this final place yet.</summary>
    public AFlagChaseRaceAgent? GetAgentAtPlacement(int placement) =>
        placement >= 1 && placement <= m_finishedAgents.Length ? m_finishedAgents[placement - 1] : null;

    /// <summary>The number of consecutive final places, starting with the first.</summary>
    public int GetCompletedRacerCount()
    {
        int count = 0;
        while (count < m_finishedAgents.Length && m_finishedAgents[count] != null) count++;
        return count;
    }

    public void SortActiveRaceAgents()
    {
        m_activeRaceAgents.InsertionSort(s_byProgress);
        int ahead = GetCompletedRacerCount();
        for (int i = 0; i < m_activeRaceAgents.Count; i++) m_activeRaceAgents[i].UpdateRacePlacement(i + 1 + ahead);
    }

    public void SetWinningAgent(AFlagChaseRaceAgent raceAgent)
    {
        m_activeRaceAgents.Remove(raceAgent);
        Place(raceAgent, 0);
        Log.Info(LogID.FLAG_CHASE, "{0} won the race with a race time of: {1}", raceAgent.Owner.Name, m_raceTime);
    }

    /// <summary>
    /// The place follows from the number of flags at the missed checkpoint, and from the riders who were eliminated before.
    /// </summary>
    public void EliminateActiveRaceAgent(AFlagChaseRaceAgent raceAgent, bool isPlayer)
    {
        if (!m_activeRaceAgents.Remove(raceAgent)) return;
        int place = raceAgent.TargetCheckpoint!.CollectableFlags;
        while (place < m_finishedAgents.Length && m_finishedAgents[place] != null) place++;
        // If there are as many flags as riders, a rider whose time is over gets the last free place.
        if (place >= m_finishedAgents.Length) place = Array.FindLastIndex(m_finishedAgents, static one => one == null);
        Place(raceAgent, Math.Max(place, 0));
        Log.Info(LogID.FLAG_CHASE, "{0} was eliminated the race at a race time of: {1}", raceAgent.Owner.Name, m_raceTime);
        if (isPlayer)
        {
            OnPlayerCheckpointReached(raceAgent.TargetCheckpoint, null);
            Audio.Once(GameSounds.Find(GameSounds.PlayerOut));
            return;
        }
        if (Running) Audio.Once(GameSounds.Find(GameSounds.RiderOut));
        OnNPCEliminated?.Invoke(raceAgent);
    }

    public void OnPlayerCheckpointReached(FlagCheckpoint reached, FlagCheckpoint? next)
    {
        if (CurrentRaceCourse is not { } course) return;
        int index = 0;
        while (index < course.FlagCheckpoints.Count && course.FlagCheckpoints[index] != reached) index++;
        if (index == course.FlagCheckpoints.Count) return;
        Misses = 0;
        (m_currentRunRecord.LastCheckpointReachedID, m_currentRunRecord.TimeAtLastCheckpoint) = (index + 1, Milliseconds);
        if (next != null && next != reached) Audio.Once(GameSounds.Find(GameSounds.FlagCollected));
        CheckpointFunnelEvent(index);
    }

    /// <summary>Detects that the player has passed the next checkpoint too far from the flags.</summary>
    void LookForMissedPost(Vector3 horse)
    {
        const float alongside = 25;
        if (PlayerRaceAgent?.TargetCheckpoint is not { } post) return;
        var away = horse - post.Transform.Position;
        bool wasBefore = m_isBeforePost;
        m_isBeforePost = Vector3.Dot(away, post.Transform.Forward) < 0;
        if (!wasBefore || m_isBeforePost || away.Length() > alongside) return;
        Misses++;
        Log.Info(LogID.FLAG_CHASE, "Missed at post {0}", PlayerRaceAgent.TargetCheckPointIndex + 1);
        Audio.Once(GameSounds.Find(GameSounds.Missed));
        OnPostMissed?.Invoke();
    }

    void Place(AFlagChaseRaceAgent agent, int slot)
    {
        m_finishedAgents[slot] = agent;
        agent.UpdateRacePlacement(slot + 1);
    }

    /// <summary>When the player has finished, the remaining riders are placed in their current order.</summary>
    void PlaceOthers()
    {
        SortActiveRaceAgents();
        foreach (var agent in m_activeRaceAgents)
            if (Array.IndexOf(m_finishedAgents, null) is var free and >= 0) Place(agent, free);
        m_activeRaceAgents.Clear();
    }

    void CheckpointFunnelEvent(int index)
    {
        if (FlagChaseManager.Instance.IsFlagChaseFTUECompleted()) return;
        var steps = FlagChaseManager.GetFTUECourseIndex(m_currentRaceDef.RaceID) switch
        {
            0 => FirstRaceSteps,
            1 => SecondRaceSteps,
            2 => ThirdRaceSteps,
            _ => [],
        };
        if (index < steps.Count) FlagChaseManager.Instance.SendFlagChaseFunnelEvent(steps[index], "");
    }

    void RaceEndFunnelEvent()
    {
        if (FlagChaseManager.Instance.IsFlagChaseFTUECompleted()) return;
        int lesson = FlagChaseManager.GetFTUECourseIndex(m_currentRaceDef.RaceID);
        if (lesson < 0) return;
        var step = lesson switch { 0 => FunnelSteps.RaceEnd_1, 1 => FunnelSteps.RaceEnd_2, _ => FunnelSteps.RaceEnd_3 };
        int stars = FlagChaseManager.CalculateStarIncrements(m_currentRaceDef, PlayerRaceAgent!.Placement, m_raceTime);
        FlagChaseManager.Instance.SendFlagChaseFunnelEvent(step, stars.ToString(CultureInfo.InvariantCulture));
    }
}
