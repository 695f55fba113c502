using Quorvik.UI;

/// <summary>Shows the description of an objective.</summary>
/// <param name="fullDesc">Lists all possibilities instead of only the first.</param>
sealed class MissionObjectiveDescUI(ASmartText descText, bool fullDesc = false) : Component, IInformationView<MissionObjective>
{
    public void Show(MissionObjective objective) => descText.Text = MissionTasksManager.GetMissionDescription(objective, fullDesc);
}
