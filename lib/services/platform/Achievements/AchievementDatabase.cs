namespace Quorvik.PlatformServices;

/// <summary>All achievements of the game. Registered with the ConfigManager.</summary>
public sealed class AchievementDatabase(params Achievement[] allAchievements)
{
    /// <summary>The achievements that this platform supports.</summary>
    public IReadOnlyList<Achievement> PlatformAchievements { get; } = Array.FindAll(allAchievements, static one => one.IsSupported);

    public Achievement? GetAchievement(string commonId)
    {
        foreach (var achievement in PlatformAchievements)
            if (achievement.CommonID == commonId) return achievement;
        return null;
    }
}
