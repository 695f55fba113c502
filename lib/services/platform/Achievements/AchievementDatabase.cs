namespace Quorvik.PlatformServices;

/// <summary>All achievements of the game; it gives them to the ConfigManager.</summary>
public sealed class AchievementDatabase(params Achievement[] allAchievements)
{
    /// <summary>Those that this platform knows.</summary>
    public IReadOnlyList<Achievement> PlatformAchievements { get; } = Array.FindAll(allAchievements, static one => one.IsSupported);

    public Achievement? GetAchievement(string commonId)
    {
        foreach (var achievement in PlatformAchievements)
            if (achievement.CommonID == commonId) return achievement;
        return null;
    }
}
