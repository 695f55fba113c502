using static Quorvik.Core.SystemLanguage;

namespace Quorvik.Core;

/// <summary>Language codes for requests to servers.</summary>
public static class SystemLanguageHeaderMappings
{
    /// <summary>The codes that the servers know; English is used for all other languages.</summary>
    static readonly Dictionary<SystemLanguage, string> s_mappings = new()
    {
        [Afrikaans] = "af", [Arabic] = "ar", [Basque] = "eu", [Belarusian] = "be", [Bulgarian] = "bg", [Catalan] = "ca",
        [ChineseSimplified] = "zh-CN", [Chinese] = "zh-CN", [ChineseTraditional] = "zh-TW", [Czech] = "cs", [Danish] = "da",
        [Dutch] = "nl", [Estonian] = "et", [Faroese] = "fo", [Finnish] = "fi", [French] = "fr", [German] = "de", [Greek] = "el",
        [Hebrew] = "he", [Hungarian] = "hu", [Icelandic] = "is", [Indonesian] = "id", [Italian] = "it", [Japanese] = "ja",
        [Korean] = "ko", [Latvian] = "lv", [Lithuanian] = "lt", [Norwegian] = "no", [Polish] = "pl", [Portuguese] = "pt",
        [Romanian] = "ro", [Russian] = "ru", [SerboCroatian] = "sh", [Slovak] = "sk", [Slovenian] = "sl", [Spanish] = "es",
        [Swedish] = "sv", [Thai] = "th", [Turkish] = "tr", [Ukrainian] = "uk", [Vietnamese] = "vi",
    };

    /// <summary>For example "fr,en;q=0.7,*;q=0.5".</summary>
    public static string GetHeaderStringFromSystemLanguage(SystemLanguage language) =>
        s_mappings.TryGetValue(language, out string? code) ? $"{code},en;q=0.7,*;q=0.5" : "en,*;q=0.5";

    public static string GetCodeFromSystemLanguage(SystemLanguage language) => s_mappings.GetValueOrDefault(language, "en");

    /// <summary>Converts a tag such as "fr-CA" into a language. The region only matters for Chinese.</summary>
    public static SystemLanguage LanguageOf(string localeTag) => localeTag.Split('-')[0] switch
    {
        "en" => English,
        "hi" => Hindi,
        "nb" or "nn" => Norwegian,
        "sr" or "hr" or "bs" => SerboCroatian,
        "zh" => localeTag.Contains("Hant") || localeTag.EndsWith("TW") || localeTag.EndsWith("HK") ? ChineseTraditional : ChineseSimplified,
        var code => s_mappings.FirstOrDefault(mapping => mapping.Value == code, new(Unknown, "")).Key,
    };
}
