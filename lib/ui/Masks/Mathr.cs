namespace Quorvik.UI;

/// <summary>Helpers for rectangles and borders as vectors, in the order left, bottom, right, top.</summary>
static class Mathr
{
    public static Vector4 ToVector(Rect rect) => new(rect.Min, rect.Max.X, rect.Max.Y);
    public static Vector4 ToVector(Insets border) => new(border.Left, border.Bottom, border.Right, border.Top);
    public static Vector4 Mul(Vector4 sides, Vector2 scale) => sides * new Vector4(scale, scale.X, scale.Y);
    public static Vector2 Size(Vector4 rect) => new(rect.Z - rect.X, rect.W - rect.Y);
    public static Vector4 ApplyBorder(Vector4 rect, Vector4 border) => rect + border * new Vector4(1, 1, -1, -1);
}
