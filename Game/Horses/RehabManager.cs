using Quorvik.Core;

/// <summary>Will care for horses that were just found.</summary>
sealed class RehabManager : SceneSingleton<RehabManager>, ISingletonInitialiser<GameSaveManager>
{
    public event Action<HorseRehabModel.HorseRehabStateModel>? OnHorseRehabComplete { add { } remove { } }

    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    /// <summary>A horse is well again, and nobody has come to see.</summary>
    public bool HasAnyUnseenCompletedRehabs() => false;
}
