namespace Engine;

/// <summary>
/// The light for pictures that are painted outside the world, such as portraits: always the same, from behind the viewer's left shoulder.
/// </summary>
static class StudioLight
{
    static readonly Vector3 s_way = Vector3.Normalize(new(-0.55f, 0.75f, -0.7f));
    static readonly Vector4 s_shine = (Vector4)Colour.Hex(0xFFF3E2).ToLinear() * 2.4f;
    static readonly Vector4 s_above = Colour.Hex(0xC4D0DE).ToLinear(), s_around = Colour.Hex(0xB9B6B0).ToLinear(),
        s_below = Colour.Hex(0x938979).ToLinear();

    public static void Fill(View view, RenderTexture target)
    {
        ref var block = ref view.Block;
        block.Clock = new((float)(Clock.Time % UnscaledShaderTime.Longest), UnscaledShaderTime.Seconds, 0, 0);
        block.Sun = new(s_way, 0);
        block.SunLight = s_shine;
        (block.Above, block.Around, block.Below) = (s_above, s_around, s_below);
        block.FogParams = new(0, 0, 0, 1);
        block.Cascades = default;
        block.Eye = new(0, 0, 0, 1);
        block.Lens = new(-1, 1, 0, 0);
        block.Aim(target.Whole.Width, target.Whole.Height);
        ViewLight.Grade(ref block, null);
    }

    /// <summary>Turns the light with the view, unless the camera has its own light.</summary>
    public static void Turn(View view, in Matrix4x4 place)
    {
        if (view.Block.SunLight == s_shine) view.Block.Sun = new(Vector3.Normalize(Vector3.TransformNormal(s_way, place)), 0);
    }
}
