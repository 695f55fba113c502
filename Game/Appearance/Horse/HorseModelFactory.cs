using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Makes every new horse record. A horse that is only shown, and never saved, is transient.</summary>
sealed class HorseModelFactory : SimpleSingleton<HorseModelFactory>, ISingletonInitialiser<GameSaveManager>
{
    static PlayerHorseCollectionModel HorseCollection => GameState.Instance.PlayerHorseCollection;

    public Task<bool> Initialise(GameSaveManager gameSaveManager)
    {
        Log.Info(LogID.BOOT, "Initialise HorseModelFactory finished");
        return Task.FromResult(true);
    }

    /// <summary>A new horse, or a copy; only a copy can keep its number.</summary>
    public HorseModel CreateHorseModel(HorseModel? copyFrom = null, bool copyID = false, bool isTransient = false) =>
        Numbered(copyFrom == null ? new() : new HorseModel(copyFrom), copyFrom, copyID, isTransient);

    /// <summary>Its bond with the player only begins.</summary>
    public PlayerHorseModel CreatePlayerHorseModel(HorseModel? copyFrom = null, bool copyID = false, bool isTransient = false) =>
        Numbered(copyFrom == null ? new() : new PlayerHorseModel(copyFrom), copyFrom, copyID, isTransient);

    static T Numbered<T>(T horse, HorseModel? copyFrom, bool copyID, bool isTransient) where T : HorseModel
    {
        horse.ID = copyID && copyFrom != null ? copyFrom.ID : HorseCollection.GetNextHorseID(isTransient);
        return horse;
    }
}
