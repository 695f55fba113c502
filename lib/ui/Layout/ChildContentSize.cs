using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>Which size of the child is used.</summary>
public enum FitMode { Unconstrained, MinSize, PreferredSize }

/// <summary>Base class of components that adjust the size of an object to its first child, in one or both directions.</summary>
public abstract class AChildContentSize : CanvasPart, ILayoutControl
{
    public Insets Padding { get; init; }
    public FitMode HorizontalFit { get; set => SetFit(ref field, value); }
    public FitMode VerticalFit { get; set => SetFit(ref field, value); }

    public void SetDirty()
    {
        if (IsOn) Layout.Mark(Transform);
    }

    void ILayoutControl.Arrange(Axis axis)
    {
        if (FitOf(axis) != FitMode.Unconstrained && FirstChild.Of(Transform) is { } child) Arrange(child, axis);
    }

    private protected abstract void Arrange(RectTransform child, Axis axis);

    private protected FitMode FitOf(Axis axis) => axis == Axis.Width ? HorizontalFit : VerticalFit;
    private protected float PaddingOf(Axis axis) => axis == Axis.Width ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom;

    private protected void Inset(RectTransform child, Axis axis, float size)
    {
        if (axis == Axis.Width) child.Inset(Side.Left, Padding.Left, size);
        else child.Inset(Side.Top, Padding.Top, size);
    }

    protected override void OnEnable() => SetDirty();
    protected override void OnDisable() => Layout.Mark(Transform);
    protected override void OnChildrenChanged() => SetDirty();

    void SetFit(ref FitMode field, FitMode value)
    {
        if (field == value) return;
        field = value;
        SetDirty();
    }
}

/// <summary>Makes the object as large as its first child wants to be, plus the padding. This game doesn't use it.</summary>
public sealed class ChildContentSizeFitter : AChildContentSize
{
    private protected override void Arrange(RectTransform child, Axis axis)
    {
        float size = FirstChild.Size(child, axis, FitOf(axis));
        Transform.Resize(axis, size + PaddingOf(axis));
        Inset(child, axis, size);
    }
}

/// <summary>
/// Reports the size that the first child wants, plus the padding, to the parent layout. The child then fills the object. This game
/// doesn't use it.
/// </summary>
public sealed class ChildContentSizeLayoutElement : AChildContentSize, ILayoutElement
{
    float m_preferredWidth, m_preferredHeight;

    int ILayoutElement.Priority => 1;

    float ILayoutElement.Preferred(Axis axis)
    {
        ref float preferred = ref axis == Axis.Width ? ref m_preferredWidth : ref m_preferredHeight;
        if (FitOf(axis) != FitMode.Unconstrained && FirstChild.Of(Transform) is { } child)
            preferred = FirstChild.Size(child, axis, FitOf(axis)) + PaddingOf(axis);
        return preferred;
    }

    private protected override void Arrange(RectTransform child, Axis axis)
    {
        var own = Transform.Rect.Size;
        Inset(child, axis, (axis == Axis.Width ? own.X : own.Y) - PaddingOf(axis));
    }
}

/// <summary>Helpers for the first child of an object.</summary>
static class FirstChild
{
    public static RectTransform? Of(RectTransform parent) => parent.Count > 0 ? parent[0] as RectTransform : null;

    public static float Size(RectTransform child, Axis axis, FitMode fit)
    {
        using var scope = new ListPoolScope<ILayoutElement>();
        var elements = scope.List;
        foreach (var part in child.Owner)
            if (part is ILayoutElement element) elements.Add(element);
        bool isWidth = axis == Axis.Width;
        if (fit == FitMode.MinSize) return isWidth ? LayoutUtils.GetMinWidth(elements) : LayoutUtils.GetMinHeight(elements);
        return isWidth ? LayoutUtils.GetPreferredWidth(elements) : LayoutUtils.GetPreferredHeight(elements);
    }
}
