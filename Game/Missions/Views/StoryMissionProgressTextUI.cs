using Quorvik.UI;

/// <summary>Shows how many steps of a mission are complete.</summary>
sealed class StoryMissionProgressTextUI(LocaliseSmartText progressText) : Component, IInformationView<StoryMission>
{
    public void Show(StoryMission mission)
    {
        var place = StoryMissionPlaces.Of(mission);
        if (place == StoryMissionPlace.Future)
        {
            progressText.SetText(Words.Of("story.hub.future_mission_progress"));
            return;
        }
        int total = BalancingManager.Get<MissionObjectiveTable>().GetAllObjectivesForMission(mission.MissionID)
            .Select(row => row.ObjectiveNum).Distinct().Count();
        int done = place == StoryMissionPlace.Current ? StoryManager.Instance.GetCurrentObjectiveNum(mission.Storyline) - 1 : total;
        progressText.SetText(Words.Of("story.hub.current_mission_progress", done, total));
    }
}
