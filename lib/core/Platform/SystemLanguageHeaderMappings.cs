namespace Quorvik.Core;

/// <summary>Says in a request which language the player would like.</summary>
public static class SystemLanguageHeaderMappings
{
    static readonly string[] s_codes =
    [
        "af", "ar", "eu", "be", "bg", "ca", "cs", "da", "nl", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id", "it", "ja", "ko",
        "lv", "lt", "no", "pl", "pt", "ro", "ru", "sh", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi",
    ];

    /// <summary>For "fr-CA": "fr,en;q=0.7,*;q=0.5".</summary>
    public static string GetHeaderStringFromSystemLanguage(string language) =>
        GetCodeFromSystemLanguage(language) is var code and not "en" ? $"{code},en;q=0.7,*;q=0.5" : "en,*;q=0.5";

    /// <summary>Chinese is told apart by its letters, all else only by the language; English for those that the servers don't know.</summary>
    public static string GetCodeFromSystemLanguage(string language) => language.Split('-')[0] switch
    {
        "zh" => language.Contains("Hant") || language.EndsWith("TW") || language.EndsWith("HK") ? "zh-TW" : "zh-CN",
        "nb" or "nn" => "no",
        "sr" or "hr" or "bs" => "sh",
        var code => Array.IndexOf(s_codes, code) >= 0 ? code : "en",
    };
}
