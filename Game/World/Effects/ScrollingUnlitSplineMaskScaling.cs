/// <summary>Keeps a pattern that runs along a band as long as it is drawn, however long the band is.</summary>
sealed class ScrollingUnlitSplineMaskScaling(Spline spline, Renderer renderer) : Component
{
    protected override void OnCreate() =>
        renderer.Override(new PropertySet { ["_MaskScale"] = new Vector4(1, 1 / spline.Length, 0, 0) });
}
