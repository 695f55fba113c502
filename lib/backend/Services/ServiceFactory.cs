using Quorvik.Backend.Auth;
using Quorvik.Backend.Leaderboard;
using Quorvik.Backend.MatchMaking;

namespace Quorvik.Backend;

/// <summary>Creates services by name and version.</summary>
public sealed class ServiceFactory
{
    readonly Dictionary<ServiceVersionConfig.ServiceVersion, Func<OnlineService>> m_constructors = new()
    {
        [new("User", "1.0")] = static () => new UserService(),
        [new("Auth", "1.0")] = static () => new AuthService(),
        [new("Time", "1.0")] = static () => new TimeService(),
        [new("Achievement", "2.0")] = static () => new AchievementService(),
        [new("Leaderboard", "1.0")] = static () => new Deprecated.V1.LeaderboardService(),
        [new("Leaderboard", "1.1")] = static () => new Deprecated.V1_1.LeaderboardService(),
        [new("Leaderboard", "2.0")] = static () => new LeaderboardService(),
        [new("Reward", "1.0")] = static () => new RewardService(),
        [new("RemoteConfig", "0.1")] = static () => new Deprecated.V0_1.RemoteConfigService(),
        [new("RemoteConfig", "1.0")] = static () => new RemoteConfigService(),
        [new("PublicUserState", "1.0")] = static () => new PublicUserStateService(),
        [new("PublicUserStorage", "1.0")] = static () => new PublicUserStorageService(),
        [new("PrivateUserState", "1.0")] = static () => new PrivateUserStateService(),
        [new("Device", "1.0")] = static () => new DeviceService(),
        [new("Blob", "1.0")] = static () => new BlobService(),
        [new("AWSServices", "1.0")] = static () => new AWSServicesService(),
        [new("Messaging", "1.0")] = static () => new Deprecated.V1.MessagingService(),
        [new("Messaging", "1.1")] = static () => new Deprecated.V1_1.MessagingService(),
        [new("Messaging", "1.2")] = static () => new Deprecated.V1_2.MessagingService(),
        [new("Messaging", "3.0")] = static () => new MessagingService(),
        [new("LimitedTimeEvent", "1.0")] = static () => new LimitedTimeEventService(),
        [new("Poll", "1.2")] = static () => new PollService(),
        [new("Consent", "1.0")] = static () => new ConsentService(),
        [new("MatchMaking", "1.0")] = static () => new MatchMakingService(),
    };

    public static ServiceFactory Instance { get; } = new();

    /// <summary>Returns null if there is no such service.</summary>
    public OnlineService? ConstructService(string service, string version) =>
        m_constructors.GetValueOrDefault(new(service, version))?.Invoke();
}
