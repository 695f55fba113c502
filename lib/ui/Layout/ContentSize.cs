namespace Quorvik.UI;

/// <summary>Makes a view as high as what scrolls behind it, but no higher than this; 0 leaves its height to others.</summary>
public sealed class ContentSize(RectTransform content, float maxHeight) : CanvasPart, ILayoutElement, ILayoutControl
{
    float ILayoutElement.Preferred(Axis axis) =>
        axis == Axis.Height && maxHeight > 0 ? Math.Min(Layout.Preferred(content, axis), maxHeight) : -1;

    /// <summary>The contents place themselves; being asked makes their changes reach the view.</summary>
    void ILayoutControl.Arrange(Axis axis) { }
}
