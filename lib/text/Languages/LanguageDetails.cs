using System.Globalization;
using Quorvik.Core;

namespace Quorvik.Localisation;

/// <summary>One language and how it writes dates, durations and numbers. The system is never asked, so it is the same everywhere.</summary>
public sealed record LanguageDetails
{
    /// <summary>"english"; the name by which saves and bundles know it.</summary>
    public required string Key { get; init; }
    /// <summary>As its speakers call it.</summary>
    public required string Title { get; init; }
    /// <summary>Its place in a list by names.</summary>
    public string SortTitle { get; init; } = "";
    /// <summary>For requests to a server.</summary>
    public string AcceptHeader { get; init; } = "en,*;q=0.5";
    public string CultureCode { get; init; } = "";
    public BidiMode BidiMode { get; init; }
    public string NumberDecimalSeparator { get; init; } = ".";
    public string NumberGroupSeparator { get; init; } = ",";
    public PluralRule PluralRule { get; init; }
    /// <summary>Between the words of a list.</summary>
    public string Comma { get; init; } = ", ";
    /// <summary>What follows a number of them, with a space where there is one.</summary>
    public string Percent { get; init; } = "%";
    /// <summary>{0} the amount, {1} the sign of the money.</summary>
    public string PriceFormat { get; init; } = "{1}{0}";
    /// <summary>Between two units of a duration.</summary>
    public string TimeSpanDelimeter { get; init; } = " ";
    public TimeSpanFormat TimeSpanFormatLong { get; init; }
    public TimeSpanFormat TimeSpanFormatShort { get; init; }
    public DateTimeFormat DateFormat { get; init; } = new();

    /// <summary>For numbers within texts; capitals follow CulturedCapitaliseFormatter.</summary>
    public CultureInfo CultureInfo => field ??= MakeCulture();

    /// <summary>"¤1,234.50" or "1.234,50 ¤".</summary>
    public string PriceOf(decimal amount, string sign) => StringUtils.Format(PriceFormat, amount.ToString("N2", CultureInfo), sign);

    CultureInfo MakeCulture()
    {
        var culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        culture.NumberFormat.NumberDecimalSeparator = culture.NumberFormat.PercentDecimalSeparator = NumberDecimalSeparator;
        culture.NumberFormat.NumberGroupSeparator = culture.NumberFormat.PercentGroupSeparator = NumberGroupSeparator;
        return CultureInfo.ReadOnly(culture);
    }
}

/// <summary>How many there are of each unit; forms for different numbers stand side by side: "{0} day|{0} days".</summary>
public readonly record struct TimeSpanFormat(string Days, string Hours, string Minutes, string Seconds);

/// <summary>Places in the formats: {0} day, {1} month, {2} year, {3} weekday; in times {0} hour, {1} minute, {2} am or pm.</summary>
public sealed record DateTimeFormat
{
    public string DateFormat { get; init; } = "{2}-{1:D2}-{0:D2}";
    public string DayOfWeekDateFormat { get; init; } = "{2}-{1:D2}-{0:D2}";
    public string TimeFormat { get; init; } = "{0}:{1:D2}";
    public bool Is24Hour { get; init; } = true;
    public string AM { get; init; } = "";
    public string PM { get; init; } = "";
    /// <summary>Empty where a month is a number.</summary>
    public string[] LongMonths { get; init; } = [];
    public string[] ShortMonths { get; init; } = [];
    /// <summary>From Sunday on.</summary>
    public string[] LongDayOfWeeks { get; init; } = [];
    public string[] ShortDayOfWeeks { get; init; } = [];
    public bool UseMonthNames => LongMonths.Length > 0;
}
