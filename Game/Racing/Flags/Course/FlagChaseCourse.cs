using Quorvik.Core.Logging;

/// <summary>The course of a flag chase: checkpoints in their order, and the paths between them.</summary>
sealed class FlagChaseCourse : Component
{
    const int NoCap = -1;

    public required IReadOnlyList<RacingCourseSegment> Segments { get; init; }
    public required IReadOnlyList<FlagCheckpoint> FlagCheckpoints { get; init; }
    /// <summary>Each opponent removes a start position; the player gets the first remaining one.</summary>
    public required List<Transform> StartLocations { get; init; }
    public required CourseResultsSetup ResultsSetup { get; init; }
    public uint NavmeshAreaMask { get; init; }
    /// <summary>Length of the course in metres.</summary>
    public float CourseDistance { get; init; }
    /// <summary>After this time in seconds the player is eliminated.</summary>
    public float WanderTimeAllowance { get; init; } = 180;
    public FlagCheckpoint? FinalFlag { get; private set; }
    public FlagChaseRaceDef RaceDef { get; private set; } = new();

    public RacingAiPathNode StartPoint => Segments[0].Start;
    public RacingAiPathNode EndPoint => Segments[^1].End;

    /// <summary>Places the number of flags that the rules require.</summary>
    public void SetupRace(FlagChaseRaceDef raceDef)
    {
        RaceDef = raceDef;
        for (int i = 0; i < FlagCheckpoints.Count; i++)
            FlagCheckpoints[i].Setup(FlagsAt(raceDef.Rules, FlagCheckpoints.Count - i, raceDef.CompetitorCount));
        FinalFlag = FlagCheckpoints[^1];
        foreach (var segment in Segments) segment.SetupForRace();
        SetupPinkLine();
    }

    /// <param name="toGo">The number of remaining checkpoints, including this one.</param>
    public static int FlagsAt(FlagChaseRules rules, int toGo, int competitors) => toGo == 1 ? 1 : rules switch
    {
        FlagChaseRules.ThreeFinish => Math.Min(toGo + 1, competitors),
        FlagChaseRules.NoElimination => competitors,
        _ => Math.Min(toGo, competitors),
    };

    /// <summary>At higher difficulties, less of the guide line is shown.</summary>
    public void SetupPinkLine()
    {
        if (Owner.GetBelow<PinkLine>() is not { } line) return;
        line.Owner.Active = RaceDef.PinkLineMode != FlagChasePinkLineMode.Hidden;
        line.SetProgressCap(RaceDef.PinkLineMode == FlagChasePinkLineMode.FirstCheckpoint
            ? line.GetProgressPointIndexAtDistance(FlagCheckpoints[0].DistanceOnTrack) : NoCap);
    }

    /// <summary>For null, returns the first checkpoint; after the last one, and for one of another course, returns null.</summary>
    public FlagCheckpoint? GetNextCheckpoint(FlagCheckpoint? checkpoint, out int checkpointIndex)
    {
        checkpointIndex = 0;
        if (checkpoint == null) return FlagCheckpoints[0];
        for (int i = 0; i < FlagCheckpoints.Count; i++)
            if (FlagCheckpoints[i] == checkpoint) checkpointIndex = i + 1;
        if (checkpointIndex > 0 && checkpointIndex < FlagCheckpoints.Count) return FlagCheckpoints[checkpointIndex];
        Log.Error(LogID.FLAG_CHASE, checkpointIndex == 0 ? "No checkpoint found - this shouldn't happen"
            : "Attempting to get next checkpoint after collecting final flag - this shouldn't happen");
        return null;
    }

    public Transform? GetAvailableSpawnPoint()
    {
        if (StartLocations.Count > 0) return StartLocations[0];
        Log.Error(LogID.FLAG_CHASE, "No valid spawn location found, make sure enough are set");
        return null;
    }

    public float GetRaceAgentPercentageAlongCourse(AFlagChaseRaceAgent agent) => GetPercentageAlongCourse(agent.DistanceOnCourse);
    public float GetCheckPointPercentageAlongCourse(FlagCheckpoint checkpoint) => GetPercentageAlongCourse(checkpoint.DistanceOnTrack);
    public float GetPercentageAlongCourse(float distance) => distance / CourseDistance;
}
