using Quorvik.UI;

/// <summary>Shows the name of a mission, or a placeholder if that would reveal too much.</summary>
sealed class StoryMissionNameUI(LocaliseSmartText name) : Component, IInformationView<StoryMission>
{
    public void Show(StoryMission mission) =>
        name.Key = StoryMissionPlaces.Of(mission) == StoryMissionPlace.Future ? "story.hub.future_mission_title" : mission.NameKey;
}
