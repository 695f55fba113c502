/// <summary>Fills the parent up to a maximum width and height. This game doesn't use it.</summary>
sealed class MaxDimensionUISizer : CanvasPart, ILayoutControl
{
    /// <summary>Where the element is placed within the remaining space. The vertical axis starts at the bottom.</summary>
    public enum Alignment { Start, Centre, End }

    public Insets Margin { get; init; }
    /// <summary>0 or less doesn't change the width.</summary>
    public float MaxWidth { get; init; } = -1;
    public float MaxHeight { get; init; } = -1;
    public Alignment HorizontalAlignment { get; init; } = Alignment.Centre;
    public Alignment VerticalAlignment { get; init; } = Alignment.Centre;

    public void Arrange(Axis axis)
    {
        if (Transform.Parent is not RectTransform { Rect.Size: var room }) return;
        if (axis == Axis.Width && MaxWidth > 0) Place(Side.Left, room.X, MaxWidth, Margin.Left, Margin.Right, HorizontalAlignment);
        if (axis == Axis.Height && MaxHeight > 0) Place(Side.Bottom, room.Y, MaxHeight, Margin.Bottom, Margin.Top, VerticalAlignment);
    }

    void Place(Side from, float room, float most, float before, float after, Alignment alignment)
    {
        float size = Math.Min(most, room - before - after), rest = room - before - after - size;
        Transform.Inset(from, before + rest * (int)alignment / 2, size);
    }
}
