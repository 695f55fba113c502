using System.Text;
using Quorvik.Core;
using Quorvik.UI;

namespace Quorvik.Localisation;

/// <summary>Writes texts in capitals as the player's language does.</summary>
public static class CulturedCapitaliseFormatter
{
    const string Accented = "ΆάΈέΉήΊίΪϊΐΌόΎύΫϋΰΏώ", Plain = "ΑΑΕΕΗΗΙΙΙΙΙΟΟΥΥΥΥΥΩΩ";

    static readonly List<Tag> s_tags = [];

    /// <summary>The whole text, markup included.</summary>
    public static string ToUpper(string? text) => string.IsNullOrEmpty(text) ? "" : Upper(text, []);

    /// <summary>Leaves the markup as it is.</summary>
    public static string ToUpperRichText(string? text)
    {
        if (string.IsNullOrEmpty(text)) return "";
        SmartTextParser.Parse(text, s_tags);
        return Upper(text, s_tags);
    }

    static string Upper(string text, List<Tag> tags)
    {
        string culture = LocalisationManager.Details.CultureCode;
        using var result = new SharedStringBuilderScope();
        int at = 0;
        char before = ' ';
        foreach (var tag in tags)
        {
            Append(text.AsSpan(at, tag.TagStart - at), culture, result.Builder, ref before);
            result.Builder.Append(text, tag.TagStart, tag.ContentStart - tag.TagStart);
            at = tag.ContentStart;
        }
        Append(text.AsSpan(at), culture, result.Builder, ref before);
        return result.ToString();
    }

    static void Append(ReadOnlySpan<char> text, string culture, StringBuilder into, ref char before)
    {
        foreach (char letter in text)
        {
            into.Append(culture == "el-GR" ? Greek(letter, before) : Upper(letter, culture));
            before = letter;
        }
    }

    /// <summary>The letter as a name begins with it.</summary>
    internal static char ToUpper(char letter) => Upper(letter, LocalisationManager.Details.CultureCode);

    /// <summary>Turkish has an i with a dot and one without, in both sizes.</summary>
    static char Upper(char letter, string culture) => letter switch
    {
        'ı' => 'I',
        'i' when culture == "tr-TR" => 'İ',
        _ => char.ToUpperInvariant(letter),
    };

    /// <summary>Greek capitals have no accents, but for the first letter of a word.</summary>
    static char Greek(char letter, char before)
    {
        int accent = IsGreekChar(before) ? Accented.IndexOf(letter) : -1;
        return accent < 0 ? char.ToUpperInvariant(letter) : Plain[accent];
    }

    static bool IsGreekChar(char letter) =>
        letter is >= '\u0370' and <= '\u03FF' and not ('\u0374' or '\u0375' or '\u037A' or '\u037E' or '\u0384' or '\u0385' or '\u0387');
}
