using Quorvik.Core;

namespace Quorvik.Localisation;

/// <summary>The parts of a date to include.</summary>
[Flags]
public enum DateTimeFormatStyle { Date = 1, DayOfWeek = 2, DateWithDayOfWeek = 3, Time = 4, DateAndTime = 5, Full = 7 }

/// <summary>Formats dates and times for the player's language. Convert them to local time first.</summary>
public static class DateFormatter
{
    /// <summary>An abbreviated date is, for example, "Mar 05, 2024". The default language is the current one.</summary>
    public static string ToFormatedDate(DateTime dateTime, DateTimeFormatStyle style, bool abbreviated = false,
        LanguageDetails? languageDetails = null)
    {
        languageDetails ??= LocalisationManager.Details;
        string date = (style & DateTimeFormatStyle.DateWithDayOfWeek) switch
        {
            DateTimeFormatStyle.DateWithDayOfWeek => FormatDateWithDayOfWeek(dateTime, languageDetails, abbreviated),
            DateTimeFormatStyle.Date => FormatDate(dateTime, languageDetails, abbreviated),
            DateTimeFormatStyle.DayOfWeek => Weekday(dateTime, languageDetails.DateFormat, abbreviated),
            _ => "",
        };
        if ((style & DateTimeFormatStyle.Time) == 0) return date;
        string time = FormatTime(dateTime, languageDetails);
        return date.Length == 0 ? time : $"{date} {time}";
    }

    public static string FormatDate(DateTime dateTime, LanguageDetails languageDetails, bool abbreviated) =>
        Format(languageDetails.DateFormat.DateFormat, dateTime, languageDetails.DateFormat, abbreviated);

    public static string FormatDateWithDayOfWeek(DateTime dateTime, LanguageDetails languageDetails, bool abbreviated) =>
        Format(languageDetails.DateFormat.DayOfWeekDateFormat, dateTime, languageDetails.DateFormat, abbreviated);

    /// <summary>On a 12-hour clock, midnight and noon are 12.</summary>
    public static string FormatTime(DateTime dateTime, LanguageDetails languageDetails)
    {
        var format = languageDetails.DateFormat;
        int hour = format.Is24Hour ? dateTime.Hour : (dateTime.Hour + 11) % 12 + 1;
        return StringUtils.Format(format.TimeFormat, hour, dateTime.Minute, dateTime.Hour < 12 ? format.AM : format.PM);
    }

    static string Format(string format, DateTime date, DateTimeFormat names, bool abbreviated)
    {
        object month = !names.UseMonthNames ? date.Month : (abbreviated ? names.ShortMonths : names.LongMonths)[date.Month - 1];
        return StringUtils.Format(format, date.Day, month, date.Year, Weekday(date, names, abbreviated));
    }

    static string Weekday(DateTime date, DateTimeFormat names, bool abbreviated) =>
        (abbreviated ? names.ShortDayOfWeeks : names.LongDayOfWeeks).ElementAtOrDefault((int)date.DayOfWeek) ?? "";
}
