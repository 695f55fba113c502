using Quorvik.Core;

/// <summary>Will let a stable hand care for horses.</summary>
sealed class StableHandManager : SimpleSingleton<StableHandManager>, ISingletonInitialiser
{
    public event Action<long>? OnStableHandStarted { add { } remove { } }
    public event Action<long>? OnStableHandEnded;

    public Task<bool> Initialise() => Task.FromResult(true);

    public bool IsHorseInStableHand(long horseID) => GameState.Instance.StableHand.GetStableHandState(horseID) != null;

    /// <summary>Will also give the bond what it has gained, which it returns.</summary>
    public int RemoveFromStableHand(long horseID, bool fullSkip)
    {
        GameState.Instance.StableHand.RemoveHorseStableHandState(horseID);
        OnStableHandEnded?.Invoke(horseID);
        return 0;
    }
}
