namespace Quorvik.Platform;

/// <summary>The keys of the on-screen keyboard by rows. Words are keys with a function.</summary>
static class KeyboardKeys
{
    public const string Shift = "Shift", Delete = "Delete", Space = "Space", Done = "Done", NewLine = "Return";
    public const string Letters = "abc", Accents = "äéñ", Numbers = "123";

    static readonly string[] s_pad = ["1 2 3", "4 5 6", "7 8 9", $"- 0 {Delete}"];
    static readonly string[] s_decimals = ["1 2 3", "4 5 6", "7 8 9", $"- 0 . , {Delete}"];
    static readonly string[] s_letters = ["q w e r t y u i o p", "a s d f g h j k l '", $"{Shift} z x c v b n m - {Delete}"];
    static readonly string[] s_numbers = ["1 2 3 4 5 6 7 8 9 0", "- / : ; ( ) & @ \" '", $". , ? ! _ + = % # {Delete}"];
    static readonly string[] s_accents = ["á à â ä ã å æ ç é è", "ê ë í î ï ñ ó ô ö õ", $"{Shift} ø œ ß ú û ü ý ÿ {Delete}"];

    public static string[] Of(TouchScreenKeyboardType type, string page, bool isMultiLine)
    {
        if (type == TouchScreenKeyboardType.NumberPad) return [.. s_pad, Done];
        if (type == TouchScreenKeyboardType.NumbersAndPunctuation) return [.. s_decimals, Done];
        string[] keys = page switch { Numbers => s_numbers, Accents => s_accents, _ => s_letters };
        string others = string.Join(' ', new[] { Letters, Numbers, Accents }.Where(other => other != page));
        string own = type == TouchScreenKeyboardType.EmailAddress ? "@ ." : isMultiLine ? NewLine : "";
        return [.. keys, string.Join(' ', new[] { others, Space, own, Done }.Where(part => part.Length > 0))];
    }
}
