/// <summary>
/// Base class of tasks that observe the player's riding. The events are only handled during rides that count for the task.
/// </summary>
abstract class APlayerTaskRideObjective : APlayerTaskMissionObjective
{
    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (IsComplete()) return;
        GameManager.OnGameplayStart += OnGameplayStart;
        GameManager.OnReloadGameplay += StopListening;
    }

    public override void Cleanup()
    {
        GameManager.OnGameplayStart -= OnGameplayStart;
        GameManager.OnReloadGameplay -= StopListening;
        StopListening();
    }

    protected virtual bool DoesRideCount => HorseIsValidForTraitTask() && GameModeIsValidForTraitTask(GameManager.GetCurrentGameMode());

    protected abstract void Listen();
    protected abstract void StopListening();

    void OnGameplayStart()
    {
        StopListening();
        if (DoesRideCount) Listen();
    }
}
