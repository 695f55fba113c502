using Quorvik.Core;

namespace Quorvik.UI;

/// <summary>The root of a cell's template. The size of its rectangle is the size of the cell.</summary>
public class ScrollGridObject : Poolable
{
    /// <summary>How a cell is aligned in its space; ExpandSize fills it.</summary>
    public enum Anchor { AlignStart, AlignCenter, AlignEnd, ExpandSize }

    /// <summary>0 covers all columns.</summary>
    public int ColumnSpan { get; init; } = 1;
    public int RowSpan { get; init; } = 1;
    public Anchor HorizontalAnchor { get; init; }
    public Anchor VerticalAnchor { get; init; }

    internal Vector2 Size => ((RectTransform)Transform).SizeDelta;
}

/// <summary>The root of a group's template, which is drawn behind the cells. The header and footer get their own rows.</summary>
public class ScrollGridGroup : Poolable
{
    public float HeaderHeight { get; init; }
    public float FooterHeight { get; init; }
}
