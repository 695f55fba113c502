using Quorvik.TreeFlowManager;

/// <summary>Will tell more of a piece that can be worn.</summary>
static class CosmeticItemDetailsPopup
{
    public sealed record ContextData(ACosmeticDef Cosmetic, PlayerHorseModel? PlayerHorse);

    public static void Launch(ACosmeticDef cosmetic, PlayerHorseModel? playerHorse = null) =>
        FlowManager.Instance.ReliableTriggerWithContext("CosmeticItemDetailsPopup", new ContextData(cosmetic, playerHorse));
}
