/// <summary>Requires improving traits of horses.</summary>
sealed class PlayerTaskImproveTraitObjective : APlayerTaskMissionObjective
{
    int m_requiredTraitLevel = -1;
    string m_customHorseID = "";
    /// <summary>The number of the trait, starting with 1.</summary>
    int m_customHorseTargetTraitNum = -1;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.ImproveTrait;

    public void InitData(ImproveTraitObjective objective)
    {
        m_requiredTraitLevel = objective.RequiredTraitLevel;
        m_customHorseID = objective.CustomHorseID;
        m_customHorseTargetTraitNum = objective.CustomHorseTargetTraitNum;
        if (IsAlreadyReached()) CountOnNextFrame(1).Forget();
    }

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (BalancingManager.Get<ImproveTraitObjectiveTable>().GetObjective(ObjectiveID) is { } objective) InitData(objective);
        if (!IsComplete()) HorseTraitLevelUpTasksManager.Instance.OnTraitLevelUp += OnTraitLevelUp;
    }

    public override void Cleanup()
    {
        CancelNextFrame();
        if (HorseTraitLevelUpTasksManager.Exists) HorseTraitLevelUpTasksManager.Instance.OnTraitLevelUp -= OnTraitLevelUp;
    }

    /// <summary>Only checks the first matching horse.</summary>
    bool IsAlreadyReached()
    {
        if (IsComplete() || m_customHorseID.Length == 0) return false;
        var horse = PlayerHorseManager.Instance.GetOwnedHorses().Values.FirstOrDefault(horse => horse.CustomHorseID == m_customHorseID);
        return horse?.Traits.ElementAtOrDefault(m_customHorseTargetTraitNum - 1)?.TraitLevel >= m_requiredTraitLevel;
    }

    void OnTraitLevelUp(PlayerHorseModel horse, int traitIndex)
    {
        // The event is also raised for the traits of a new horse, which start at level 1.
        if (horse.Traits[traitIndex].TraitLevel <= 1) return;
        if (m_customHorseID.Length > 0
            && (horse.CustomHorseID != m_customHorseID || traitIndex + 1 != m_customHorseTargetTraitNum)) return;
        if (m_requiredTraitLevel >= 0 && horse.Traits[traitIndex].TraitLevel != m_requiredTraitLevel) return;
        IncrementProgress(1);
    }
}
