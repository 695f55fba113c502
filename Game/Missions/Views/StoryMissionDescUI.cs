using Quorvik.UI;

/// <summary>Shows the description of a mission.</summary>
sealed class StoryMissionDescUI(LocaliseSmartText desc) : Component, IInformationView<StoryMission>
{
    const string DESC_KEY = "{0}.desc";

    public void Show(StoryMission mission) => desc.Key = string.Format(DESC_KEY, mission.MissionID);
}
