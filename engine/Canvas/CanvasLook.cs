namespace Engine;

/// <summary>Transparency, input and clip that groups and masks above pass on to the objects below them.</summary>
readonly record struct CanvasLook(float Alpha, bool TakesPointers, CanvasClip? Clip)
{
    public static readonly CanvasLook Plain = new(1, true, null);

    public CanvasLook With(CanvasGroup group) => this with
    {
        Alpha = (group.IgnoreParents ? 1 : Alpha) * group.Alpha,
        TakesPointers = (group.IgnoreParents || TakesPointers) && group.TakesPointers,
    };

    public CanvasLook Within(Rect area, Vector2 softness) =>
        this with { Clip = (Clip ?? CanvasClip.None).Within(area, softness) };
}
