using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>How much of a child's wishes is fulfilled.</summary>
public enum FitMode { Unconstrained, MinSize, PreferredSize }

/// <summary>Is as large as its first child wants to be, and the padding.</summary>
public sealed class ChildContentSizeFitter : CanvasPart, ILayoutControl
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
        var fit = axis == Axis.Width ? HorizontalFit : VerticalFit;
        if (fit == FitMode.Unconstrained || FirstChild.Of(Transform) is not { } child) return;
        float size = FirstChild.Size(child, axis, fit);
        bool isWidth = axis == Axis.Width;
        Transform.Resize(axis, size + (isWidth ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom));
        child.Inset(isWidth ? Side.Left : Side.Top, isWidth ? Padding.Left : Padding.Top, size);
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

/// <summary>Asks its parent for as much as its first child wants, and the padding; the child fills what it gets.</summary>
public sealed class ChildContentSizeLayoutElement : CanvasPart, ILayoutElement, ILayoutControl
{
    float m_preferredWidth, m_preferredHeight;

    public Insets Padding { get; init; }
    public FitMode HorizontalFit { get; set => SetFit(ref field, value); }
    public FitMode VerticalFit { get; set => SetFit(ref field, value); }

    int ILayoutElement.Priority => 1;

    public void SetDirty()
    {
        if (IsOn) Layout.Mark(Transform);
    }

    float ILayoutElement.Preferred(Axis axis)
    {
        bool isWidth = axis == Axis.Width;
        ref float preferred = ref isWidth ? ref m_preferredWidth : ref m_preferredHeight;
        var fit = isWidth ? HorizontalFit : VerticalFit;
        if (fit != FitMode.Unconstrained && FirstChild.Of(Transform) is { } child)
            preferred = FirstChild.Size(child, axis, fit) + (isWidth ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom);
        return preferred;
    }

    void ILayoutControl.Arrange(Axis axis)
    {
        bool isWidth = axis == Axis.Width;
        if ((isWidth ? HorizontalFit : VerticalFit) == FitMode.Unconstrained || FirstChild.Of(Transform) is not { } child) return;
        if (isWidth) child.Inset(Side.Left, Padding.Left, Transform.Rect.Width - Padding.Left - Padding.Right);
        else child.Inset(Side.Top, Padding.Top, Transform.Rect.Height - Padding.Top - Padding.Bottom);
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

/// <summary>What the first child of an object wants.</summary>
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
