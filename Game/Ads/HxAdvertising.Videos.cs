using Quorvik.Advertising;
using Quorvik.Advertising.Mediation;

// Keeps one video loaded, and plays it only when the player asks for one.
sealed partial class HxAdvertising
{
    const double IVI_GRACE_TIME = 15, SecondsBetweenLooks = 2, LongestCaching = 5;
    /// <summary>Seconds without any sign of progress before the player is asked to wait.</summary>
    const float SecondsWithoutWord = 0.7f;
    /// <summary>Seconds after which a requested video is given up.</summary>
    const double LongestStart = 25;

    public bool IsVideoAvailable(string? placementId) => Advertising.IsVideoAvailable(placementId);

    /// <summary>
    /// Whether the player has watched as many videos of this placement as allowed for now; also true while there is no video.
    /// </summary>
    public bool IsPlacementCapped(string? placementId) => Advertising.GetVideo(placementId) switch
    {
        null => true,
        RewardedVideoAdUnit unit => unit.IsPlacementCapped(placementId),
        _ => false,
    };

    /// <summary>Returns whether a video is ready.</summary>
    public async Task<bool> CacheVideoAsync(string? placementId)
    {
        double until = Clock.Now + LongestCaching;
        while (Advertising.CacheVideo(placementId) == CacheAdResponse.SendingRequest && Clock.Now <= until)
            await Loop.NextFrame(DestroyToken);
        return Advertising.CacheVideo(placementId) == CacheAdResponse.AdAlreadyCached;
    }

    /// <summary>All other sounds are muted while it plays.</summary>
    public async Task<(VideoPlayResult Result, Video? Video)> ShowVideo(string? placementId)
    {
        if (!await CacheVideoAsync(placementId)) return (VideoPlayResult.NoVideo, null);
        if (Advertising.GetVideo(placementId) is not { } video) return (VideoPlayResult.NoVideo, null);
        if (video is RewardedVideoAdUnit unit && unit.IsPlacementCapped(placementId)) return (VideoPlayResult.NoVideo, null);
        AudioManager.Instance.SetMuteAll(true);
        double start = Clock.Now;
        try
        {
            if (!video.Show() || !await IsShown(video, start + LongestStart)) return (VideoPlayResult.NoVideo, null);
            return (ResultOf(video, Clock.Now - start), video);
        }
        finally
        {
            if (AudioManager.Exists) AudioManager.Instance.SetMuteAll(false);
            // Loads the next one in advance.
            Advertising.CacheVideo(placementId);
        }
    }

    /// <param name="iviDetail">The place in the game where the video was offered.</param>
    /// <param name="chain">How many videos were watched directly before; -1 for a video that stands alone.</param>
    public async Task<VideoPlayResult> ShowRewardedVideoAd(string iviPurpose, string iviDetail, string? placementId, int chain,
        int timerStart, int timerReduction)
    {
        var (result, video) = await ShowVideo(placementId);
        if (result >= VideoPlayResult.Skipped)
            HxAnalytics.Instance.IVICompleted((HxAnalytics.CompletionStatus)(result - VideoPlayResult.Skipped),
                (video as RewardedVideoAdUnit)?.AdPartner, iviPurpose, iviDetail, chain, timerStart, timerReduction);
        return result;
    }

    async Task AutoCacheVideoAsync(string placementId)
    {
        while (true)
        {
            if (!IsVideoAvailable(placementId)) await CacheVideoAsync(placementId);
            await Loop.Delay(SecondsBetweenLooks, TimeKind.Real, DestroyToken);
        }
    }

    /// <summary>Returns when the video is over; false when it can't be shown or doesn't start in time.</summary>
    async Task<bool> IsShown(Video video, double beginsBefore)
    {
        // Blocks input, so that the player can't open another screen and be interrupted there by the video.
        using (new BlockingAsyncScope(SecondsWithoutWord))
            while (video.State == Video.AdState.Ready && Clock.Now < beginsBefore) await Loop.NextFrame(DestroyToken);
        while (video.State == Video.AdState.Showing) await Loop.NextFrame(DestroyToken);
        return video.State > Video.AdState.Showing;
    }

    static VideoPlayResult ResultOf(Video video, double seconds) => video.RewardUserState switch
    {
        Video.RewardState.Skipped => VideoPlayResult.Skipped,
        Video.RewardState.Reward => VideoPlayResult.Rewarded,
        _ => seconds > IVI_GRACE_TIME ? VideoPlayResult.RewardedGrace : VideoPlayResult.None,
    };
}
