/// <summary>
/// The indicator of something that the player can track. It stays at the edge of the minimap while the object is far away.
/// </summary>
abstract class ATrackedMapIndicatorUI : MapIndicatorUI
{
    protected bool IsTracked { get; set; }

    protected void UpdateMinimapIndicator()
    {
        SetParent(IsTracked ? Manager.OffScreenIndicatorContainer : Manager.OnScreenIndicatorContainer);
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
