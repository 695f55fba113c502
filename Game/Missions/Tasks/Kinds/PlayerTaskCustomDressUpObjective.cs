/// <summary>Requires stars in a special competition, which is available during the mission.</summary>
sealed class PlayerTaskCustomDressUpObjective : APlayerTaskMissionObjective
{
    int m_starIncrementTarget = -1;

    public string CompID { get; private set; } = "";
    /// <summary>The required horse; empty for any.</summary>
    public string CustomHorseID { get; private set; } = "";

    public override PlayerTaskType GetTaskType() => PlayerTaskType.CustomDressUpComp;

    public void SetCompData(CustomDressUpObjective objective)
    {
        (CompID, CustomHorseID, m_starIncrementTarget) = (objective.CompID, objective.RequiredCustomHorseID, objective.StarIncrementTarget);
        if (CompID.Length > 0) DressUpCompManager.Instance.AddCustomComp(CompID);
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (BalancingManager.Get<CustomDressUpObjectiveTable>().GetObjective(ObjectiveID) is { } objective) SetCompData(objective);
        if (!IsComplete()) DressUpCompManager.Instance.OnSubmittedCompCollected += OnSubmittedCompCollected;
    }

    public override void Cleanup()
    {
        if (!DressUpCompManager.Exists) return;
        DressUpCompManager.Instance.RemoveCustomComp(CompID);
        DressUpCompManager.Instance.OnSubmittedCompCollected -= OnSubmittedCompCollected;
    }

    void OnSubmittedCompCollected(DressUpCompsModel.SubmittedDressUpComp entry, int starIncrements)
    {
        if (entry.CompID != CompID || starIncrements < m_starIncrementTarget) return;
        if (CustomHorseID.Length == 0 || PlayerHorseManager.Instance.GetHorse(entry.HorseID)?.CustomHorseID == CustomHorseID)
            IncrementProgress(1);
    }
}
