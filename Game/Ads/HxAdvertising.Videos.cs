using Quorvik.Advertising;
using Quorvik.Advertising.Mediation;

// Videos: one is always ready, none plays unasked.
sealed partial class HxAdvertising
{
    const double IVI_GRACE_TIME = 15, SecondsBetweenLooks = 2, LongestCaching = 5;
    /// <summary>Until the player is asked to wait.</summary>
    const float SecondsWithoutWord = 0.7f;
    /// <summary>After so many seconds a video that was asked for will not come any more.</summary>
    const double LongestStart = 25;

    public bool IsVideoAvailable(string? placementId) => Advertising.IsVideoAvailable(placementId);

    /// <summary>Of this placement the player has seen enough for now; also true while there is no video.</summary>
    public bool IsPlacementCapped(string? placementId) => Advertising.GetVideo(placementId) switch
    {
        null => true,
        RewardedVideoAdUnit unit => unit.IsPlacementCapped(placementId),
        _ => false,
    };

    /// <summary>Ends with whether a video is ready.</summary>
    public async Task<bool> CacheVideoAsync(string? placementId)
    {
        double until = Clock.Now + LongestCaching;
        while (Advertising.CacheVideo(placementId) == CacheAdResponse.SendingRequest && Clock.Now <= until)
            await Loop.NextFrame(DestroyToken);
        return Advertising.CacheVideo(placementId) == CacheAdResponse.AdAlreadyCached;
    }

    /// <summary>Nothing else is heard meanwhile.</summary>
    public async Task<(VideoPlayResult Result, Video? Video)> ShowVideo(string? placementId)
    {
        if (!await CacheVideoAsync(placementId)) return (VideoPlayResult.NoVideo, null);
        if (Advertising.GetVideo(placementId) is not { } video) return (VideoPlayResult.NoVideo, null);
        if (video is RewardedVideoAdUnit unit && unit.IsPlacementCapped(placementId)) return (VideoPlayResult.NoVideo, null);
        double start = Clock.Now;
        AudioManager.Instance.SetMuteAll(true);
        try
        {
            if (!video.Show() || !await IsShown(video, start + LongestStart)) return (VideoPlayResult.NoVideo, null);
            return (ResultOf(video, Clock.Now - start), video);
        }
        finally
        {
            if (AudioManager.Exists) AudioManager.Instance.SetMuteAll(false);
            // The next one is ready before anybody asks for it.
            Advertising.CacheVideo(placementId);
        }
    }

    /// <param name="iviDetail">Where the player was offered it.</param>
    /// <param name="chain">How many came directly before; -1 for a video that stands alone.</param>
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

    /// <summary>Ends when it is over; with false when it can't be shown, or doesn't begin in time.</summary>
    async Task<bool> IsShown(Video video, double beginsBefore)
    {
        // Nobody may go elsewhere and then be surprised by it.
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
