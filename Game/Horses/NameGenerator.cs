using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Localisation;

/// <summary>Generates random names for horses and riders.</summary>
sealed partial class NameGenerator : SimpleSingleton<NameGenerator>, ISingletonInitialiser<BalancingManager>
{
    readonly List<string> m_allNameKeys = [];
    Generator m_horseNames = new([], horseNames: true);
    Generator m_avatarNames = new([], horseNames: false);

    public IReadOnlyList<string> AllNameKeys => m_allNameKeys;

    public Task<bool> Initialise(BalancingManager balancing)
    {
        m_horseNames = new(BalancingManager.Get<RandomHorseNameTable>().Rows.Select(row => row.HorseNameStringKey), horseNames: true);
        m_avatarNames = new(BalancingManager.Get<RandomAvatarNameTable>().Rows.Select(row => row.AvatarNameStringKey), horseNames: false);
        m_allNameKeys.Clear();
        m_allNameKeys.AddRange(m_horseNames.NameStringKeys);
        m_allNameKeys.AddRange(m_avatarNames.NameStringKeys);
        Log.Info(LogID.BOOT, "Initialise HorseNameGenerator finished");
        return Task.FromResult(true);
    }

    /// <summary>Returns a name that none of the player's horses has, if possible.</summary>
    public string GetRandomHorseName() => Name(m_horseNames);
    public string GetRandomAvatarName() => Name(m_avatarNames);

    static string Name(Generator names) =>
        names.GetRandomNameStringKey() is { } key ? LocalisationManager.Instance.Translate(key) : "";
}
