namespace Quorvik.UI;

/// <summary>
/// Limits the size that another layout element on the same object asks for. A limit of 0 or less is ignored. This game doesn't use it.
/// </summary>
public sealed class MaxSizeLayoutElement(float maxWidth = -1, float maxHeight = -1) : CanvasPart, ILayoutElement
{
    /// <summary>The smallest size to ask for. If there is no limit, this is the only size that counts. -1 for none.</summary>
    public Vector2 Preferred { get; init; } = new(-1);
    /// <summary>The element to limit. If not set, the first other one on the same object.</summary>
    public ILayoutElement? MainLayoutElement { get; set; }

    int ILayoutElement.Priority => 2;

    float ILayoutElement.Preferred(Axis axis)
    {
        float most = axis == Axis.Width ? maxWidth : maxHeight, own = axis == Axis.Width ? Preferred.X : Preferred.Y;
        if (most <= 0 || (MainLayoutElement ??= FindMain()) is not { } main) return own;
        return Math.Min(Math.Max(own, main.Preferred(axis)), most);
    }

    ILayoutElement? FindMain()
    {
        foreach (var part in Owner)
            if (part is ILayoutElement element && element != this) return element;
        return null;
    }
}
