using Quorvik.Core;

namespace Quorvik.Localisation;

/// <summary>Formats durations with their two largest units, such as "2 days 3 hours".</summary>
public static class TimeSpanFormatter
{
    /// <summary>The second unit is left out if it is 0, unless keepZeros is set.</summary>
    public static string UnixTimeSpanToFormattedString(long seconds, bool useShort, bool keepZeros = false,
        LanguageDetails? languageDetails = null) =>
        ToString(seconds / 86400, seconds % 86400 / 3600, seconds % 3600 / 60, seconds % 60, useShort, keepZeros, languageDetails);

    public static string ToString(long days, long hours, long minutes, long seconds, bool useShort, bool keepZeros = false,
        LanguageDetails? languageDetails = null)
    {
        languageDetails ??= LocalisationManager.Details;
        ReadOnlySpan<long> counts = [days, hours, minutes, seconds];
        int first = 0;
        while (first < 3 && counts[first] <= 0) first++;
        using var text = new SharedStringBuilderScope();
        for (int unit = first; unit < Math.Min(first + 2, 4); unit++)
        {
            if (counts[unit] == 0 && !keepZeros) continue;
            if (text.Builder.Length > 0) text.Builder.Append(languageDetails.TimeSpanDelimeter);
            text.Builder.Append(Unit(unit, counts[unit], useShort, languageDetails));
        }
        return text.ToString();
    }

    static string Unit(int unit, long count, bool useShort, LanguageDetails language)
    {
        var formats = useShort ? language.TimeSpanFormatShort : language.TimeSpanFormatLong;
        string? format = unit switch { 0 => formats.Days, 1 => formats.Hours, 2 => formats.Minutes, _ => formats.Seconds };
        return format == null ? "" : StringUtils.Format(language.PluralRule.FormFor(format, count), count);
    }
}
