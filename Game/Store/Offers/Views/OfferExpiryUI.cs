using Quorvik.Core.Time;
using Quorvik.Localisation;
using Quorvik.UI;
using Quorvik.UI.Timers;

/// <summary>Shows when an offer ends. Children see a date instead of a countdown, which would put pressure on them.</summary>
sealed class OfferExpiryUI(LocaliseSmartText expiryText, bool shortVersion = false) : Component, IInformationView<OffersModel.CurrentOffer>
{
    const string EXPIRY_TIME_REMAINING_KEY_LONG = "store.expiry_time_remaining",
        EXPIRY_TIME_REMAINING_KEY_SHORT = "store.expiry_time_remaining.short",
        EXPIRES_ON_DATE_KEY_LONG = "store.expires_on_date", EXPIRES_ON_DATE_KEY_SHORT = "store.expires_on_date.short",
        EXPIRED_KEY_LONG = "store.expired", EXPIRED_KEY_SHORT = "store.expired.short";

    long m_expiryTime = -1;

    public static string WrittenDate(long time) =>
        DateFormatter.ToFormatedDate(time.ToDateTime().ToLocalTime(), DateTimeFormatStyle.DateAndTime, abbreviated: true);

    public void Show(OffersModel.CurrentOffer offer)
    {
        m_expiryTime = offer.EndTime;
        Owner.Active = m_expiryTime >= 0;
        if (m_expiryTime < 0) return;
        if (HxConsentManager.Instance.IsAgeRestrictedUser)
        {
            expiryText.SetText(shortVersion ? EXPIRES_ON_DATE_KEY_SHORT : EXPIRES_ON_DATE_KEY_LONG, WrittenDate(m_expiryTime));
            return;
        }
        expiryText.SetText(shortVersion ? EXPIRY_TIME_REMAINING_KEY_SHORT : EXPIRY_TIME_REMAINING_KEY_LONG, "");
        if (RefreshTimerText()) TimerManager.Instance.RegisterTimer(this, RefreshTimerText);
    }

    /// <summary>Updates the text. Returns false if the offer has ended.</summary>
    public bool RefreshTimerText()
    {
        if (!HxTimeKeeper.Exists) return false;
        long left = m_expiryTime - HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
        if (left > 0) expiryText.UpdateParameters(Utils.GetTimeString(left, isRunningTimer: true, includeTimerIcon: false));
        else expiryText.Key = shortVersion ? EXPIRED_KEY_SHORT : EXPIRED_KEY_LONG;
        return left > 0;
    }

    protected override void OnDisable()
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }
}
