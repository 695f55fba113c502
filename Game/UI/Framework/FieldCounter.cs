using Quorvik.UI;

/// <summary>Shows at the end of an input field how many of its characters are used, when it is nearly full.</summary>
sealed class FieldCounter : Component
{
    const int NearlyFull = 4;
    /// <summary>The space that a field reserves for it.</summary>
    public const float Width = 64;

    int m_shown = -1;

    public required SmartTextInputField Field { get; init; }
    public required ASmartText Count { get; init; }

    protected override void OnLateUpdate()
    {
        int length = Field.Text.Length;
        if (length == m_shown) return;
        m_shown = length;
        Count.Text = length < Field.CharacterLimit - NearlyFull ? ""
            : $"{Utils.GetNumberString(length)}/{Utils.GetNumberString(Field.CharacterLimit)}";
    }
}
