using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.PlatformServices;

/// <summary>Base class of achievement services. Checks the arguments before a call is passed on to the platform.</summary>
public abstract class AAchievementService : IAchievementService
{
    AchievementDatabase? m_achievementDatabase;
    CancellationTokenSource? m_cancellationTokenSource;

    public PlatformManager.InitialisationState InitState { get; private set; }

    /// <summary>Cancelled when the service shuts down.</summary>
    protected CancellationToken Stopped => m_cancellationTokenSource?.Token ?? new(canceled: true);

    public Task<bool> Initialise(IRequestService requestService)
    {
        InitState = PlatformManager.InitialisationState.Initialising;
        m_cancellationTokenSource = new();
        m_achievementDatabase = ConfigManager.Instance.GetConfig<AchievementDatabase>();
        if (m_achievementDatabase == null)
        {
            Log.Error(LogID.PLATFORM_SERVICES, "AAchievementService::Initialise::Achievement database not found in ConfigManager");
            return Task.FromResult(false);
        }
        InitState = PlatformManager.InitialisationState.Initialised;
        return Task.FromResult(true);
    }

    public void Shutdown()
    {
        InitState = PlatformManager.InitialisationState.None;
        m_cancellationTokenSource?.Cancel();
        m_cancellationTokenSource?.Dispose();
        m_cancellationTokenSource = null;
    }

    public IAchievement? GetAchievement(string commonId) => m_achievementDatabase?.GetAchievement(commonId);

    public async Task<bool> IsAchievementUnlocked(IAchievement? achievement) =>
        CheckParams(achievement) && await IsAchievementUnlocked(achievement!.ID!);

    public async Task<bool> UnlockAchievement(IAchievement? achievement) =>
        CheckParams(achievement) && await UnlockAchievement(achievement!.ID!);

    public async Task<bool> UpdateAchievementProgression(IAchievement? achievement, float statValue) =>
        CheckParams(achievement) && await UpdateAchievementProgression(achievement!.ID!, achievement.Requirement, statValue);

    protected abstract Task<bool> IsAchievementUnlocked(IPlatformID id);
    protected abstract Task<bool> UnlockAchievement(IPlatformID id);
    protected abstract Task<bool> UpdateAchievementProgression(IPlatformID id, UserStatReference requirement, float statValue);

    bool CheckParams(IAchievement? achievement)
    {
        string? fault = InitState != PlatformManager.InitialisationState.Initialised ? "service is not initialised"
            : achievement == null ? "achievement is null"
            : achievement.ID == null ? "achievement ID is null"
            : !achievement.IsSupported ? "achievement is not supported on the current platform"
            : null;
        if (fault != null) Log.Error(LogID.PLATFORM_SERVICES, $"AchievementService::{fault}");
        return fault == null;
    }
}
