namespace Quorvik.UI;

/// <summary>Lays out the text of one label: measures it, finds the size that fits, breaks lines, and draws them into a mesh.</summary>
public sealed partial class SmartTextLayoutEngine
{
    float m_width = -1, m_height = -1, m_heightAt;

    /// <summary>Letters as of the last drawing, spaces and line ends among them.</summary>
    public int CharacterCount { get; private set; }
    /// <summary>Width and height as of the last drawing.</summary>
    public Vector2 ComputedDimension { get; private set; }
    /// <summary>The size of letters that was drawn last, also where the best one was looked for.</summary>
    public int FontSize { get; private set; }
    /// <summary>The box had no room for some of the text.</summary>
    public bool IsCut { get; private set; }

    /// <summary>Something has changed that sizes depend on.</summary>
    public void Invalidate() => m_width = m_height = -1;

    /// <summary>Without breaking lines.</summary>
    public float GetPreferredWidth(string text, SmartTextLayoutSettings settings)
    {
        if (m_width >= 0) return m_width;
        CalculateDimension(text, settings, 0);
        m_width = 0;
        foreach (var line in TextLines.Found) m_width = Math.Max(m_width, line.Width);
        return m_width;
    }

    public float GetPreferredHeight(string text, SmartTextLayoutSettings settings, float width)
    {
        if (settings.HorizontalOverflow != HorizontalWrapMode.Wrap) width = 0;
        if (m_height >= 0 && m_heightAt == width) return m_height;
        CalculateDimension(text, settings, width);
        m_heightAt = width;
        return m_height = TextLines.Height(settings.FullLineSpacing);
    }

    /// <summary>Fills the box with the text; the material is for letters and pictures alike.</summary>
    public void Populate(string text, SmartTextLayoutSettings settings, Rect box, UiMesh mesh, Material? material = null)
    {
        float width = settings.HorizontalOverflow == HorizontalWrapMode.Wrap ? box.Width : 0;
        TextEntries.Take(text, settings);
        int size = settings.BestFit ? CalculateBestFitFontSize(text, settings, box) : settings.FontSize;
        TextEntries.Measure(text, size);
        bool isWhole = TextLines.Break(TextEntries.Items, width);
        if (isWhole && settings.UnruntWordFit && !settings.BestFit && width > 0) Unrunt(settings, width);
        IsCut = settings.HorizontalOverflow >= HorizontalWrapMode.Clip && TextLines.Shorten(settings, size, box.Width);
        BeginInputField();
        var drawing = new TextDrawing(settings, box, mesh, material, settings.CacheForInputField ? this : null);
        ComputedDimension = drawing.Draw();
        FontSize = size;
        IsCut |= drawing.HasLeftOut;
        CharacterCount = drawing.CharacterCount;
    }

    static void CalculateDimension(string text, SmartTextLayoutSettings settings, float width)
    {
        TextEntries.Take(text, settings);
        TextEntries.Measure(text, settings.FontSize);
        TextLines.Break(TextEntries.Items, width);
    }

    /// <summary>
    /// The largest size at which all lines find room and no word is broken. At least the smallest, but not for lines that can neither break
    /// nor be cut: they would leave their box.
    /// </summary>
    static int CalculateBestFitFontSize(string text, SmartTextLayoutSettings settings, Rect box)
    {
        int low = settings.HorizontalOverflow == HorizontalWrapMode.Overflow ? 1 : settings.MinSize;
        int high = Math.Max(settings.MaxSize, low);
        while (low < high)
        {
            int size = (low + high + 1) / 2;
            if (Fits(text, settings, box, size)) low = size;
            else high = size - 1;
        }
        return low;
    }

    static bool Fits(string text, SmartTextLayoutSettings settings, Rect box, int size)
    {
        bool wraps = settings.HorizontalOverflow == HorizontalWrapMode.Wrap;
        TextEntries.Measure(text, size);
        if (!TextLines.Break(TextEntries.Items, wraps ? box.Width : 0)) return false;
        if (TextLines.Height(settings.FullLineSpacing) > box.Height + 0.01f) return false;
        if (wraps) return true;
        foreach (var line in TextLines.Found)
            if (line.Width > box.Width + 0.01f) return false;
        return true;
    }

    /// <summary>
    /// Breaks earlier and earlier, until no paragraph ends in a lonely word. A broken word, or a line more than there is room for, would be
    /// worse.
    /// </summary>
    static void Unrunt(SmartTextLayoutSettings settings, float box)
    {
        int lines = TextLines.Found.Count;
        float step = float.MaxValue, least = box * (1 - settings.UnruntRatio);
        foreach (ref readonly var item in TextEntries.Items)
            if (item.Advance > 0) step = Math.Min(step, item.Advance);
        for (float width = box - step; width > least && TextLines.HasRunt(box * settings.UnruntRatio); width -= step)
        {
            if (TextLines.Break(TextEntries.Items, width) && TextLines.Found.Count == lines) continue;
            TextLines.Break(TextEntries.Items, box);
            return;
        }
    }
}
