using Quorvik.TreeFlowManager;

/// <summary>Will show what has become of a trait.</summary>
static class HorseTraitLevelUpScreen
{
    public sealed record ContextData(PlayerHorseModel Horse, int TraitIndex);

    public static void Launch(PlayerHorseModel horse, int traitIndex) =>
        FlowManager.Instance.ReliableTriggerWithContext("HorseTraitLevelUpScreen", new ContextData(horse, traitIndex));
}
