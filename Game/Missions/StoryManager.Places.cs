/// <summary>Lets the characters with whom the player has to talk wait in the valley.</summary>
partial class StoryManager
{
    readonly List<string> m_talkPlaces = [];

    void OnStorylineChanged(string storyline) => RefreshTalkPlaces();

    void RefreshTalkPlaces()
    {
        foreach (string place in m_talkPlaces) PointOfInterestManager.Instance.RemoveMissionPOIData(place);
        m_talkPlaces.Clear();
        // In the first hour, the tutorials lead to other places.
        if (!HxTutorialManager.Instance.IsFTUEComplete()) return;
        foreach (var task in GetCurrentTasks(MAIN_STORYLINE_ID))
        {
            if (MissionTasksManager.GetObjectiveDef(task.ObjectiveID) is not TalkObjective { PointOfInterestID.Length: > 0 } talk) continue;
            string place = talk.PointOfInterestID;
            m_talkPlaces.Add(place);
            PointOfInterestManager.Instance.AddMissionPOIData(new(null, new() { ID = talk.ID, PointOfInterestID = place }, place,
                PointOfInterest.POIType.Goto, talk.ConvoID, talk.ConvoCharacter));
        }
    }

    /// <summary>The places to which the task leads the player; empty if it isn't done at certain places.</summary>
    public IReadOnlyList<string> PlacesOf(APlayerTaskMissionObjective task) => task switch
    {
        PlayerTaskPointOfInterest search => search.OpenPlaces,
        PlayerTaskTalkObjective when MissionTasksManager.GetObjectiveDef(task.ObjectiveID) is TalkObjective talk
            && m_talkPlaces.Contains(talk.PointOfInterestID) => [talk.PointOfInterestID],
        _ => [],
    };
}
