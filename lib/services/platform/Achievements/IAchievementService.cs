namespace Quorvik.PlatformServices;

/// <summary>Keeps what the player has achieved.</summary>
public interface IAchievementService : IService<IRequestService>
{
    /// <summary>Null for one that this platform doesn't know.</summary>
    IAchievement? GetAchievement(string commonId);
    Task<bool> IsAchievementUnlocked(IAchievement? achievement);
    /// <summary>False when the platform refuses.</summary>
    Task<bool> UnlockAchievement(IAchievement? achievement);
    Task<bool> UpdateAchievementProgression(IAchievement? achievement, float statValue);
}
