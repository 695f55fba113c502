using Quorvik.UI;

/// <summary>Names a mission of the story.</summary>
sealed class StoryMissionNameUI(LocaliseSmartText name) : Component, IInformationView<StoryMission>
{
    public void Show(StoryMission mission) => name.Key = mission.NameKey;
}
