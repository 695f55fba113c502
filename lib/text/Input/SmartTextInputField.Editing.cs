using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>The part that changes the text.</summary>
public sealed partial class SmartTextInputField
{
    bool HasSelection => m_caretPosition != m_caretSelectPosition;
    int SelectionStart => Math.Min(m_caretPosition, m_caretSelectPosition);
    int SelectionEnd => Math.Max(m_caretPosition, m_caretSelectPosition);

    /// <summary>Inserts the text as if it were typed. Used for pasting.</summary>
    public void Append(string input)
    {
        foreach (char letter in input.Replace("\r\n", "\n"))
            if (letter is >= ' ' or '\t' or '\n' or '\r') Append(letter);
    }

    public void Append(char input)
    {
        if (ReadOnly || char.IsSurrogate(input) || m_text.Length >= MaxTextLength) return;
        if (input == '\r') input = '\n';
        if (char.IsControl(input) && !(MultiLine && input is '\n' or '\t')) return;
        string rest = m_text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        input = Validate(rest, SelectionStart, input);
        if (input == '\0' || !HasSelection && CharacterLimit > 0 && m_text.Length >= CharacterLimit) return;
        // Refuse characters that no font can show, so that players don't choose invisible names.
        if (InputType != InputType.Password && !TextComponent.CanShow(input)) return;
        int place = SelectionStart;
        m_text = rest;
        if (CharacterLimit == 0 || m_text.Length < CharacterLimit) m_text = m_text.Insert(place++, input.ToString());
        Changed(place);
    }

    public string GetSelectedString() => m_text[SelectionStart..SelectionEnd];

    public void SelectAll()
    {
        m_caretPosition = m_text.Length;
        m_caretSelectPosition = 0;
        UpdateLabel();
    }

    void Backspace(bool deleteWord) => Delete(deleteWord ? FindPrevWordBegin(SelectionEnd) : m_caretSelectPosition - 1);
    void ForwardSpace(bool deleteWord) => Delete(deleteWord ? FindNextWordBegin(SelectionStart) : m_caretSelectPosition + 1);

    /// <summary>Deletes the selection, or, without a selection, everything up to the given position.</summary>
    void Delete(int otherwiseTo)
    {
        if (ReadOnly) return;
        m_isLastActionDelete = true;
        if (!HasSelection) m_caretSelectPosition = Clamp(otherwiseTo);
        if (!HasSelection) return;
        int place = SelectionStart;
        m_text = m_text.Remove(place, SelectionEnd - place);
        Changed(place);
    }

    /// <summary>Without a selection, the clipboard stays unchanged.</summary>
    void Copy()
    {
        if (HasSelection) Clipboard.Text = InputType == InputType.Password ? "" : GetSelectedString();
    }

    void Cut()
    {
        Copy();
        if (HasSelection) Delete(0);
    }

    void Changed(int caret)
    {
        m_caretPosition = m_caretSelectPosition = caret;
        OnValueChanged?.Invoke(m_text);
        UpdateLabel();
    }

    int FindNextWordBegin(int from)
    {
        int gap = m_text.IndexOf(from, IsSeparator);
        int next = gap < 0 ? -1 : m_text.IndexOf(gap, static letter => !IsSeparator(letter));
        return next < 0 ? m_text.Length : next;
    }

    int FindPrevWordBegin(int from)
    {
        int end = m_text.LastIndexOf(from - 1, static letter => !IsSeparator(letter));
        return end < 0 ? 0 : m_text.LastIndexOf(end, IsSeparator) + 1;
    }

    static bool IsSeparator(char letter) => char.IsWhiteSpace(letter) || char.IsPunctuation(letter) || char.IsControl(letter);
}
