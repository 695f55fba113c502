/// <summary>How a video ended. The player gets the reward for Rewarded and RewardedGrace.</summary>
enum VideoPlayResult
{
    None,
    /// <summary>There was no video, or it could not be shown.</summary>
    NoVideo,
    Skipped,
    Rewarded,
    /// <summary>The video ran long enough, but the service didn't confirm that it was watched.</summary>
    RewardedGrace,
}
