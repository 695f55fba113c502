namespace Quorvik.UI;

/// <summary>Breaks the measured text into lines.</summary>
static class TextLines
{
    /// <summary>Allows for rounding errors in sums of widths.</summary>
    const float Tolerance = 0.01f;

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

    /// <summary>True if the text, or a paragraph before an empty line, ends with a line that isn't wider than this.</summary>
    public static bool HasRunt(float width)
    {
        for (int i = 0; i < Found.Count; i++)
            if (Found[i].Width > 0 && Found[i].Width <= width && (i + 1 == Found.Count || Found[i + 1].Width == 0)) return true;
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

    /// <summary>
    /// Adds the line that starts here and returns the start of the next one. A word that is longer than a line is broken where it reaches
    /// the edge.
    /// </summary>
    static int Next(ReadOnlySpan<TextLayoutCharData> items, int start, float room, ref bool isWhole)
    {
        float width = 0;
        // The last space, or the last of several.
        (int End, int Hang, float Width) gap = (start, start, 0);
        for (int i = start; ; i++)
        {
            ref readonly var item = ref items[i];
            if (item.EndsLine) return Add(items, start, i, i + 1, width);
            if (item.IsBreak) gap = gap.End == i && i > start ? gap with { End = i + 1 } : (i + 1, i, width);
            else if (i > start && width + item.Advance > room)
            {
                if (gap.End > start) return Add(items, start, gap.Hang, gap.End, gap.Width);
                isWhole &= !UnicodeData.IsWordSpacingCharacter(item.Letter);
                if (i - 1 == start || !StaysWith(items[i - 1].Letter, item.Letter)) return Add(items, start, i, i, width);
                return Add(items, start, i - 1, i - 1, width - items[i - 1].Advance);
            }
            width += item.Advance;
        }
    }

    /// <summary>Chinese and Japanese punctuation doesn't begin a line: the character before it moves down with it.</summary>
    static bool StaysWith(char before, char next) =>
        UnicodeData.IsCJKPunctuation(next) && !UnicodeData.IsWordSpacingCharacter(before);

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
}
