namespace Quorvik.UI;

/// <summary>Where the letters of a text stand, for whoever moves a caret through it.</summary>
sealed class InputFieldCache
{
    readonly List<int> m_rawToVisible = [];

    /// <summary>From the top down.</summary>
    public List<InputFieldLineData> Lines { get; } = [];
    /// <summary>In the order of the text; the last one stands for its end.</summary>
    public List<InputFieldCharData> Letters { get; } = [];
    /// <summary>From the place on the screen, counted from the left through all lines, to the place in Letters.</summary>
    public List<int> RenderToVisible { get; } = [];

    public int Visible(int rawIndex) => m_rawToVisible.Count == 0 ? 0 : m_rawToVisible[Math.Clamp(rawIndex, 0, m_rawToVisible.Count - 1)];
    /// <summary>Whether the paragraph around a letter begins at the right.</summary>
    public bool IsBaseDirectionRTL(int visible) => visible < Letters.Count && Letters[visible].IsParagraphRTL;

    public void Begin(int textLength)
    {
        Lines.Clear();
        Letters.Clear();
        RenderToVisible.Clear();
        m_rawToVisible.Clear();
        m_rawToVisible.EnsureCapacity(textLength + 1);
    }

    public void AddLetters(ReadOnlySpan<TextLayoutCharData> items, List<int> order, float[] pens, sbyte[] levels, int hang)
    {
        int first = Letters.Count;
        for (int i = 0; i < items.Length; i++)
        {
            // Letters that are not drawn belong to the next one that is.
            while (m_rawToVisible.Count <= items[i].CharIndex) m_rawToVisible.Add(first + i);
            Letters.Add(new(items[i].CharIndex, 0, (levels[i] & 1) != 0, TextEntries.Context.GetParagraphLevel(items[i].CharIndex) == 1,
                pens[i], pens[i] + (i < hang ? items[i].Advance : 0)));
        }
        for (int place = 0; place < order.Count; place++)
        {
            RenderToVisible.Add(first + order[place]);
            Letters[first + order[place]] = Letters[first + order[place]] with { RenderOrderCharIndex = first + place };
        }
    }

    public void AddLine(int letters, float bottom, float top) => Lines.Add(new(Letters.Count - letters, Letters.Count, bottom, top));
}

/// <summary>A line from its first letter to one past its last, and its lower and upper edge.</summary>
readonly record struct InputFieldLineData(int Start, int End, float Y1, float Y2)
{
    public float Height => Y2 - Y1;
}

/// <summary>A letter: its place in the text and on the screen, and its left and right edge.</summary>
readonly record struct InputFieldCharData(int RawCharIndex, int RenderOrderCharIndex, bool IsRTL, bool IsParagraphRTL, float X1, float X2);
