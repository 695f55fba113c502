using Quorvik.TreeFlowManager;

/// <summary>Will let the player choose a label and a border for a horse.</summary>
static class HorseLabelCustomizationPopup
{
    public static void Launch(PlayerHorseModel horse) => FlowManager.Instance.TriggerWithContext("HorseLabelCustomizationPopup", horse);
}
