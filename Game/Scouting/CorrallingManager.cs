/// <summary>Will let the player win the trust of a wild horse.</summary>
sealed class CorrallingManager : AGameplaySystem
{
    /// <summary>The player is near enough to the horse that runs ahead of him.</summary>
    public bool IsCorrallingHorse => true;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.None;
}
