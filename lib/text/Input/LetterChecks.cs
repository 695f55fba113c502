using System.Globalization;
using Quorvik.Localisation;

namespace Quorvik.UI;

/// <summary>Decides which typed characters a field accepts, and capitalises names.</summary>
public static class LetterChecks
{
    const string EmailSpecialCharacters = "!#$%&'*+-/=?^_`{|}~";

    /// <summary>Returns the character to insert, or 0 for none. The text doesn't include the selection, which will be replaced.</summary>
    public static char Validate(CharacterValidation validation, string text, int pos, char ch) => validation switch
    {
        CharacterValidation.Integer => IsOfNumber(text, pos, ch, isDecimal: false) ? ch : '\0',
        CharacterValidation.Decimal => IsOfNumber(text, pos, ch, isDecimal: true) ? ch : '\0',
        CharacterValidation.Alphanumeric => char.IsAsciiLetterOrDigit(ch) ? ch : '\0',
        CharacterValidation.Name => OfName(text, pos, ch),
        CharacterValidation.EmailAddress => IsOfEmail(text, pos, ch) ? ch : '\0',
        _ => ch,
    };

    static bool IsOfNumber(string text, int pos, char ch, bool isDecimal)
    {
        // Nothing can be inserted before a minus sign.
        if (pos == 0 && text.StartsWith('-')) return false;
        if (ch is '.' or ',') return isDecimal && text.AsSpan().IndexOfAny('.', ',') < 0;
        return char.IsAsciiDigit(ch) || ch == '-' && pos == 0;
    }

    static char OfName(string text, int pos, char ch)
    {
        char before = pos > 0 ? text[pos - 1] : '\0', after = pos < text.Length ? text[pos] : '\0';
        if (char.IsLetter(ch))
        {
            if (char.IsLower(ch) && (pos == 0 || before is ' ' or '-')) return CulturedCapitaliseFormatter.ToUpper(ch);
            return char.IsUpper(ch) && pos > 0 && !IsJoint(before) ? char.ToLowerInvariant(ch) : ch;
        }
        // Combining marks, such as Thai vowels, belong to the letter before them.
        if (char.GetUnicodeCategory(ch) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark)
            return pos > 0 && !IsJoint(before) ? ch : '\0';
        bool fits = !IsJoint(before) && !IsJoint(after);
        return ch is ' ' or '-' && pos > 0 && fits || ch == '\'' && fits && !text.Contains('\'') ? ch : '\0';
    }

    static bool IsJoint(char letter) => letter is ' ' or '-' or '\'';

    static bool IsOfEmail(string text, int pos, char ch)
    {
        if (char.IsAsciiLetterOrDigit(ch) || EmailSpecialCharacters.Contains(ch)) return true;
        if (ch == '@') return !text.Contains('@');
        // An address can't contain two dots in a row.
        return ch == '.' && (pos == 0 || text[pos - 1] != '.') && (pos == text.Length || text[pos] != '.');
    }
}
