/// <summary>Requires stars in a special flag chase, which is available during the mission.</summary>
sealed class PlayerTaskCustomFlagChaseObjective : APlayerTaskMissionObjective
{
    int m_starIncrementTarget = -1;

    public string RaceID { get; private set; } = "";
    /// <summary>The required horse; empty for any.</summary>
    public string CustomHorseID { get; private set; } = "";

    public override PlayerTaskType GetTaskType() => PlayerTaskType.CustomFlagChase;

    public void SetRaceData(CustomFlagChaseObjective objective)
    {
        (RaceID, CustomHorseID, m_starIncrementTarget) = (objective.RaceID, objective.RequiredCustomHorseID, objective.StarIncrementTarget);
        FlagChaseManager.Instance.AddCustomRace(RaceID, objective.TagListID, objective.NameOverrideKey, objective.AIDifficultyAdjustment);
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (BalancingManager.Get<CustomFlagChaseObjectiveTable>().GetObjective(ObjectiveID) is { } objective) SetRaceData(objective);
        if (!IsComplete()) FlagChaseManager.Instance.OnFlagChaseCompleted += OnFlagChaseCompleted;
    }

    public override void Cleanup()
    {
        if (!FlagChaseManager.Exists) return;
        FlagChaseManager.Instance.RemoveCustomRace(RaceID);
        FlagChaseManager.Instance.OnFlagChaseCompleted -= OnFlagChaseCompleted;
    }

    void OnFlagChaseCompleted(FlagChaseRaceDef race, int starIncrements)
    {
        if (race.RaceID != RaceID || starIncrements < m_starIncrementTarget) return;
        if (CustomHorseID.Length == 0 || PlayerHorseManager.Instance.GetCurrentRidingHorse()?.CustomHorseID == CustomHorseID)
            IncrementProgress(1);
    }
}
