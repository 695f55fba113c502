using Quorvik.UI;

/// <summary>
/// Increases the spacing between buttons of a row, column or list during touch input, so that each has the width of a fingertip.
/// </summary>
/// <param name="list">The list; null for the row or column on the same object.</param>
sealed class FingerRoom(AScrollGrid? list = null) : Component
{
    /// <summary>Nine millimetres on a small screen, in canvas units.</summary>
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
        // The buttons don't exist yet.
        else return;
        m_isWide = m_hasMoved = isTouched;
    }

    /// <summary>Returns the size of the smallest control along the line; 0 if there is none, or before the first layout.</summary>
    float Smallest()
    {
        float smallest = float.MaxValue;
        var parts = list == null ? Transform : list.Owner.Get<ScrollView>()!.Content;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is RectTransform part && part.Owner.IsActive && part.Owner.GetBelow<Selectable>() != null)
                smallest = MathF.Min(smallest, Owner.Get<Line>() is Row ? part.Rect.Width : part.Rect.Height);
        return smallest < float.MaxValue ? smallest : 0;
    }

    /// <summary>After the change, the selected control may be outside the visible part of a list.</summary>
    void ShowPressed()
    {
        if (Focus.Selected?.Transform is RectTransform pressed && pressed.IsWithin(Transform))
            Owner.GetAbove<ScrollView>()?.Show(pressed);
    }
}
