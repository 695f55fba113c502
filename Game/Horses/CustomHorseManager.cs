using Quorvik.Core;

/// <summary>Will know the horses that have a story of their own.</summary>
sealed class CustomHorseManager : SimpleSingleton<CustomHorseManager>, ISingletonInitialiser
{
    readonly Dictionary<string, HorseModel> m_horses = [];

    public Task<bool> Initialise() => Task.FromResult(true);

    /// <summary>The same record for everybody; null for an unknown horse.</summary>
    public HorseModel? GetCustomHorseModel(string horseID)
    {
        if (m_horses.TryGetValue(horseID, out var known)) return known;
        if (BalancingManager.Get<CustomHorseTable>().Get(horseID) is not { } def) return null;
        return m_horses[horseID] = def.Make(GameState.Instance.PlayerHorseCollection.GetNextHorseID(isTransient: true));
    }
}
