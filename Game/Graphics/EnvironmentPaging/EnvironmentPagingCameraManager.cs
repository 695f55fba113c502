/// <summary>While somebody rides, the valley is kept around the eye that follows the horse.</summary>
sealed class EnvironmentPagingCameraManager : AGameplaySystem
{
    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Late;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? gameModeContext) => GameplaySystemFlag.Init;

    public override Task SystemInit(IGameModeContext? gameModeContext)
    {
        Unsubscribe();
        GameManager.OnGameplayExited += OnGameplayExited;
        GameManager.OnGameplayReturned += OnGameplayReturned;
        OnGameplayReturned();
        return Task.CompletedTask;
    }

    protected override void OnDestroy() => Unsubscribe();

    void Unsubscribe()
    {
        GameManager.OnGameplayExited -= OnGameplayExited;
        GameManager.OnGameplayReturned -= OnGameplayReturned;
    }

    static void OnGameplayReturned()
    {
        if (EnvironmentPagingManager.Exists)
            EnvironmentPagingManager.Instance.SetCameraTransform(
                CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera)?.Transform);
    }

    static void OnGameplayExited()
    {
        if (EnvironmentPagingManager.Exists) EnvironmentPagingManager.Instance.SetCameraTransform(null);
    }
}
