using Quorvik.Core;

/// <summary>Will care for horses that were just found.</summary>
sealed class RehabManager : SceneSingleton<RehabManager>, ISingletonInitialiser<GameSaveManager>
{
    public event Action<HorseRehabModel.HorseRehabStateModel>? OnHorseRehabComplete { add { } remove { } }

    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    /// <summary>Will begin her time in care; null for a horse that nobody scouted.</summary>
    public void StartHorseRehab(long horseID, ScoutingSessionModel.ScoutedHorse? scoutedHorse) { }

    public bool IsCustomHorseInRehab(string customHorseID) => PlayerHorseManager.Instance.GetOwnedHorses().Values
        .Any(horse => horse.CustomHorseID == customHorseID && GameState.Instance.HorseRehab.GetRehabState(horse.ID) != null);

    /// <summary>The horse that a video is to help; null for none.</summary>
    public HorseRehabModel.HorseRehabStateModel? ReduceTimeIVITarget => null;
    /// <summary>Will let that horse be well sooner.</summary>
    public void OnReduceTimeIVI() { }
    /// <summary>Seconds that one video takes away.</summary>
    public int GetReduceTimerByIVIAmount(HorseRehabModel.HorseRehabStateModel rehabState) => 0;
    /// <summary>Videos that may still help this horse.</summary>
    public int GetRehabIVIsRemaining(HorseRehabModel.HorseRehabStateModel rehabState) =>
        Math.Max(0, BalancingSettings.Instance.IVISettings.MaxRehabIVIWatches - rehabState.RehabIVIsWatched);

    /// <summary>A horse is well again, and nobody has come to see.</summary>
    public bool HasAnyUnseenCompletedRehabs() => false;

    /// <summary>Will let a horse that is well again move into the stables.</summary>
    public bool TransferRehabilitatedHorseToStandardStall(long horseID) => false;

    public void RemoveHorseFromRehabForRehome(long horseID) => GameState.Instance.HorseRehab.RemoveHorseRehabState(horseID);
}
