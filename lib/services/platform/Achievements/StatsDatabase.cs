namespace Quorvik.PlatformServices;

/// <summary>All statistics that platforms keep for the game.</summary>
public sealed class StatsDatabase(params UserStatDefinition[] stats)
{
    /// <summary>Those that this platform knows.</summary>
    public IReadOnlyList<UserStatDefinition> PlatformStats { get; } = Array.FindAll(stats, static one => one.IsSupported);

    public UserStatDefinition? GetStat(string commonId)
    {
        foreach (var stat in PlatformStats)
            if (stat.CommonID == commonId) return stat;
        return null;
    }
}
