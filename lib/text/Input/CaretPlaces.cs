namespace Quorvik.UI;

/// <summary>Translates between places in a text and places on the screen, also where writing directions meet.</summary>
readonly struct CaretPlaces(InputFieldCache cache)
{
    public bool IsEmpty => cache.Lines.Count == 0;

    public int DetermineCharacterLine(int visible)
    {
        for (int i = 0; i < cache.Lines.Count; i++)
            if (visible < cache.Lines[i].End) return i;
        return cache.Lines.Count - 1;
    }

    /// <summary>Where the caret stands before a letter of the text.</summary>
    public (float X, int Line) GetCursorPosition(int rawIndex)
    {
        int visible = cache.Visible(rawIndex);
        int number = DetermineCharacterLine(visible);
        var line = cache.Lines[number];
        var letter = cache.Letters[visible];
        bool fromRight = cache.IsBaseDirectionRTL(visible);
        if (visible == line.Start) return (fromRight ? Shown(line.End - 1).X2 : Shown(line.Start).X1, number);
        if (visible == line.End - 1) return (fromRight ? Shown(line.Start).X1 : Shown(visible).X2, number);
        var before = cache.Letters[visible - 1];
        // Between two directions it stands behind the letter that came first.
        if (before.IsRTL != letter.IsRTL) return (letter.IsRTL ? before.X2 : before.X1, number);
        return (letter.IsRTL ? letter.X2 : letter.X1, number);
    }

    /// <summary>The place in the text that is nearest to a point.</summary>
    public int GetCharacterIndexFromPosition(Vector2 point, bool isMultiLine)
    {
        if (IsEmpty) return 0;
        int number = isMultiLine ? GetUnclampedCharacterLineFromPosition(point.Y) : 0;
        if (number < 0) return 0;
        if (number == cache.Lines.Count) return cache.Letters[^1].RawCharIndex;
        var line = cache.Lines[number];
        bool fromRight = cache.IsBaseDirectionRTL(line.Start);
        if (point.X < Shown(line.Start).X1) return Raw(fromRight ? line.End - 1 : line.Start);
        for (int place = line.Start; place < line.End; place++)
        {
            var letter = Shown(place);
            if (point.X >= letter.X2) continue;
            bool isLeftHalf = point.X < (letter.X1 + letter.X2) / 2;
            int visible = cache.RenderToVisible[place];
            return isLeftHalf != letter.IsRTL ? letter.RawCharIndex : visible + 1 < line.End ? Raw(visible + 1) : letter.RawCharIndex + 1;
        }
        return Raw(fromRight ? line.Start : line.End - 1);
    }

    /// <summary>-1 above the text, and the number of lines below it.</summary>
    public int GetUnclampedCharacterLineFromPosition(float y)
    {
        if (y > cache.Lines[0].Y2) return -1;
        if (y < cache.Lines[^1].Y1) return cache.Lines.Count;
        int number = 0;
        // Half of a gap belongs to each of its neighbours.
        while (number + 1 < cache.Lines.Count && y < (cache.Lines[number].Y1 + cache.Lines[number + 1].Y2) / 2) number++;
        return number;
    }

    /// <summary>As near as can be in the line above; from the first one to the start of the text.</summary>
    public int LineUpCharacterPosition(int rawIndex)
    {
        if (IsEmpty) return rawIndex;
        var (x, line) = GetCursorPosition(rawIndex);
        return line == 0 ? 0 : GetNearestCharacterAtLine(x, line - 1);
    }

    /// <summary>As near as can be in the line below; from the last one to the end of the text.</summary>
    public int LineDownCharacterPosition(int rawIndex)
    {
        if (IsEmpty) return rawIndex;
        var (x, line) = GetCursorPosition(rawIndex);
        return line == cache.Lines.Count - 1 ? cache.Letters[^1].RawCharIndex : GetNearestCharacterAtLine(x, line + 1);
    }

    int GetNearestCharacterAtLine(float x, int line)
    {
        int best = cache.Lines[line].Start;
        float distance = float.MaxValue;
        for (int visible = best; visible < cache.Lines[line].End; visible++)
        {
            float off = Math.Abs(GetCursorPosition(Raw(visible)).X - x);
            if (off >= distance) continue;
            (best, distance) = (visible, off);
        }
        return Raw(best);
    }

    public int LineStart(int rawIndex) => IsEmpty ? rawIndex : Raw(cache.Lines[DetermineCharacterLine(cache.Visible(rawIndex))].Start);
    public int LineEnd(int rawIndex) => IsEmpty ? rawIndex : Raw(cache.Lines[DetermineCharacterLine(cache.Visible(rawIndex))].End - 1);
    public bool IsFromRight(int rawIndex) => cache.IsBaseDirectionRTL(cache.Visible(rawIndex));

    /// <summary>The next letter to the right or the left as they are seen.</summary>
    public int NextOnScreen(int rawIndex, bool toRight)
    {
        if (IsEmpty) return rawIndex;
        int place = cache.Letters[cache.Visible(rawIndex)].RenderOrderCharIndex + (toRight ? 1 : -1);
        return place >= 0 && place < cache.RenderToVisible.Count ? Shown(place).RawCharIndex : rawIndex;
    }

    /// <summary>Adds a rectangle for each line and direction that the selection touches.</summary>
    public void GenerateHighlight(int from, int to, List<Rect> into)
    {
        // A line feed is seen as a narrow piece, or empty lines would show nothing.
        const float LineFeed = 6;
        if (IsEmpty) return;
        var (first, last) = (cache.Visible(from), cache.Visible(to));
        for (int i = first; i < last;)
        {
            var line = cache.Lines[DetermineCharacterLine(i)];
            var (left, right, isRTL) = (cache.Letters[i].X1, cache.Letters[i].X2, cache.Letters[i].IsRTL);
            for (; i < Math.Min(last, line.End) && cache.Letters[i].IsRTL == isRTL; i++)
            {
                left = Math.Min(left, cache.Letters[i].X1);
                right = Math.Max(right, cache.Letters[i].X2);
            }
            into.Add(new(left, line.Y1, Math.Max(right - left, LineFeed), line.Height));
        }
    }

    InputFieldCharData Shown(int place) => cache.Letters[cache.RenderToVisible[place]];
    int Raw(int visible) => cache.Letters[visible].RawCharIndex;
}
