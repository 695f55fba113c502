namespace Quorvik.UI;

/// <summary>Lets its object be as large as another element of it wants, but no larger than this; 0 or less is no limit.</summary>
public sealed class MaxSizeLayoutElement(float maxWidth = -1, float maxHeight = -1) : CanvasPart, ILayoutElement
{
    /// <summary>What the object wants at least, and what it wants without a limit; -1 is no opinion.</summary>
    public Vector2 Preferred { get; init; } = new(-1);
    /// <summary>The first other one beside it, when unset.</summary>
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
