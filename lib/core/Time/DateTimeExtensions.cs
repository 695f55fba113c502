namespace Quorvik.Core.Time;

/// <summary>Dates as whole seconds since 1970, and back; all in UTC.</summary>
public static class DateTimeExtensions
{
    public static readonly DateTime EpochTimeStamp = DateTime.UnixEpoch;

    public static long ToEpochTimestamp(this DateTime date) => (long)(date - EpochTimeStamp).TotalSeconds;
    public static DateTime ToDateTime(this long seconds) => EpochTimeStamp.AddSeconds(seconds);
}
