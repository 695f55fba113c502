/// <summary>The sign of something that the player can follow: it stays at the rim of the small map while that is far away.</summary>
abstract class ATrackedMapIndicatorUI : MapIndicatorUI
{
    bool m_wasTracked;

    protected bool IsTracked { get; private set; }

    /// <param name="mayHaveMoved">Hangs the sign anew even when nothing has changed.</param>
    protected void SetTracked(bool tracked, bool mayHaveMoved)
    {
        m_wasTracked = mayHaveMoved ? !tracked : IsTracked;
        IsTracked = tracked;
    }

    protected void UpdateMinimapIndicator()
    {
        if (IsTracked != m_wasTracked) SetParent(IsTracked ? Manager.OffScreenIndicatorContainer : Manager.OnScreenIndicatorContainer);
        m_wasTracked = IsTracked;
        ScreenPos = Project();
        if (Indicator.OnScreen) Arrows.SetObjectsActiveSafe(false);
        else
        {
            if (IsTracked) ScreenPos = ClampToCircle(ScreenPos, ParentPlace);
            PointOutwards(ScreenPos);
        }
        Place.AnchoredPosition = ScreenPos;
    }
}
