using Quorvik.Core;

/// <summary>Will care for horses that were just found.</summary>
sealed class RehabManager : SceneSingleton<RehabManager>, ISingletonInitialiser<GameSaveManager>
{
    public event Action<HorseRehabModel.HorseRehabStateModel>? OnHorseRehabComplete { add { } remove { } }

    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    /// <summary>A horse is well again, and nobody has come to see.</summary>
    public bool HasAnyUnseenCompletedRehabs() => false;

    /// <summary>Will let a horse that is well again move into the stables.</summary>
    public bool TransferRehabilitatedHorseToStandardStall(long horseID) => false;

    public void RemoveHorseFromRehabForRehome(long horseID) => GameState.Instance.HorseRehab.RemoveHorseRehabState(horseID);
}
