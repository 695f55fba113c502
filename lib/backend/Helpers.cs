using System.Globalization;

namespace Quorvik.Backend;

/// <summary>
/// Reads values from JSON that comes from outside. Numbers are accepted in any notation; other types are not converted.
/// </summary>
public static class Helpers
{
    public static readonly DateTime EpochTimeStamp = DateTime.UnixEpoch;

    static readonly HashSet<Type> s_numericOutputTypes =
        [typeof(double), typeof(long), typeof(float), typeof(int), typeof(short), typeof(byte)];

    public static bool TryGetNumericValue<T>(IReadOnlyDictionary<string, object?>? dictionary, string key, T defaultValue, out T value)
    {
        value = defaultValue;
        if (dictionary == null || !dictionary.TryGetValue(key, out object? found) || found == null) return false;
        if (!s_numericOutputTypes.Contains(found.GetType())) return false;
        try { value = (T)Convert.ChangeType(found, typeof(T), CultureInfo.InvariantCulture); }
        catch (OverflowException) { return false; }
        return true;
    }

    public static bool TryGetTypedValue<T>(IReadOnlyDictionary<string, object?>? dictionary, string key, out T? value) =>
        TryGetTypedValue(dictionary, key, default, out value);

    public static bool TryGetTypedValue<T>(IReadOnlyDictionary<string, object?>? dictionary, string key, T? defaultValue, out T? value)
    {
        if (s_numericOutputTypes.Contains(typeof(T))) return TryGetNumericValue(dictionary, key, defaultValue, out value);
        value = defaultValue;
        if (dictionary == null || !dictionary.TryGetValue(key, out object? found) || found is not T typed) return false;
        value = typed;
        return true;
    }

    /// <summary>Dates beyond the supported range, such as the end of an endless event, become the latest possible date.</summary>
    public static DateTime EpochTimeToUTCTime(long seconds) =>
        seconds > (DateTime.MaxValue - EpochTimeStamp).TotalSeconds ? DateTime.MaxValue : EpochTimeStamp.AddSeconds(seconds);

    /// <summary>Formats a list for the log.</summary>
    public static string ListToString<T>(IReadOnlyList<T>? list) =>
        list == null ? "" : $"[{string.Concat(list.Select((one, index) => $"{index}: {one}, "))}]";
}
