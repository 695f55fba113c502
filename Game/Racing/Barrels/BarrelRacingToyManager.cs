/// <summary>Will run a barrel race.</summary>
sealed class BarrelRacingToyManager : AGameplaySystem
{
    public delegate void BarrelRaceTargetChangedHandler(int barrelIndex, bool enteredCurrentBarrel);
    public delegate void BarrelKnockedHandler(float penaltySeconds);

    /// <summary>A ring was ridden through: which barrel comes now, and whether the horse is on the way round it.</summary>
    public static event BarrelRaceTargetChangedHandler? OnBarrelRaceTargetChanged { add { } remove { } }
    public static event BarrelKnockedHandler? OnBarrelRaceBarrelKnocked { add { } remove { } }

    /// <summary>Gates and rings so far.</summary>
    public int CheckpointIndex { get; private set; }
    public bool Running { get; private set; }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.None;
}
