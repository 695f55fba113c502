namespace Quorvik.UI;

/// <summary>The part that moves the caret.</summary>
public sealed partial class SmartTextInputField
{
    void MoveUp(bool shift) =>
        Place(MultiLine ? Places.LineUpCharacterPosition(shift ? m_caretSelectPosition : SelectionStart) : 0, shift);

    void MoveDown(bool shift) =>
        Place(MultiLine ? Places.LineDownCharacterPosition(shift ? m_caretSelectPosition : SelectionEnd) : m_text.Length, shift);

    /// <summary>Moves forwards. Without shift, a selection is only removed first.</summary>
    void MoveRight(bool shift, CaretMoveMode mode) => Place(HasSelection && !shift ? SelectionEnd : mode switch
    {
        CaretMoveMode.Word => FindNextWordBegin(m_caretSelectPosition),
        CaretMoveMode.RenderOrder => Places.NextOnScreen(m_caretSelectPosition, toRight: true),
        _ => m_caretSelectPosition + 1,
    }, shift);

    /// <summary>Moves backwards.</summary>
    void MoveLeft(bool shift, CaretMoveMode mode) => Place(HasSelection && !shift ? SelectionStart : mode switch
    {
        CaretMoveMode.Word => FindPrevWordBegin(m_caretSelectPosition),
        CaretMoveMode.RenderOrder => Places.NextOnScreen(m_caretSelectPosition, toRight: false),
        _ => m_caretSelectPosition - 1,
    }, shift);

    /// <summary>Moves to the start or end of the line, or with ctrl of the whole text.</summary>
    void MoveTextStart(bool shift, bool ctrl) => Place(ctrl ? 0 : Places.LineStart(m_caretSelectPosition), shift);
    void MoveTextEnd(bool shift, bool ctrl) => Place(ctrl ? m_text.Length : Places.LineEnd(m_caretSelectPosition), shift);

    void Place(int place, bool keepsAnchor)
    {
        m_caretSelectPosition = Clamp(place);
        if (!keepsAnchor) m_caretPosition = m_caretSelectPosition;
        SetCaretVisible();
    }

    void SelectWordFromPosition(Vector2 screen)
    {
        if (m_text.Length == 0) return;
        int at = Math.Min(IndexAt(screen), m_text.Length - 1);
        bool isGap = IsSeparator(m_text[at]);
        int start = at, end = at;
        while (start > 0 && IsSeparator(m_text[start - 1]) == isGap) start--;
        while (end < m_text.Length && IsSeparator(m_text[end]) == isGap) end++;
        m_caretPosition = start;
        Place(end, keepsAnchor: true);
    }

    int IndexAt(Vector2 screen) =>
        TextComponent.Transform.FromScreen(screen, out var at) ? Places.GetCharacterIndexFromPosition(at, MultiLine)
        : m_caretSelectPosition;
}
