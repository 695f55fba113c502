using Quorvik.UI;

/// <summary>Tells at the end of a field how much of its room is taken, as soon as it is nearly full.</summary>
sealed class FieldCounter : Component
{
    const int NearlyFull = 4;
    /// <summary>That a field keeps free for it.</summary>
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
