/// <summary>Lets the characters with whom the player has to talk wait in the valley.</summary>
partial class StoryManager
{
    readonly List<string> m_talkPlaces = [];

    void OnStorylineChanged(string storyline) => RefreshTalkPlaces();

    void RefreshTalkPlaces()
    {
        foreach (string place in m_talkPlaces) PointOfInterestManager.Instance.RemoveMissionPOIData(place);
        m_talkPlaces.Clear();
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

    /// <summary>
    /// Returns where this person waits for their next conversation in the current mission, even if other steps come before it. Returns null
    /// if there is none.
    /// </summary>
    public string? NextPlaceOf(string person)
    {
        if (HasCompletedAllAvailableMissions(MAIN_STORYLINE_ID) || GetCurrentMission(MAIN_STORYLINE_ID) is not { } mission) return null;
        for (int step = GetCurrentObjectiveNum(MAIN_STORYLINE_ID); HasStep(mission, step); step++)
            foreach (var row in Objectives.GetMissionObjectives(mission.MissionID, step))
                switch (MissionTasksManager.GetObjectiveDef(row.ObjectiveID))
                {
                    case TalkObjective talk when TalkParties.Includes(talk.ConvoID, talk.ConvoCharacter, person):
                        return talk.PointOfInterestID;
                    case PointOfInterestObjective place when TalkParties.Includes(place.ConvoID, place.ConvoCharacter, person):
                        return place.PointOfInterestID;
                }
        return null;
    }
}
