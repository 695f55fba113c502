using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>The root of a cell's template; what is written into its pin is the size of the cell.</summary>
public class ScrollGridObject : Poolable
{
    /// <summary>Where a cell stands in the room it is given; ExpandSize fills it.</summary>
    public enum Anchor { AlignStart, AlignCenter, AlignEnd, ExpandSize }

    /// <summary>0 takes all columns.</summary>
    public int ColumnSpan { get; init; } = 1;
    public int RowSpan { get; init; } = 1;
    public Anchor HorizontalAnchor { get; init; }
    public Anchor VerticalAnchor { get; init; }

    internal Vector2 Size => ((RectTransform)Transform).SizeDelta;
}

/// <summary>The root of a group's template, which lies behind its cells; its header and its footer have a row of their own.</summary>
public class ScrollGridGroup : Poolable
{
    public float HeaderHeight { get; init; }
    public float FooterHeight { get; init; }
}
