namespace Quorvik.UI;

/// <summary>
/// Replaces Thai vowels and tone marks by shifted forms where they would collide. Many Thai fonts have these forms in the private use
/// area.
/// </summary>
static class ThaiReformatting
{
    /// <summary>A vowel with a ring that is drawn above the preceding letter.</summary>
    public const char SaraAm = '\u0E33';

    /// <summary>Only uses forms that the font contains; without a font it uses all of them.</summary>
    public static void Process(in BidiContextSegment segment, GlyphSource? glyphs)
    {
        var text = segment.Text;
        if (text.IndexOfAnyInRange('\u0E01', '\u0E5B') < 0) return;
        for (int i = 1; i < text.Length; i++)
        {
            char letter = text[i], before = text[i - 1];
            if (IsUpperLevel1(letter) && IsUpTail(before)) ReplaceLetter(text, i, GetShiftLeftCharacter(letter), glyphs);
            else if (IsUpperLevel2(letter))
                ReplaceLetter(text, i, Tone(letter, IsLowerLevel(before) && i > 1 ? text[i - 2] : before), glyphs);
            else if (letter == SaraAm) ReplaceLetter(text, i - 1, GetPullUpCharacter(before), glyphs);
            else if (!IsLowerLevel(letter)) continue;
            else if (before is '\u0E0E' or '\u0E0F' or '\u0E24' or '\u0E26') ReplaceLetter(text, i, GetPullDownCharacter(letter), glyphs);
            else if (IsDownTail(before)) ReplaceLetter(text, i - 1, GetCutTailCharacter(before), glyphs);
        }
    }

    public static bool IsUpTail(char c) => c is '\u0E1B' or '\u0E1D' or '\u0E1F' or '\u0E2C';
    public static bool IsDownTail(char c) => c is >= '\u0E0D' and <= '\u0E10' or '\u0E24' or '\u0E26';
    public static bool IsUpperLevel1(char c) => c is '\u0E31' or >= '\u0E34' and <= '\u0E37' or '\u0E47' or '\u0E4D';
    public static bool IsUpperLevel2(char c) => c is >= '\u0E48' and <= '\u0E4C';
    public static bool IsLowerLevel(char c) => c is >= '\u0E38' and <= '\u0E3A' or >= '\uF718' and <= '\uF71A';
    public static bool IsLeftShiftUpperLevel1(char c) => c is >= '\uF701' and <= '\uF704' or >= '\uF710' and <= '\uF712';

    static char Tone(char letter, char before) =>
        IsUpperLevel1(before) ? letter
        : IsUpTail(before) ? GetPullDownAndShiftLeftCharacter(letter)
        : IsLeftShiftUpperLevel1(before) ? GetShiftLeftCharacter(letter)
        : GetPullDownCharacter(letter);

    static void ReplaceLetter(Span<char> text, int i, char form, GlyphSource? glyphs)
    {
        if (form != text[i] && (glyphs == null || glyphs.HasForm(text[i], form))) text[i] = form;
    }

    static char GetShiftLeftCharacter(char c) => c switch
    {
        '\u0E31' => '\uF710', >= '\u0E34' and <= '\u0E37' => (char)(c - '\u0E34' + '\uF701'), '\u0E47' => '\uF712',
        >= '\u0E48' and <= '\u0E4B' => (char)(c - '\u0E48' + '\uF713'), '\u0E4D' => '\uF711', _ => c,
    };

    static char GetPullDownCharacter(char c) => c switch
    {
        >= '\u0E38' and <= '\u0E3A' => (char)(c - '\u0E38' + '\uF718'),
        >= '\u0E48' and <= '\u0E4C' => (char)(c - '\u0E48' + '\uF70A'),
        _ => c,
    };

    static char GetPullDownAndShiftLeftCharacter(char c) => c switch
    {
        '\u0E31' => '\uF710', >= '\u0E48' and <= '\u0E4C' => (char)(c - '\u0E48' + '\uF705'), _ => c,
    };

    static char GetCutTailCharacter(char c) => c switch { '\u0E0D' => '\uF70F', '\u0E10' => '\uF700', _ => c };

    static char GetPullUpCharacter(char c) => c switch
    {
        >= '\uF70A' and <= '\uF70E' => (char)(c - '\uF70A' + '\u0E48'),
        >= '\uF718' and <= '\uF71A' => (char)(c - '\uF718' + '\u0E38'),
        _ => c,
    };
}
