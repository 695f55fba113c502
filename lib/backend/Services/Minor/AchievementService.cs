namespace Quorvik.Backend;

public sealed class Achievement;

/// <summary>Part of the backend's service list. The game stores its achievements locally and doesn't call it.</summary>
public sealed class AchievementService : OnlineService
{
    public static List<Achievement> AllAchievements { get; } = [];
    public static List<Achievement> UserAchievements { get; } = [];
    public static bool AllAchievementsCached { get; private set; }
    public static bool UserAchievementsCached { get; private set; }

    protected override string ServiceURLName => "achievement";
    protected override string ServiceVersionString => "v2";

    [AtStart]
    static void Reset()
    {
        AllAchievements.Clear();
        UserAchievements.Clear();
        AllAchievementsCached = UserAchievementsCached = false;
    }
}
