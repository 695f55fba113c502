namespace Quorvik.Windows;

/// <summary>The place of a canvas among all others: higher ones lie above. The layer counts first.</summary>
public readonly record struct CanvasSortingOrder(int SortingLayerValue, int SortingOrder) : IComparable<CanvasSortingOrder>
{
    public static CanvasSortingOrder Get(Canvas canvas) => new(canvas.Layer, canvas.Order);

    public int CompareTo(CanvasSortingOrder other) =>
        (SortingLayerValue, SortingOrder).CompareTo((other.SortingLayerValue, other.SortingOrder));
}
