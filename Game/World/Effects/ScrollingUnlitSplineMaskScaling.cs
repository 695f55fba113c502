/// <summary>Adjusts the texture scale of a band to its length, so that the pattern isn't stretched. This game doesn't use it.</summary>
sealed class ScrollingUnlitSplineMaskScaling(Spline spline, Renderer renderer) : Component
{
    protected override void OnCreate() =>
        renderer.Override(new PropertySet { ["_MaskScale"] = new Vector4(1, 1 / spline.Length, 0, 0) });
}
