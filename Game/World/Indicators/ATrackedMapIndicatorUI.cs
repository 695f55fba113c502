/// <summary>
/// The indicator of something that the player can track. It stays at the edge of the minimap while the object is far away.
/// </summary>
abstract class ATrackedMapIndicatorUI : MapIndicatorUI
{
    protected bool IsTracked { get; set; }
    protected virtual bool StaysAtEdge => IsTracked;

    protected void UpdateMinimapIndicator()
    {
        SetParent(StaysAtEdge ? Manager.OffScreenIndicatorContainer : Manager.OnScreenIndicatorContainer);
        ScreenPos = Project();
        if (Indicator.OnScreen) Arrows.SetObjectsActiveSafe(false);
        else
        {
            if (StaysAtEdge) ScreenPos = ClampToCircle(ScreenPos, ParentPlace);
            PointOutwards(ScreenPos);
        }
        Place.AnchoredPosition = ScreenPos;
    }
}
