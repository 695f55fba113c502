/// <summary>Will run a flag chase.</summary>
sealed class FlagChaseToyManager : AGameplaySystem
{
    public FlagChaseCourse? CurrentRaceCourse => null;

    /// <summary>The countdown is over.</summary>
    public event Action? OnFlagChaseStart { add { } remove { } }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.None;
}
