/// <summary>Knows the horse that the player sits on.</summary>
sealed class MountHorseManager : AGameplaySystem
{
    public static MountHorseManager? Instance { get => field ? field : null; private set; }

    public required GameHorseController PlayerHorse { get; init; }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Early;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.Init;

    protected override void OnCreate() => Instance = this;
}
