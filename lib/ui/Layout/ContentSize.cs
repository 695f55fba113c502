namespace Quorvik.UI;

/// <summary>Makes a scroll view as high as its content, up to maxHeight. With 0 it has no influence on the height.</summary>
public sealed class ContentSize(RectTransform content, float maxHeight) : CanvasPart, ILayoutElement, ILayoutControl
{
    float ILayoutElement.Preferred(Axis axis) =>
        axis == Axis.Height && maxHeight > 0 ? Math.Min(Layout.Preferred(content, axis), maxHeight) : -1;

    /// <summary>
    /// Empty, because the content arranges itself. The interface is needed so that changes of the content are reported to this view.
    /// </summary>
    void ILayoutControl.Arrange(Axis axis) { }
}
