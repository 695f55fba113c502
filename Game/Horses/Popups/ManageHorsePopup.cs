using Quorvik.TreeFlowManager;

/// <summary>Will let the player look after a horse: her name, her stall, a new home.</summary>
static class ManageHorsePopup
{
    public static void LaunchManageHorsePopup(PlayerHorseModel horse) => FlowManager.Instance.TriggerWithContext("ManageHorsePopup", horse);
}
