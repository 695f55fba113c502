namespace Engine;

/// <summary>The components of one box that matter for drawing.</summary>
readonly ref struct CanvasParts
{
    public readonly Canvas? Canvas;
    public readonly CanvasGroup? Group;
    public readonly Graphic? Graphic;
    public readonly RectMask? RectMask;
    public readonly StencilMask? StencilMask;

    public CanvasParts(RectTransform at)
    {
        foreach (var part in at.Owner.Components)
        {
            if (part is not CanvasPart || !part.IsSwitchedOn) continue;
            if (part is Graphic graphic) Graphic = graphic;
            else if (part is CanvasGroup group) Group = group;
            else if (part is RectMask rectMask) RectMask = rectMask;
            else if (part is StencilMask stencilMask) StencilMask = stencilMask;
            else if (part is Canvas canvas) Canvas = canvas;
        }
    }
}
