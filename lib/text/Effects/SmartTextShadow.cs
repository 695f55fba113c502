namespace Quorvik.UI;

/// <summary>Draws the text on the same object a second time, behind it, as a shadow.</summary>
public sealed class SmartTextShadow : Component, IMeshHook
{
    const float MAX_EFFECT_DISTANCE = 600;

    static readonly Vector2 s_farthest = new(MAX_EFFECT_DISTANCE);

    public Colour EffectColor { get; set => Change(ref field, value); } = new(0, 0, 0, 0.5f);
    public Vector2 EffectDistance { get; set => Change(ref field, Vector2.Clamp(value, -s_farthest, s_farthest)); } = new(1, -1);
    /// <summary>True fades the shadow together with the text.</summary>
    public bool UseGraphicAlpha { get; set => Change(ref field, value); } = true;

    public void Change(UiMesh mesh)
    {
        int count = mesh.Vertices.Length;
        mesh.Repeat();
        Colour32 colour = EffectColor;
        foreach (ref var vertex in mesh.Vertices[..count])
        {
            vertex.Position += new Vector3(EffectDistance, 0);
            vertex.Colour = UseGraphicAlpha ? colour with { A = (byte)(colour.A * vertex.Colour.A / 255) } : colour;
        }
    }

    protected override void OnEnable() => Mark();
    protected override void OnDisable() => Mark();

    void Mark() => Owner.Get<ASmartText>()?.MarkVertices();

    void Change<T>(ref T field, T value)
    {
        if (SetPropertyUtility.Set(ref field, value) && IsOn) Mark();
    }
}
