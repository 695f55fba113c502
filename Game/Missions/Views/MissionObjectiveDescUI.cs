using Quorvik.UI;

/// <summary>Says what there is to do.</summary>
/// <param name="fullDesc">Names all that counts, not only the first.</param>
sealed class MissionObjectiveDescUI(ASmartText descText, bool fullDesc = false) : Component, IInformationView<MissionObjective>
{
    public void Show(MissionObjective objective) => descText.Text = MissionTasksManager.GetMissionDescription(objective, fullDesc);
}
