namespace Engine;

/// <summary>What groups and rectangular masks make of all below them; the clip stands in the space of the canvas.</summary>
readonly record struct CanvasLook(float Alpha, bool TakesPointers, Rect? Clip, Vector2 Softness)
{
    public static readonly CanvasLook Plain = new(1, true, null, Vector2.Zero);

    public CanvasLook With(CanvasGroup group) => this with
    {
        Alpha = (group.IgnoreParents ? 1 : Alpha) * group.Alpha,
        TakesPointers = (group.IgnoreParents || TakesPointers) && group.TakesPointers,
    };

    public CanvasLook Within(Rect area, Vector2 softness) => this with
    {
        Clip = Clip?.Common(area) ?? area,
        Softness = Vector2.Max(Softness, softness),
    };
}
