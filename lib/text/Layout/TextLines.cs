namespace Quorvik.UI;

/// <summary>Breaks the measured text into lines.</summary>
static class TextLines
{
    /// <summary>Allows for rounding errors in sums of widths.</summary>
    const float Tolerance = 0.01f;
    /// <summary>A line may end earlier at a better place, but it must fill at least this part of the width.</summary>
    const float LeastOfLine = 0.5f;
    const string Closing = "、。，．！？：；）」』】〉》〕…";
    const string Opening = "（「『【〈《〔〖〘〚〝", BroadAndNeverFirst = "，．！？：；）…ー";

    public static List<TextLine> Found { get; } = [];

    /// <summary>A width of 0 means no limit. Returns false if a word had to be broken in a script that doesn't allow that.</summary>
    public static bool Break(ReadOnlySpan<TextLayoutCharData> items, float width)
    {
        Found.Clear();
        bool isWhole = true;
        for (int start = 0; start < items.Length;) start = Next(items, start, width > 0 ? width + Tolerance : float.MaxValue, ref isWhole);
        return isWhole;
    }

    /// <summary>The height of all lines together.</summary>
    public static float Height(float spacing)
    {
        float height = 0;
        for (int i = 0; i < Found.Count; i++) height += Found[i].Height * (i == 0 ? 1 : spacing);
        return height;
    }

    /// <summary>True if a paragraph with several lines ends with a line shorter than the given width.</summary>
    public static bool HasRunt(float width)
    {
        bool isFirst = true;
        foreach (var line in Found)
        {
            bool isLast = TextEntries.Items[line.End - 1].EndsLine;
            if (isLast && !isFirst && line.Width < width) return true;
            isFirst = isLast;
        }
        return false;
    }

    /// <summary>
    /// Cuts off lines at the edge of the box and adds an ellipsis if the settings ask for it. Returns false if all lines fit.
    /// </summary>
    public static bool Shorten(SmartTextLayoutSettings settings, int size, float room)
    {
        bool isShorter = false;
        bool hasEllipsis = settings.HorizontalOverflow == HorizontalWrapMode.Ellipsis;
        for (int i = 0; i < Found.Count; i++)
        {
            var line = Found[i];
            if (line.Width <= room + Tolerance) continue;
            float end = hasEllipsis ? TextEntries.GetCharAdvance('…', size) : 0, width = 0;
            int cut = line.Start;
            while (width + TextEntries.Items[cut].Advance + end <= room) width += TextEntries.Items[cut++].Advance;
            if (hasEllipsis) TextEntries.Cut(cut++, size);
            Found[i] = line with { Hang = cut, End = cut, Width = width + end };
            isShorter = true;
        }
        return isShorter;
    }

    /// <summary>Adds the line that starts here and returns the start of the next one.</summary>
    static int Next(ReadOnlySpan<TextLayoutCharData> items, int start, float room, ref bool isWhole)
    {
        float width = 0;
        // The last possible line break, and the last one at a good place.
        (int End, int Hang, float Width) any = (start, start, 0), good = any;
        for (int i = start; ; i++)
        {
            ref readonly var item = ref items[i];
            if (item.EndsLine) return Add(items, start, i, i + 1, width);
            if (item.IsBreak)
            {
                // Treat consecutive spaces as one break.
                good = any = any.End == i && i > start ? any with { End = i + 1 } : (i + 1, i, width);
            }
            else if (i > start)
            {
                char before = items[i - 1].Letter;
                if (CanBreakBetween(before, item.Letter)) any = (i, i, width);
                if (any.End == i && BeginsPhrase(before, item.Letter)) good = any;
                if (width + item.Advance > room)
                {
                    var (end, hang, endWidth) = good.Width > room * LeastOfLine ? good : any;
                    if (end > start) return Add(items, start, hang, end, endWidth);
                    isWhole &= !AreOneWord(before, item.Letter);
                    return Add(items, start, i, i, width);
                }
            }
            width += item.Advance;
        }
    }

    static int Add(ReadOnlySpan<TextLayoutCharData> items, int start, int hang, int end, float width)
    {
        float height = 0;
        for (int i = start; i < end; i++)
            if (!items[i].EndsLine) height = Math.Max(height, items[i].Height);
        // An empty line is as high as a line with text.
        if (height == 0) height = items[end - 1].Height;
        Found.Add(new(start, hang, end, width, height));
        return end;
    }

    /// <summary>
    /// Chinese, Japanese and similar scripts can be broken between any two characters, except before closing punctuation and after an
    /// opening bracket.
    /// </summary>
    static bool CanBreakBetween(char before, char next) =>
        !AreOneWord(before, next) && before != ' ' && !Opening.Contains(before) && CanStartLine(next);

    static bool CanStartLine(char letter) =>
        UnicodeData.IsCJKPunctuation(letter) ? Opening.Contains(letter) : !BroadAndNeverFirst.Contains(letter);

    /// <summary>Words in katakana, which are mostly foreign, are not broken.</summary>
    static bool AreOneWord(char before, char next) =>
        UnicodeData.IsWordSpacingCharacter(before) && UnicodeData.IsWordSpacingCharacter(next) || IsKatakana(before) && IsKatakana(next);

    /// <summary>
    /// A change from hiragana to another script usually starts a new phrase, which is a good place to break Japanese text.
    /// </summary>
    static bool BeginsPhrase(char before, char next) => Closing.Contains(before) || IsHiragana(before) && !IsHiragana(next);

    static bool IsHiragana(char letter) => letter is >= '\u3041' and <= '\u309F';
    static bool IsKatakana(char letter) => letter is >= '\u30A1' and <= '\u30FF';
}
