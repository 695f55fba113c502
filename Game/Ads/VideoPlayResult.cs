/// <summary>How a video ended. Of the last two the player gets what she was promised.</summary>
enum VideoPlayResult
{
    None,
    /// <summary>There was none, or it could not be shown.</summary>
    NoVideo,
    Skipped,
    Rewarded,
    /// <summary>It ran long enough, but nobody said that it was watched.</summary>
    RewardedGrace,
}
