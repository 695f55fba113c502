namespace Quorvik.PlatformServices;

/// <summary>One achievement of the game, with its id on this platform.</summary>
public sealed class Achievement(string commonID, string description = "", UserStatReference requirement = default)
    : APlatformData<AchievementServiceIDAttribute>, IAchievement
{
    /// <summary>The game's own id, the same on all platforms.</summary>
    public string CommonID => commonID;
    /// <summary>A note for developers; not shown to the player.</summary>
    public string Description => description;
    public UserStatReference Requirement => requirement;
}
