/// <summary>Requires playing certain game modes, whatever the result.</summary>
sealed class PlayerTaskPlayGameModeObjective : APlayerTaskMissionObjective
{
    const string
        TIME_TRIAL_KEY = "time_trial",
        DRESS_UP_KEY = "dress_up",
        FLAG_CHASE_KEY = "flag_chase",
        BARREL_RACE_KEY = "barrel_race";

    readonly GameModeResults m_results;

    public PlayerTaskPlayGameModeObjective() => m_results = new(OnEnded);

    public bool TimeTrialValid { get; private set; }
    public bool DressUpValid { get; private set; }
    public bool FlagChaseValid { get; private set; }
    public bool BarrelRaceValid { get; private set; }

    public override PlayerTaskType GetTaskType() => PlayerTaskType.PlayGameModes;

    public void SetValidGameModes(bool timeTrial, bool dressUp, bool flagChase, bool barrelRace)
    {
        (TimeTrialValid, DressUpValid, FlagChaseValid, BarrelRaceValid) = (timeTrial, dressUp, flagChase, barrelRace);
        SetJSONDataValue(TIME_TRIAL_KEY, timeTrial);
        SetJSONDataValue(DRESS_UP_KEY, dressUp);
        SetJSONDataValue(FLAG_CHASE_KEY, flagChase);
        SetJSONDataValue(BARREL_RACE_KEY, barrelRace);
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        TimeTrialValid = GetJSONDataTypedValue(TIME_TRIAL_KEY, false);
        DressUpValid = GetJSONDataTypedValue(DRESS_UP_KEY, false);
        FlagChaseValid = GetJSONDataTypedValue(FLAG_CHASE_KEY, false);
        BarrelRaceValid = GetJSONDataTypedValue(BARREL_RACE_KEY, false);
        if (!IsComplete()) m_results.Listen();
    }

    public override void Cleanup() => m_results.StopListening();

    void OnEnded(GameMode mode, int starIncrements, long horseID)
    {
        bool isValid = mode switch
        {
            GameMode.TimeTrials => TimeTrialValid,
            GameMode.StyleEvent => DressUpValid,
            GameMode.FlagChase => FlagChaseValid,
            _ => BarrelRaceValid,
        };
        if (isValid && HorseIsValidForTraitTask(horseID)) IncrementProgress(1);
    }
}
