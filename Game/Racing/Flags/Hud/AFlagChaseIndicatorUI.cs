/// <summary>An element on the bar that shows the whole course.</summary>
abstract class AFlagChaseIndicatorUI : Component
{
    public required RectTransform ProgressBar { get; init; }
    public required RectTransform Icon { get; init; }

    public abstract void UpdateUI(FlagChaseCourse course);

    /// <param name="share">The position on the course, from 0 to 1.</param>
    protected void UpdateIconPosition(float share)
    {
        float wide = ProgressBar.SizeDelta.X;
        Icon.AnchoredPosition = new(Math.Clamp(share, 0, 1) * wide - wide / 2, 0);
    }
}
