namespace Quorvik.Windows;

/// <summary>The place of a canvas in the drawing order; higher ones lie on top. The layer is compared first.</summary>
public readonly record struct CanvasSortingOrder(int SortingLayerValue, int SortingOrder) : IComparable<CanvasSortingOrder>
{
    public static CanvasSortingOrder Get(Canvas canvas) => new(canvas.Layer, canvas.Order);

    public int CompareTo(CanvasSortingOrder other) =>
        (SortingLayerValue, SortingOrder).CompareTo((other.SortingLayerValue, other.SortingOrder));
}
