/// <summary>Will bring the rivals of a flag chase.</summary>
sealed class FlagChaseAIManager : AGameplaySystem
{
    readonly List<Horse3DInstanceGameAI> m_aiHorses = [];

    /// <summary>Null outside the level.</summary>
    public static FlagChaseAIManager? Instance => GameplaySystemsManager.GetSystem<FlagChaseAIManager>();
    public IReadOnlyList<Horse3DInstanceGameAI> AIHorses => m_aiHorses;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Last;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.None;

    /// <summary>Which way a rival takes over a stretch.</summary>
    public RacingAiPath? SelectPath(int segmentIndex, RacingAIDatabase.BotIntelligence intelligence) => null;
}
