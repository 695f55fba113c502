using System.Text;
using Quorvik.Core;

namespace Quorvik.Localisation;

/// <summary>Converts texts to capitals by the rules of the player's language.</summary>
public static class CulturedCapitaliseFormatter
{
    const string Accented = "ΆάΈέΉήΊίΪϊΐΌόΎύΫϋΰΏώ", Plain = "ΑΑΕΕΗΗΙΙΙΙΙΟΟΥΥΥΥΥΩΩ";

    internal static bool IsGreek => LocalisationManager.Details.CultureCode == "el-GR";

    /// <summary>Converts the whole text, including any markup.</summary>
    public static string ToUpper(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        using var result = new SharedStringBuilderScope();
        if (IsGreek) CapitaliseModernGreek(text, 0, text.Length, result.Builder);
        else foreach (char letter in text) result.Builder.Append(ToUpper(letter));
        return result.ToString();
    }

    /// <summary>Greek capitals have no accents, except for the first letter of a word.</summary>
    public static void CapitaliseModernGreek(string text, int start, int end, StringBuilder builder)
    {
        bool isWithinWord = false;
        for (int i = start; i < end; i++)
        {
            int accent = isWithinWord ? Accented.IndexOf(text[i]) : -1;
            builder.Append(accent < 0 ? char.ToUpperInvariant(text[i]) : Plain[accent]);
            isWithinWord = IsGreekChar(text[i]);
        }
    }

    /// <summary>Converts a single letter. Turkish has two letters i, with and without a dot, each with its own capital.</summary>
    internal static char ToUpper(char letter) => letter switch
    {
        'ı' => 'I',
        'i' when LocalisationManager.Details.CultureCode == "tr-TR" => 'İ',
        _ => char.ToUpperInvariant(letter),
    };

    static bool IsGreekChar(char letter) =>
        letter is >= '\u0370' and <= '\u03FF' and not ('\u0374' or '\u0375' or '\u037A' or '\u037E' or '\u0384' or '\u0385' or '\u0387');
}
