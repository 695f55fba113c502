using Quorvik.UI;

/// <summary>
/// Sets the buttons of a row, a column or a list further apart while fingers press them, so that each has the width of a fingertip for
/// itself.
/// </summary>
/// <param name="list">Null for the row or column beside it.</param>
sealed class FingerRoom(AScrollGrid? list = null) : Component
{
    /// <summary>Nine millimetres of a small screen, in units.</summary>
    const float Fingertip = 100;

    float m_usual;
    bool m_isWide, m_hasMoved;

    float Spacing
    {
        get => list?.CellSpacing.Y ?? Owner.Get<Line>()!.Spacing;
        set
        {
            if (list == null)
            {
                Owner.Get<Line>()!.Spacing = value;
                return;
            }
            list.CellSpacing = new(value);
            list.ResetAll(resetScrollPosition: false);
        }
    }

    /// <summary>Changes the spacing only while no finger is down, so that a button doesn't move away from it.</summary>
    protected override void OnLateUpdate()
    {
        if (m_hasMoved) ShowPressed();
        m_hasMoved = false;
        bool isTouched = Input.LastDevice == DeviceKind.Touch;
        if (isTouched == m_isWide || Pointer.Count > 0) return;
        if (!isTouched) Spacing = m_usual;
        else if (Smallest() is var size and > 0)
        {
            m_usual = Spacing;
            Spacing = MathF.Max(m_usual, Fingertip - size);
        }
        // The buttons are still to come.
        else return;
        m_isWide = m_hasMoved = isTouched;
    }

    /// <summary>The size of the smallest part that can be pressed, along the line; 0 without any, and before the first layout.</summary>
    float Smallest()
    {
        float smallest = float.MaxValue;
        var parts = list == null ? Transform : list.Owner.Get<ScrollView>()!.Content;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is RectTransform part && part.Owner.IsActive && part.Owner.GetBelow<Selectable>() != null)
                smallest = MathF.Min(smallest, Owner.Get<Line>() is Row ? part.Rect.Width : part.Rect.Height);
        return smallest < float.MaxValue ? smallest : 0;
    }

    /// <summary>In a list it may now lie out of view.</summary>
    void ShowPressed()
    {
        if (Focus.Selected?.Transform is RectTransform pressed && pressed.IsWithin(Transform))
            Owner.GetAbove<ScrollView>()?.Show(pressed);
    }
}
