namespace Quorvik.Backend.Leaderboard
{
    public enum ScoreRequestType { AroundMe, Leaders, TopRanks, User, UserAndFriend, LeadersAndAroundMe, TopRanksAndAroundMe }

    /// <summary>Part of the backend's service list. The game has its own leaderboards and doesn't call it.</summary>
    public sealed class LeaderboardService : AUserBoundService
    {
        public static IReadOnlyDictionary<ScoreRequestType, string> TypeMapper { get; } = new Dictionary<ScoreRequestType, string>
        {
            [ScoreRequestType.AroundMe] = "all",
            [ScoreRequestType.Leaders] = "all_top",
            [ScoreRequestType.TopRanks] = "ranks",
            [ScoreRequestType.User] = "user",
            [ScoreRequestType.UserAndFriend] = "user_and_friends",
            [ScoreRequestType.LeadersAndAroundMe] = "all_top_with_user",
            [ScoreRequestType.TopRanksAndAroundMe] = "ranks_with_user",
        };

        protected override string ServiceURLName => "leaderboard";
        protected override string ServiceVersionString => "v2";
    }
}

namespace Quorvik.Backend.Deprecated.V1_1
{
    public enum ScoreRequestType { AroundMe, Leaders, TopRanks, User, UserAndFriend }

    public sealed class LeaderboardService : AUserBoundService
    {
        /// <summary>The names are the same as in the newer version.</summary>
        public static IReadOnlyDictionary<ScoreRequestType, string> TypeMapper { get; } = Enum.GetValues<ScoreRequestType>()
            .ToDictionary(type => type, type => Leaderboard.LeaderboardService.TypeMapper[(Leaderboard.ScoreRequestType)type]);

        protected override string ServiceURLName => "leaderboard";
        protected override string ServiceVersionString => "v1";
    }
}

namespace Quorvik.Backend.Deprecated.V1
{
    public sealed class LeaderboardService : AUserBoundService
    {
        public enum ScoreRequestType { All, UserAndFriends, TopScores }

        public static IReadOnlyDictionary<ScoreRequestType, string> ScoreRequestMapping { get; } = new Dictionary<ScoreRequestType, string>
        {
            [ScoreRequestType.All] = "all", [ScoreRequestType.UserAndFriends] = "user_and_friends",
            [ScoreRequestType.TopScores] = "all_top",
        };
    }
}
