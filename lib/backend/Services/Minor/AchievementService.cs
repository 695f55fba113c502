namespace Quorvik.Backend;

public sealed class Achievement;

/// <summary>This game keeps its achievements elsewhere, and sends nothing here.</summary>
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
