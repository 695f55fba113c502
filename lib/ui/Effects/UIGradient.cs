namespace Quorvik.UI;

/// <summary>Colours the graphic on the same object with a gradient from one side or corner to the opposite one.</summary>
public sealed class UIGradient : CanvasPart, IMeshHook
{
    public enum VertexColourBlend { Override, Add, Multiply }

    /// <summary>In degrees: 0 runs to the right, 90 upwards.</summary>
    public float Angle { get; set => Change(ref field, value); }
    public Colour StartColour { get; set => Change(ref field, value); } = Colour.White;
    public Colour EndColour { get; set => Change(ref field, value); } = Colour.Black;
    /// <summary>How the gradient is combined with the graphic's own colours.</summary>
    public VertexColourBlend Blend { get; set => Change(ref field, value); }

    void IMeshHook.Change(UiMesh mesh)
    {
        var (sin, cos) = MathF.SinCos(Angle * MathF.PI / 180);
        var way = new Vector2(cos, sin);
        var rect = Transform.Rect;
        // Half the size of the rectangle along the direction of the gradient.
        float reach = Math.Max((Math.Abs(cos) * rect.Width + Math.Abs(sin) * rect.Height) / 2, 1e-3f);
        foreach (ref var vertex in mesh.Vertices)
        {
            float share = 0.5f + Vector2.Dot(way, vertex.Position.AsVector2() - rect.Centre) / reach / 2;
            vertex.Colour = Mixed(vertex.Colour, Colour.Lerp(StartColour, EndColour, share));
        }
    }

    protected override void OnEnable() => Owner.Get<Graphic>()?.MarkVertices();
    protected override void OnDisable() => Owner.Get<Graphic>()?.MarkVertices();

    Colour Mixed(Colour own, Colour colour) => Blend switch
    {
        VertexColourBlend.Add => (Vector4)own + (Vector4)colour,
        VertexColourBlend.Multiply => own * colour,
        _ => colour,
    };

    void Change<T>(ref T field, T value)
    {
        if (SetPropertyUtility.Set(ref field, value) && IsOn) Owner.Get<Graphic>()?.MarkVertices();
    }
}
