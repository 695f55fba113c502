namespace Quorvik.PlatformServices;

/// <summary>One achievement of the game, and what this platform calls it.</summary>
public sealed class Achievement(string commonID, string description = "", UserStatReference requirement = default)
    : APlatformData<AchievementServiceIDAttribute>, IAchievement
{
    /// <summary>The same on all platforms.</summary>
    public string CommonID => commonID;
    /// <summary>For us.</summary>
    public string Description => description;
    public UserStatReference Requirement => requirement;
}
