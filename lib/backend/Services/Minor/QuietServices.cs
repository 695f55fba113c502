namespace Quorvik.Backend
{
    /// <summary>These services are part of the backend's service list, but the game doesn't call them.</summary>
    public sealed class AWSServicesService : AUserBoundService;
    public sealed class BlobService : AUserBoundService;
    public sealed class RewardService : AUserBoundService;
}

namespace Quorvik.Backend.Auth
{
    public sealed class AuthService : OnlineService
    {
        protected override string ServiceURLName => "user";
        protected override string ServiceVersionString => "v1";
    }
}

namespace Quorvik.Backend.MatchMaking
{
    public sealed class MatchMakingService : OnlineService
    {
        protected override string ServiceURLName => "match_making";
        protected override string ServiceVersionString => "v1";
    }
}

namespace Quorvik.Backend.Deprecated.V0_1
{
    /// <summary>Provides the settings that were stored last, without fetching new ones.</summary>
    public sealed class RemoteConfigService : ARemoteConfigCache;
}
