using Hx.Analytics;
using Hx.CrashReport;
using Quorvik.Analytics;

/// <summary>Events for videos, advertisements and purchases, and for rewards of races and contests.</summary>
sealed partial class HxAnalytics
{
    /// <param name="chain">How many videos were watched directly before; -1 for a video that stands alone.</param>
    /// <param name="timerStart">The countdown before the video, and how much of it the video took away; -1 for none.</param>
    public void IVICompleted(CompletionStatus completionStatus, string? adPartner, string iviPurpose, string? iviDetails, int chain = -1,
        int timerStart = -1, int timerReduction = -1) =>
        IVICompletedEvent(completionStatus, adPartner, iviPurpose, iviDetails, chain, timerStart, timerReduction);

    public void AdRevenue(string adPlatform, string adSource, string adUnitName, string adFormat, string currencyCode, double revenue)
    {
        SendEvent(Analytics.Event("AdRevenue", true)
            .AddString("AdPlatform", adPlatform)
            .AddString("AdSource", adSource)
            .AddString("AdUnitName", adUnitName)
            .AddString("AdFormat", adFormat)
            .AddString("CurrencyCode", currencyCode)
            .AddDouble("Revenue", revenue));
        CrashReportManager.LogAdImpression(adPlatform, adSource, adUnitName, adFormat, currencyCode, revenue);
    }

    /// <summary>Sends an event that the purchase analytics created, under the game's own name for it.</summary>
    public void RealPurchaseSuccess(AnalyticEvent? analyticEvent) => SendRenamed(analyticEvent, "RealPurchaseSuccess");
    public void PaymentPending(AnalyticEvent? analyticEvent) => SendRenamed(analyticEvent, "PaymentPending");

    public static string GameModeRewardReason(string eventId, bool donation, int score) =>
        $"{eventId}~{(donation ? "IVIDonationMatch" : "CoreRace")}~{score}";
    public static string GameModeRewardReason(string eventId, bool donation, int score, string dressUpUID) =>
        $"{GameModeRewardReason(eventId, donation, score)}~{dressUpUID}";
    public static string ChallengerGameModeRewardReason(string eventId, int score) => $"{eventId}~Challenger~{score}";
    public static string ChallengerDressUpRewardReason(string eventId, int score, string dressUpUID) =>
        $"{eventId}~Challenger~{score}~{dressUpUID}";

    void IVICompletedEvent(CompletionStatus completionStatus, string? adPartner, string iviPurpose, string? iviDetails, int chain,
        int timerStart, int timerReduction)
    {
        int today = DailyStorage.IncrementInt(DailyAnalyticsStorage.CompletedVideos, 1);
        DailyStorage.Flush();
        Storage?.IncrementInt("ov:IVIsCompleted", 1);
        Storage?.Flush();
        var sent = Analytics.Event("IVICompleted", true)
            .AddString("CompletionStatus", completionStatus.ToString())
            .AddString("AdPartner", OrNull(adPartner))
            .AddString("IVIPurpose", iviPurpose)
            .AddString("ContextualInfo", OrNull(iviDetails))
            .AddInt("IVICount", today);
        if (chain >= 0) sent.AddInt("IVIChain", chain + 1);
        if (timerReduction >= 0 && timerStart >= 0) sent.AddString("TimeReduction", $"{timerReduction}~{timerStart}");
        SendEvent(sent);
    }

    static void SendRenamed(AnalyticEvent? analyticEvent, string name)
    {
        if (Hx.Analytics.Utils.Rename(analyticEvent, name) is not { } sent) return;
        sent.IncludeCommonSegmentation = true;
        SendEvent(sent);
    }
}
