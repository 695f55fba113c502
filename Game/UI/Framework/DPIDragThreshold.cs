using Quorvik.Core;

/// <summary>A press becomes a drag after the same way under the finger, however fine the screen is.</summary>
static class DPIDragThreshold
{
    const float Inches = 0.125f;

    [AtStart]
    static void Join()
    {
        ScreenUtils.OnScreenResolutionChanged += UpdateDragThreshold;
        UpdateDragThreshold();
    }

    static void UpdateDragThreshold() => Pointer.DragThreshold = (int)(ScreenUtils.DPI * Inches);
}
