namespace Engine;

/// <summary>Draws a canvas that stands in the world; nearer things hide it.</summary>
sealed class CanvasSheet : Renderer
{
    readonly Canvas m_canvas;

    public CanvasSheet(Canvas canvas) => (m_canvas, CastsShadow) = (canvas, false);

    public override Bounds LocalBounds
    {
        get
        {
            var rect = m_canvas.Transform.Rect;
            return new(new(rect.Min, 0), new(rect.Max, 0));
        }
    }

    protected override void Collect(DrawList list) => m_canvas.Content.Batches.Draw(list, m_canvas.Transform.ToWorld);
}
