using Quorvik.UI;

/// <summary>Names a mission of the story, unless the player would know too much.</summary>
sealed class StoryMissionNameUI(LocaliseSmartText name) : Component, IInformationView<StoryMission>
{
    public void Show(StoryMission mission) =>
        name.Key = StoryMissionPlaces.Of(mission) == StoryMissionPlace.Future ? "story.hub.future_mission_title" : mission.NameKey;
}
