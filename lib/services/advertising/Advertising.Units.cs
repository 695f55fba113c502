using Quorvik.Core.Logging;

namespace Quorvik.Advertising;

// What can be shown. The first provider that has it wins.
public sealed partial class Advertising
{
    public static bool IsAdUnitEnabled(AdUnit adUnit) => All.Any(provider => provider.IsAdUnitEnabled(adUnit));

    public static bool CanRequestVideos() => All.Any(provider => provider.CanRequestVideos());
    public static CacheAdResponse CacheVideo(string? placementId) => Best(All.Select(provider => provider.CacheVideo(placementId)));

    /// <summary>Asked all the time, so it makes no garbage.</summary>
    public static bool IsVideoAvailable(string? placementId)
    {
        for (int i = 0; i < All.Count; i++)
            if (All[i].IsVideoAvailable(placementId)) return true;
        return false;
    }

    /// <summary>Null when none is ready.</summary>
    public static Video? GetVideo(string? placementId) =>
        All.Select(provider => provider.GetVideo(placementId)).FirstOrDefault(video => video?.State == Video.AdState.Ready);

    public static CacheAdResponse CacheInterstitial(string? placementId) =>
        Best(All.Select(provider => provider.CacheInterstitial(placementId)));
    public static bool IsInterstitialReady(string? placementId) => All.Any(provider => provider.IsInterstitialReady(placementId));
    public static Interstitial? GetInterstitial(string? placementId) => All.Select(provider => provider.GetInterstitial(placementId))
        .FirstOrDefault(page => page?.State == Interstitial.AdState.Ready);

    public static Banner? LoadBanner(Banner.AdPosition position, Banner.AdSize size, string? placementId) =>
        All.Select(provider => provider.LoadBanner(position, size, placementId)).FirstOrDefault(banner => banner != null);
    public static Banner? GetExistingBanner() =>
        All.Select(provider => provider.GetExistingBanner()).FirstOrDefault(banner => banner != null);

    public static Offerwall? GetOfferwall(string? placementId) =>
        All.Select(provider => provider.GetOfferwall(placementId)).FirstOrDefault(wall => wall != null);
    public static bool IsOfferwallAvailable(string? placementId) => All.Any(provider => provider.IsOfferwallAvailable(placementId));
    /// <summary>False when it did not open.</summary>
    public static bool ShowOfferwall(string? placementId) => GetOfferwall(placementId)?.Show() ?? false;

    public static void LoadOfferCredits(string? placementId)
    {
        foreach (var provider in All) provider.LoadOfferCredits(placementId);
    }

    /// <summary>OfferCreditsSpent tells what came of it.</summary>
    /// <param name="claimId">The same claim takes credits only once, however often it is asked for.</param>
    public static void SpendOfferCredits(int amount, string? placementId, string claimId)
    {
        foreach (var provider in All) provider.SpendOfferCredits(amount, placementId, claimId);
    }

    /// <summary>Of two answers, the one that matters to whoever waits.</summary>
    public static CacheAdResponse GetBestResponse(CacheAdResponse response1, CacheAdResponse response2)
    {
        foreach (var best in (ReadOnlySpan<CacheAdResponse>)
            [CacheAdResponse.SendingRequest, CacheAdResponse.AdAlreadyCached, CacheAdResponse.RequestStillInProgress])
            if (response1 == best || response2 == best) return best;
        if (response1 != response2)
            Log.Error(LogID.ADVERTISING, "Advertising.GetBestResponse(). Unexpected combination of responses. response1: {0} - "
                + "response2: {1}", response1, response2);
        return CacheAdResponse.NotSupported;
    }

    /// <summary>Without anybody to ask, the request is on its way for ever.</summary>
    static CacheAdResponse Best(IEnumerable<CacheAdResponse> answers) =>
        answers.Aggregate((CacheAdResponse?)null, (best, answer) => best is { } known ? GetBestResponse(answer, known) : answer)
        ?? CacheAdResponse.SendingRequest;
}
