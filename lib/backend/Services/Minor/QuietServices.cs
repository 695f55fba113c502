namespace Quorvik.Backend
{
    /// <summary>Services that this game could use, and doesn't.</summary>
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
    /// <summary>Knows the settings that were fetched last, and fetches none.</summary>
    public sealed class RemoteConfigService : ARemoteConfigCache;
}
