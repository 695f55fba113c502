using Quorvik.TreeFlowManager;

/// <summary>Will ask whether a horse should go to the stable hand.</summary>
static class StableHandSendConfirmationPopup
{
    public static void Launch(PlayerHorseModel horse) => FlowManager.Instance.TriggerWithContext("StableHandSendConfirmationPopup", horse);
}
