using System.Globalization;

namespace Quorvik.UI;

/// <summary>What the layout must know about letters; read from UnicodeData.txt when the first text needs it.</summary>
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

    /// <summary>False for letters of scripts that break anywhere, such as Chinese.</summary>
    public static bool IsWordSpacingCharacter(char letter) => letter is < '\u2E80' or (>= '\uAC00' and not (>= '\uF900' and <= '\uFAFF'));

    /// <summary>Full stops, brackets and other signs of Chinese and Japanese; the broad forms of ours are not among them.</summary>
    public static bool IsCJKPunctuation(char letter) => letter is >= '\u3001' and <= '\u303F';

    /// <summary>Whether anything in a text could run the other way or must be joined; most texts are spared all further work.</summary>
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

/// <summary>The forms of an Arabic letter; one that does not join what follows has no initial and medial form of its own.</summary>
readonly record struct ArabicLetterVariant(char Isolated, char Initial, char Medial, char Final);

/// <summary>The other one of a pair of brackets.</summary>
readonly record struct BracketData(char MatchingBracket, bool Opening);
