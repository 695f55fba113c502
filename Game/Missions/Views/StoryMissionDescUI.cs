using Quorvik.UI;

/// <summary>Tells what a mission is about.</summary>
sealed class StoryMissionDescUI(LocaliseSmartText desc) : Component, IInformationView<StoryMission>
{
    public void Show(StoryMission mission) => desc.Key = mission.DescKey;
}
