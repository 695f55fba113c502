/// <summary>Will run a time trial.</summary>
sealed class TimeTrialToyManager : AGameplaySystem
{
    /// <summary>Given the gate that was ridden through; the first is 0.</summary>
    public static event Action<int>? OnGateCleared;

    /// <summary>The countdown is over.</summary>
    public event Action? OnTimeTrialStart { add { } remove { } }
    public TimeTrialManager.TimeTrialTypes CurrentTrialType { get; private set; } = TimeTrialManager.TimeTrialTypes.UNKNOWN;
    /// <summary>Its clock runs.</summary>
    public bool TrialRunning { get; private set; }
    /// <summary>A countdown waits for the rider.</summary>
    public bool CountdownTimerFrozen { get; set; }

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Middle;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => GameplaySystemFlag.None;

    /// <summary>Ends the trial without a result.</summary>
    public void QuitTimeTrial() { }

    public static void TellGateCleared(int gateIndex) => OnGateCleared?.Invoke(gateIndex);

    [AtStart]
    static void Reset() => OnGateCleared = null;
}
