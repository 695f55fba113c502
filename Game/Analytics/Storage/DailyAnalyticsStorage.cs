using System.Globalization;
using Quorvik.Analytics;
using Quorvik.Core.Time;

namespace Hx.Analytics;

/// <summary>Counters that are reset at the first start of each day.</summary>
sealed class DailyAnalyticsStorage : PlayerPrefsAnalyticsStorage
{
    const string DATE_KEY = "qem:ds:date";
    /// <summary>The only counter that is kept per day.</summary>
    public const string CompletedVideos = "IVI_COMPLETED_COUNT";

    readonly Dictionary<string, object?> m_cachedValues = [];

    protected override Dictionary<string, object?> CachedValues => m_cachedValues;

    public void Initialise()
    {
        var now = Clock.Machine.GetUtcNow().UtcDateTime;
        if (long.TryParse(Prefs.Get(DATE_KEY, "0"), CultureInfo.InvariantCulture, out long stored)
            && stored != 0 && IsOutOfDate(stored, now))
        {
            Prefs.Delete(CompletedVideos);
            m_cachedValues.Clear();
        }
        SetString(DATE_KEY, now.ToEpochTimestamp().ToString(CultureInfo.InvariantCulture));
        Flush();
    }

    /// <summary>Setting the clock back doesn't reset the counters, and neither does an invalid date.</summary>
    static bool IsOutOfDate(long stored, DateTime now) =>
        stored > 0 && stored < DateTime.MaxValue.ToEpochTimestamp() && now.Date > stored.ToDateTime().Date;
}
