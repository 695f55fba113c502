using Quorvik.TreeFlowManager;

/// <summary>What was tried on and isn't paid yet.</summary>
sealed class EquipCosmeticsCartPopup : HxWindow<EquipCosmeticsCartPopup.ContextData>
{
    public sealed record ContextData(IReadOnlyList<ACosmeticEquipSession> EquipSessions);

    public static void LaunchEquipCosmeticsCartPopup(IReadOnlyList<ACosmeticEquipSession> equipSessions) =>
        FlowManager.Instance.ReliableTriggerWithContext("EquipCosmeticsCartPopup", new ContextData(equipSessions));

    protected override Task Fill(ContextData context) => Task.CompletedTask;
}
