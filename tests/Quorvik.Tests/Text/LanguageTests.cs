using Quorvik.Localisation;

namespace Quorvik.Tests.Text;

public class LanguageTests
{
    static readonly DateTime s_evening = new(2024, 3, 5, 21, 7, 0);

    [Theory]
    [InlineData("zh-HK", "chinese_traditional")]
    [InlineData("zh-Hant", "chinese_traditional")]
    [InlineData("zh-Hans-CN", "chinese_simplified")]
    [InlineData("es", "spanish")]
    [InlineData("es-419", "spanish_mexican")]
    [InlineData("pt-BR", "portuguese_brazillian")]
    [InlineData("nn-NO", "norwegian")]
    [InlineData("iw-IL", "hebrew")]
    [InlineData("EN-us", "english")]
    [InlineData("fil-PH", "english")]
    [InlineData("", "english")]
    public void The_systems_locale_determines_the_language(string tag, string language) =>
        Assert.Equal(language, LocalisationManager.LanguageOf(tag));

    [Theory]
    [InlineData("EN-us", "en", "", "US")]
    [InlineData("en-x-abc-US", "en", "", "")]
    [InlineData("sr-Latn-RS", "sr", "Latn", "RS")]
    [InlineData("es-419", "es", "", "419")]
    public void Locale_tags_are_split_into_language_script_and_region(string tag, string language, string script, string region)
    {
        LocalisationManager.ParseBcp47(tag, out string foundLanguage, out string foundScript, out string foundRegion);
        Assert.Equal((language, script, region), (foundLanguage, foundScript, foundRegion));
    }

    [Fact]
    public void All_34_languages_write_dates_and_durations()
    {
        Assert.Equal(34, LocalisationManager.AllLanguages.Count());
        foreach (var language in LocalisationManager.AllLanguages)
            foreach (bool isShort in new[] { false, true })
            {
                string date = DateFormatter.ToFormatedDate(s_evening, DateTimeFormatStyle.Full, isShort, language);
                Assert.Matches("^[^{]*2024[^{]*07[^{]*$|^[^{]*07[^{]*2024[^{]*$", date);
                for (long seconds = 1; seconds < 200_000; seconds = seconds * 3 + 1)
                {
                    string duration = TimeSpanFormatter.UnixTimeSpanToFormattedString(seconds, isShort, false, language);
                    Assert.Matches(@"^\D*\d+\D+(\d+\D+)?$", duration);
                }
            }
    }

    [Theory]
    [InlineData("french", DateTimeFormatStyle.Full, "Mardi 5 mars 2024 21:07")]
    [InlineData("italian", DateTimeFormatStyle.Date, "5 marzo 2024")]
    [InlineData("chinese_simplified", DateTimeFormatStyle.Date, "2024年3月5日")]
    [InlineData("chinese_traditional", DateTimeFormatStyle.Time, "下午9:07")]
    [InlineData("ukrainian", DateTimeFormatStyle.DateWithDayOfWeek, "вівторок, 5 березня 2024 р.")]
    [InlineData("german", DateTimeFormatStyle.DayOfWeek, "Dienstag")]
    public void Dates_are_written_in_the_format_of_the_language(string language, DateTimeFormatStyle style, string expected) =>
        Assert.Equal(expected, DateFormatter.ToFormatedDate(s_evening, style, false, LocalisationManager.GetLanguageDetails(language)));

    [Theory]
    [InlineData(0, "12:05 am")]
    [InlineData(9, "9:05 am")]
    [InlineData(12, "12:05 pm")]
    [InlineData(23, "11:05 pm")]
    public void Noon_and_midnight_are_written_as_twelve(int hour, string expected) =>
        Assert.Equal(expected, DateFormatter.FormatTime(new(2024, 3, 5, hour, 5, 0), LocalisationManager.GetLanguageDetails("english")));

    [Theory]
    [InlineData("english", 90_061, "1 day 1 hour")]
    [InlineData("english", 86_400, "1 day")]
    [InlineData("english", 65, "1 minute 5 seconds")]
    [InlineData("english", 0, "")]
    [InlineData("portuguese", 172_800, "2 dias")]
    [InlineData("polish", 5 * 86_400, "5 dni")]
    [InlineData("polish", 22 * 3600, "22 godziny")]
    [InlineData("ukrainian", 21 * 60, "21 хвилина")]
    [InlineData("czech", 5 * 3600, "5 hodin")]
    [InlineData("romanian", 20 * 60, "20 de minute")]
    public void Durations_are_written_with_their_two_largest_units(string language, long seconds, string expected) =>
        Assert.Equal(expected, Duration(language, seconds));

    [Fact]
    public void Durations_can_keep_zeros_and_have_no_spaces_in_Chinese()
    {
        Assert.Equal("1 day 0 hours", Duration("english", 86_400, keepZeros: true));
        Assert.Equal("0 seconds", Duration("english", 0, keepZeros: true));
        Assert.Equal("1天2小时", Duration("chinese_simplified", 93_600));
    }

    static string Duration(string language, long seconds, bool keepZeros = false) =>
        TimeSpanFormatter.UnixTimeSpanToFormattedString(seconds, false, keepZeros, LocalisationManager.GetLanguageDetails(language));
}
