using Quorvik.UI;

/// <summary>Shows the description of a mission.</summary>
sealed class StoryMissionDescUI(LocaliseSmartText desc) : Component, IInformationView<StoryMission>
{
    public void Show(StoryMission mission) => desc.Key = mission.DescKey;
}
