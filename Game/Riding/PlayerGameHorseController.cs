/// <summary>Lets the player's horse do what the player wants.</summary>
sealed class PlayerGameHorseController : AGameplaySystem
{
    public required GameHorseController Horse { get; init; }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Early;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init | GameplaySystemFlag.Update;

    public void StopHorse(bool zeroOutVelocity)
    {
        if (zeroOutVelocity) Horse.Motor.Velocity = default;
    }
}
