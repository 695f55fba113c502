using Quorvik.UI;

/// <summary>Shows the name of a mission, or a placeholder if that would reveal too much.</summary>
sealed class StoryMissionNameUI(LocaliseSmartText name) : Component, IInformationView<StoryMission>
{
    const string NAME_KEY = "{0}.title";

    public void Show(StoryMission mission) => name.Key = StoryMissionPlaces.Of(mission) == StoryMissionPlace.Future
        ? "story.hub.future_mission_title" : string.Format(NAME_KEY, mission.MissionID);
}
