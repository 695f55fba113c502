namespace Quorvik.PlatformServices;

/// <summary>All statistics that platforms store for the game. This game doesn't use it.</summary>
public sealed class StatsDatabase(params UserStatDefinition[] stats)
{
    /// <summary>The statistics that this platform supports.</summary>
    public IReadOnlyList<UserStatDefinition> PlatformStats { get; } = Array.FindAll(stats, static one => one.IsSupported);

    public UserStatDefinition? GetStat(string commonId)
    {
        foreach (var stat in PlatformStats)
            if (stat.CommonID == commonId) return stat;
        return null;
    }
}
