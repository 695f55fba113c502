namespace Quorvik.PlatformServices;

/// <summary>Unlocks the player's achievements on the platform.</summary>
public interface IAchievementService : IService<IRequestService>
{
    /// <summary>Returns null if this platform doesn't support it.</summary>
    IAchievement? GetAchievement(string commonId);
    Task<bool> IsAchievementUnlocked(IAchievement? achievement);
    /// <summary>Returns false if the platform refuses.</summary>
    Task<bool> UnlockAchievement(IAchievement? achievement);
    Task<bool> UpdateAchievementProgression(IAchievement? achievement, float statValue);
}
