/// <summary>Requires photographs of certain animals. PhotoModeManager reports each photograph.</summary>
sealed class PlayerTaskPhotoObjective : APlayerTaskMissionObjective
{
    PhotoTargetType m_photoTarget = PhotoTargetType.UNKNOWN;
    IReadOnlyList<string> m_requiredData = [];
    /// <summary>Empty for any place.</summary>
    string m_location = "";
    /// <summary>The required number of animals in one photograph.</summary>
    int m_targetQuantity;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.Photograph;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        InitTaskData();
    }

    public void InitTaskData()
    {
        (m_photoTarget, m_requiredData, m_location) = (PhotoTargetType.UNKNOWN, [], "");
        if (BalancingManager.Get<PhotoObjectiveTable>().GetObjective(ObjectiveID) is not { } objective) return;
        (m_photoTarget, m_requiredData, m_location) = (objective.PhotoTarget, objective.RequiredData, objective.AreaID);
        m_targetQuantity = objective.TargetQuantity;
    }

    public override void Cleanup() { }

    /// <summary>Returns true when the photograph counts.</summary>
    public bool OnPhotoTaken(IReadOnlyList<PhotoTargetResult> results)
    {
        if (!DoesSatisfyPhotoObjective(results)) return false;
        IncrementProgress(1);
        return true;
    }

    public bool DoesSatisfyPhotoObjective(IReadOnlyList<PhotoTargetResult> results)
    {
        if (!IsPlayerInRequiredLocation()) return false;
        int found = 0;
        // Called in every frame of the photo mode; a for loop avoids allocating an enumerator.
        for (int i = 0; i < results.Count; i++)
            if (IsTargetForObjective(results[i].Subject) && DoesPhotoTargetReachScreenCoverage(results[i]) && ++found >= m_targetQuantity)
                return true;
        return false;
    }

    public bool IsTargetForObjective(IPhotoTargetProximityObject target) =>
        target.TargetType == m_photoTarget && CheckCustomDataMatches(target);

    public static bool DoesPhotoTargetReachScreenCoverage(PhotoTargetResult result) =>
        result.ScreenCoverage >= result.Subject.RequiredScreenCoverage;

    public bool IsPlayerInRequiredLocation() => m_location.Length == 0 || PlayerUtils.GetCurrentLocationID() == m_location;

    bool CheckCustomDataMatches(IPhotoTargetProximityObject target) => m_requiredData.Count == 0
        || (target.TargetType == PhotoTargetType.Horse ? CheckIfHorseTagsMatch(target) : CheckIfDataTagsMatch(target));

    // These two are also called in every frame.
    bool CheckIfHorseTagsMatch(IPhotoTargetProximityObject target)
    {
        for (int i = 0; i < m_requiredData.Count; i++)
            if (!TagManager.TagListHasMatchingTag(target.TargetData, m_requiredData[i])) return false;
        return true;
    }

    bool CheckIfDataTagsMatch(IPhotoTargetProximityObject target)
    {
        for (int i = 0; i < m_requiredData.Count; i++)
            if (!target.TargetData.Contains(m_requiredData[i], StringComparer.InvariantCultureIgnoreCase)) return false;
        return true;
    }
}
