enum Difficulties { Undefined = -1, Easy, Medium, Hard, VeryHard, NumDifficulties }

/// <summary>A barrel race; times are seconds.</summary>
sealed record BarrelRaceDef : IRaceDef
{
    string IRaceDef.ID => BarrelRacingID;
    public string BarrelRacingID { get; init; } = "";
    /// <summary>Where it is ridden; harder races share the ground of easier ones.</summary>
    public string CourseID { get; init; } = "";
    public string NameKey { get; init; } = "";
    public bool IsEnabled { get; init; } = true;
    public int TargetTime { get; init; }
    public int PerfectTime { get; init; }
    public int TotalBarrels { get; init; }
    public float SecondaryIndicatorStaminaBoost { get; init; }
    public string MaxRewardID { get; init; } = "";
    public string UnlockLocationID { get; init; } = "";
    public int StarsToUnlock { get; init; }
    public Difficulties Difficulty { get; init; }
    public bool IsSubscriberOnly { get; init; }
}

sealed class BarrelRacesTable() : ABalancingDataTable<BarrelRaceDef>(row => row.BarrelRacingID);

/// <summary>A time trial; times are seconds.</summary>
sealed record TimeTrialDef
{
    public string TimeTrialID { get; init; } = "";
    public string NameKey { get; init; } = "";
    public bool IsEnabled { get; init; } = true;
    public int TargetTime { get; init; }
    public int PerfectTime { get; init; }
    /// <summary>The clock runs from here, and each gate gives some time back.</summary>
    public int CountdownStartTime { get; init; }
    public int CountdownTimePerGate { get; init; }
    /// <summary>The time left that earns the fewest and the most stars.</summary>
    public float CountdownMinTimeRemaining { get; init; }
    public float CountdownMaxTimeRemaining { get; init; }
    public string MaxRewardID { get; init; } = "";
    public string UnlockLocationID { get; init; } = "";
    public Difficulties Difficulty { get; init; }
}

sealed class TimeTrialTable() : ABalancingDataTable<TimeTrialDef>(row => row.TimeTrialID);

enum FlagChaseRules { Normal, ThreeFinish, NoElimination }
/// <summary>How much of the way is drawn on the ground.</summary>
enum FlagChasePinkLineMode { Hidden, FirstCheckpoint, FullLine }

/// <summary>A flag chase at one difficulty; times are seconds.</summary>
sealed record FlagChaseRaceDef : IRaceDef
{
    string IRaceDef.ID => RaceID;
    public string RaceID { get; init; } = "";
    /// <summary>The race whose ground it shares; empty for its own.</summary>
    public string CourseID { get; init; } = "";
    public string NameKey { get; init; } = "";
    public bool IsEnabled { get; init; } = true;
    public int SlowTime { get; init; }
    public int FastTime { get; init; }
    public FlagChaseRules Rules { get; init; }
    public string MaxRewardID { get; init; } = "";
    public string UnlockLocationID { get; init; } = "";
    public int StarsToUnlock { get; init; }
    /// <summary>The player is one of them.</summary>
    public int CompetitorCount { get; init; }
    public Difficulties Difficulty { get; init; }
    public FlagChasePinkLineMode PinkLineMode { get; init; }
    public bool IsSubscriberOnly { get; init; }
}

sealed class FlagChaseTable() : ABalancingDataTable<FlagChaseRaceDef>(row => NameOf(row.RaceID, row.Difficulty))
{
    public FlagChaseRaceDef? GetRaceByID(string id, Difficulties difficulty) => Get(NameOf(id, difficulty));

    /// <summary>At that difficulty, or at the next lower one that has it; null for a race that nobody knows.</summary>
    public FlagChaseRaceDef? GetHighestRace(string id, Difficulties difficulty)
    {
        for (var at = difficulty; at > Difficulties.Easy; at--)
            if (TryGet(NameOf(id, at), out var race)) return race;
        return GetRaceByID(id, Difficulties.Easy);
    }

    static string NameOf(string id, Difficulties difficulty) => $"{id}, {difficulty}";
}
