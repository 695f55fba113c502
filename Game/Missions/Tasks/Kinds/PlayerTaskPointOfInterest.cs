using Quorvik.Core.Logging;

/// <summary>Requires visiting places, some of which the player must search for.</summary>
sealed class PlayerTaskPointOfInterest : APlayerTaskMissionObjective
{
    const string OBJECTIVE_STATE_KEY_FORMAT = "objective_state_{0}";

    readonly List<PointOfInterestObjectiveState> m_pointsOfInterest = [];
    string? m_currentlyInteractingWithPointOfInterestID;
    bool m_isMultiObjectSearch;

    /// <summary>The circle on the map around places that are searched for together.</summary>
    public Vector3 UncertaintyCenter { get; private set; }
    public float UncertaintyRadius { get; private set; }

    /// <summary>The places that the player hasn't visited yet.</summary>
    public IReadOnlyList<string> OpenPlaces =>
        [.. m_pointsOfInterest.Where(state => !state.Completed).Select(state => state.PointOfInterestObjective.PointOfInterestID)];

    public override PlayerTaskType GetTaskType() => PlayerTaskType.PointOfInterest;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        m_currentlyInteractingWithPointOfInterestID = null;
        InitPointsOfInterestData();
    }

    /// <summary>Reads the places from the table, and the ones already found from the saved task.</summary>
    public void InitPointsOfInterestData()
    {
        m_pointsOfInterest.Clear();
        foreach (var place in BalancingManager.Get<PointOfInterestObjectiveTable>().GetObjectives(ObjectiveID))
            m_pointsOfInterest.Add(new(place) { Completed = GetJSONDataTypedValue(StateKey(place.PointOfInterestID), false) });
        m_isMultiObjectSearch = m_pointsOfInterest.Count > 1 && m_pointsOfInterest.Exists(state => state.PointOfInterestObjective.IsSearch);
        SetTarget(m_pointsOfInterest.Count);
        if (IsComplete()) return;
        PointOfInterestManager.Instance.OnPointOfInterestInteracted += OnPointOfInterestInteracted;
        ConversationPopup.OnConversationClosed += OnConversationClosed;
        CluePopup.OnCluePopupClosed += OnCluePopupClosed;
        foreach (var state in m_pointsOfInterest)
            if (!state.Completed) PointOfInterestManager.Instance.AddMissionPOIData(Marker(state.PointOfInterestObjective));
        SetupMultiSearch();
    }

    /// <summary>The circle contains all places, including those already found, so that it doesn't reveal where the others are.</summary>
    public void SetupMultiSearch()
    {
        if (!m_isMultiObjectSearch || IsComplete()) return;
        float added = BalancingSettings.Instance.Missions.POIObjectiveUncertaintyRadiusAdded;
        var positions = new List<Vector3>();
        foreach (var state in m_pointsOfInterest)
        {
            var place = state.PointOfInterestObjective;
            if (PointOfInterestManager.Instance.GetPointOfInterestInstances(place.PointOfInterestID) is not { Count: > 0 } instances)
            {
                Log.Error(LogID.MISSION, "Couldn't find point of interest with ID: {0}", place.PointOfInterestID);
                continue;
            }
            foreach (var instance in instances) positions.Add(instance.Transform.Position with { Y = 0 });
            if (place.SearchRadiusAddOverride >= 0) added = place.SearchRadiusAddOverride;
        }
        if (positions.Count == 0)
        {
            Log.Error(LogID.MISSION, "Couldn't find any point of interest positions");
            return;
        }
        var centre = positions.Aggregate(Vector3.Add) / positions.Count;
        (UncertaintyCenter, UncertaintyRadius) = (centre, added + positions.Max(position => Vector3.Distance(centre, position)));
    }

    public override void Cleanup()
    {
        if (PointOfInterestManager.Exists)
        {
            PointOfInterestManager.Instance.OnPointOfInterestInteracted -= OnPointOfInterestInteracted;
            foreach (var state in m_pointsOfInterest)
                PointOfInterestManager.Instance.RemoveMissionPOIData(state.PointOfInterestObjective.PointOfInterestID);
        }
        ConversationPopup.OnConversationClosed -= OnConversationClosed;
        CluePopup.OnCluePopupClosed -= OnCluePopupClosed;
    }

    static string StateKey(string pointOfInterestID) => string.Format(OBJECTIVE_STATE_KEY_FORMAT, pointOfInterestID);

    PointOfInterestManager.MissionPOI Marker(PointOfInterestObjective place) => new(this, place, place.PointOfInterestID,
        m_isMultiObjectSearch ? PointOfInterest.POIType.MultiSearch
            : place.IsSearch ? PointOfInterest.POIType.Search : PointOfInterest.POIType.Goto,
        place.ConvoID, place.ConvoCharacter, place.ClueTitleKey, place.ClueDescKey, place.ClueImage, CluePopup.PopupTheme.Story,
        place.AudioParameter);

    /// <summary>If there is a conversation or a clue, the place counts when the player has seen it.</summary>
    void OnPointOfInterestInteracted(string pointOfInterestID)
    {
        if (Find(pointOfInterestID) is not { Completed: false } state) return;
        m_currentlyInteractingWithPointOfInterestID = pointOfInterestID;
        if (state.PointOfInterestObjective is { ConvoID: "", ClueDescKey: "" }) CheckPointOfInterestInteractComplete();
    }

    void OnConversationClosed(string conversationID) => CheckPointOfInterestInteractComplete();
    void OnCluePopupClosed() => CheckPointOfInterestInteractComplete();

    void CheckPointOfInterestInteractComplete()
    {
        if (m_currentlyInteractingWithPointOfInterestID is not { } id) return;
        m_currentlyInteractingWithPointOfInterestID = null;
        if (Find(id) is not { } state) return;
        state.Completed = true;
        SetJSONDataValue(StateKey(id), true);
        PointOfInterestManager.Instance.RemoveMissionPOIData(id);
        IncrementProgress(1);
        Log.Info(LogID.MISSION, "PlayerTaskPointOfInterest progressed. {0} {1}", id, GetProgress());
    }

    PointOfInterestObjectiveState? Find(string id) =>
        m_pointsOfInterest.Find(state => state.PointOfInterestObjective.PointOfInterestID == id);

    /// <summary>A place and whether it was found.</summary>
    sealed class PointOfInterestObjectiveState(PointOfInterestObjective objective)
    {
        public PointOfInterestObjective PointOfInterestObjective => objective;
        public bool Completed { get; set; }
    }
}
