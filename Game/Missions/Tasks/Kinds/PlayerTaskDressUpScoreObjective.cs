/// <summary>Requires stars in any style show.</summary>
sealed class PlayerTaskDressUpScoreObjective : APlayerTaskScoreObjective
{
    public override PlayerTaskType GetTaskType() => PlayerTaskType.DressUpScore;

    protected override void Listen() => DressUpCompManager.Instance.OnSubmittedCompCollected += OnSubmittedCompCollected;

    public override void Cleanup()
    {
        if (DressUpCompManager.Exists) DressUpCompManager.Instance.OnSubmittedCompCollected -= OnSubmittedCompCollected;
    }

    void OnSubmittedCompCollected(DressUpCompsModel.SubmittedDressUpComp entry, int starIncrements) => Count(starIncrements);
}
