namespace Quorvik.Core;

/// <summary>Says in a request which language the player would like.</summary>
public static class SystemLanguageHeaderMappings
{
    /// <summary>For "fr-CA": "fr,en;q=0.7,*;q=0.5".</summary>
    public static string GetHeaderStringFromSystemLanguage(string language) =>
        GetCodeFromSystemLanguage(language) is var code and not "en" ? $"{code},en;q=0.7,*;q=0.5" : "en,*;q=0.5";

    /// <summary>Chinese is told apart by its letters, all else only by the language.</summary>
    public static string GetCodeFromSystemLanguage(string language)
    {
        string code = language.Split('-')[0];
        if (code == "zh") return language.Contains("Hant") || language.EndsWith("TW") || language.EndsWith("HK") ? "zh-TW" : "zh-CN";
        return code is "" or "hi" ? "en" : code;
    }
}
