namespace Quorvik.Core.Time;

/// <summary>Converts between dates and seconds since 1970, in UTC.</summary>
public static class DateTimeExtensions
{
    public static readonly DateTime EpochTimeStamp = DateTime.UnixEpoch;

    public static long ToEpochTimestamp(this DateTime date) => (long)(date - EpochTimeStamp).TotalSeconds;
    public static DateTime ToDateTime(this long seconds) => EpochTimeStamp.AddSeconds(seconds);
}
