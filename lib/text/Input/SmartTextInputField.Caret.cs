namespace Quorvik.UI;

/// <summary>The part that shows the caret and the selection, and scrolls the text to keep them visible.</summary>
public sealed partial class SmartTextInputField
{
    SmartTextInputSelectionCaret m_caret = null!;
    double m_blinkStart;
    bool m_isCaretMarked, m_isCaretShown, m_isLastActionDelete;
    Vector2 m_lastTarget;
    Rect m_caretArea;

    /// <summary>Adds the caret behind the text, in a box that moves together with the text.</summary>
    void AddCaret()
    {
        var text = TextComponent.Transform;
        var box = new Box("Caret", text.Pin) { new LayoutElement { LeaveOut = true }, new SmartTextInputSelectionCaret().As(out m_caret) };
        text.Parent!.Owner.Add(box);
        box.Transform.Index = 0;
    }

    /// <summary>Shows the caret at once and restarts its blinking.</summary>
    void SetCaretVisible()
    {
        m_blinkStart = Clock.Now;
        MarkGeometryAsDirty();
    }

    void MarkGeometryAsDirty() => m_isCaretMarked = true;

    /// <summary>Runs after the text has been laid out, because it needs the positions of the letters.</summary>
    void UpdateGeometry()
    {
        bool isShown = HasSelection || CaretBlinkRate <= 0 || (Clock.Now - m_blinkStart) * CaretBlinkRate % 1 < 0.5;
        if (!m_isCaretMarked && isShown == m_isCaretShown || Places.IsEmpty) return;
        m_isCaretShown = isShown;
        m_isCaretMarked = false;
        var caret = GenerateCaret();
        UpdateTextComponentPositionToContainSelection(caret);
        m_caretArea = KeepInside(caret);
        AssignPositioningIfNeeded();
        var areas = m_caret.Begin();
        m_caret.Colour = HasSelection ? SelectionColor : CaretColor ?? TextComponent.Colour;
        if (HasSelection) Places.GenerateHighlight(SelectionStart, SelectionEnd, areas);
        else if (isShown) areas.Add(m_caretArea);
    }

    /// <summary>Moves the caret's box to the text, in case the text has been moved.</summary>
    void AssignPositioningIfNeeded()
    {
        var (caret, text) = (m_caret.Transform, TextComponent.Transform);
        if (caret.Pin with { Position = text.Pin.Position } != text.Pin) caret.Pin = text.Pin;
        caret.AnchoredPosition = text.AnchoredPosition;
    }

    /// <summary>The caret's rectangle, at the moving end of the selection.</summary>
    Rect GenerateCaret()
    {
        var (x, line) = Places.GetCursorPosition(m_caretSelectPosition + m_composition.Length);
        var at = TextComponent.Layout.InputFieldLines[line];
        return new(x, at.Y1, CaretWidth, at.Height);
    }

    /// <summary>Without this, the caret would be outside the viewport at the start of a text that runs from right to left.</summary>
    Rect KeepInside(Rect caret) =>
        caret with { X = Math.Min(caret.X, TextViewport.Rect.Max.X - TextComponent.Transform.AnchoredPosition.X - caret.Width) };

    void HideCaret()
    {
        Canvas.WillDraw -= UpdateGeometry;
        m_caret.Begin();
    }

    /// <summary>
    /// Scrolls so that the caret is inside the viewport, but not so far that there is empty space where text could be shown.
    /// </summary>
    void UpdateTextComponentPositionToContainSelection(Rect caret)
    {
        var (room, text) = (TextViewport.Rect, TextComponent.Transform);
        var (offset, target) = (text.AnchoredPosition, new Vector2(caret.X, caret.Max.Y));
        if (m_isLastActionDelete) offset += m_lastTarget - target;
        m_isLastActionDelete = false;
        m_lastTarget = target;
        offset.X += Math.Clamp(target.X + offset.X, room.X, Math.Max(room.X, room.Max.X - caret.Width)) - (target.X + offset.X);
        offset.Y += Math.Clamp(target.Y + offset.Y, Math.Min(room.Y + caret.Height, room.Max.Y), room.Max.Y) - (target.Y + offset.Y);
        var beyond = Vector2.Max(TextComponent.Layout.ComputedDimension + new Vector2(caret.Width, 0) - room.Size, Vector2.Zero);
        var pivot = ASmartText.GetTextAnchorPivot(TextComponent.Alignment);
        text.AnchoredPosition = Vector2.Clamp(offset, -beyond * (Vector2.One - pivot), beyond * pivot);
    }

    /// <summary>In pixels, for placing the window of the input method.</summary>
    internal Rect CaretOnScreen()
    {
        var at = TextComponent.Transform;
        var (low, high) = (Vector3.Transform(new(m_caretArea.Min, 0), at.ToWorld), Vector3.Transform(new(m_caretArea.Max, 0), at.ToWorld));
        return Rect.Between(new(low.X, low.Y), new(high.X, high.Y));
    }
}
