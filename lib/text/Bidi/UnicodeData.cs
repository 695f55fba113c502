using System.Globalization;

namespace Quorvik.UI;

/// <summary>Character properties that the text layout needs. Read from UnicodeData.txt when they are first used.</summary>
static class UnicodeData
{
    public const char ZWNJ = '\u200C', ZWJ = '\u200D', RLM = '\u200F', ALM = '\u061C', NonChar = '\uFFFF';

    static readonly BidiType[] s_types = new BidiType[char.MaxValue + 1];
    static readonly Dictionary<char, ArabicLetterVariant> s_letters = [];
    static readonly Dictionary<char, BracketData> s_brackets = [];

    static UnicodeData()
    {
        using var file = new StreamReader(typeof(UnicodeData).Assembly.GetManifestResourceStream("UnicodeData.txt")!);
        string section = "";
        while (file.ReadLine() is { } line)
        {
            if (line[0] == '#') section = line[2..];
            else if (section == "classes") ReadClass(line);
            else if (section == "brackets") ReadBracket(line);
            else s_letters[Letter(line, 0)] = new(Letter(line, 1), Letter(line, 2), Letter(line, 3), Letter(line, 4));
        }
    }

    public static BidiType GetBidiType(char letter) => s_types[letter];
    public static bool GetVariants(char letter, out ArabicLetterVariant variant) => s_letters.TryGetValue(letter, out variant);
    public static bool TryGetBracketData(char letter, out BracketData bracket) => s_brackets.TryGetValue(letter, out bracket);

    /// <summary>False for scripts that can be broken between any two characters, such as Chinese.</summary>
    public static bool IsWordSpacingCharacter(char letter) => letter is < '\u2E80' or (>= '\uAC00' and not (>= '\uF900' and <= '\uFAFF'));

    /// <summary>Chinese and Japanese punctuation, without the full-width forms of Latin punctuation.</summary>
    public static bool IsCJKPunctuation(char letter) => letter is >= '\u3001' and <= '\u303F';

    /// <summary>
    /// True if the text has no characters that run from right to left or must be joined. This lets most texts skip the bidirectional
    /// processing.
    /// </summary>
    public static bool IsPlain(ReadOnlySpan<char> text) =>
        text.IndexOfAnyInRange('\u0590', '\u0EFF') < 0 && text.IndexOfAnyInRange('\uFB1D', '\uFEFC') < 0;

    static void ReadClass(string line)
    {
        int first = int.Parse(line.AsSpan(0, 4), NumberStyles.HexNumber), last = int.Parse(line.AsSpan(5, 4), NumberStyles.HexNumber);
        s_types.AsSpan(first, last - first + 1).Fill(Enum.Parse<BidiType>(line.AsSpan(10)));
    }

    static void ReadBracket(string line)
    {
        var (opening, closing) = (Letter(line, 0), Letter(line, 1));
        s_brackets[opening] = new(closing, true);
        s_brackets[closing] = new(opening, false);
    }

    static char Letter(string line, int column) => (char)int.Parse(line.AsSpan(column * 5, 4), NumberStyles.HexNumber);
}

/// <summary>
/// The four forms of an Arabic letter. For letters that don't join the next one, the initial and medial forms are the same as the
/// isolated and final ones.
/// </summary>
readonly record struct ArabicLetterVariant(char Isolated, char Initial, char Medial, char Final);

/// <summary>The matching bracket of a pair.</summary>
readonly record struct BracketData(char MatchingBracket, bool Opening);
