/// <summary>For particle swarms: a box of fixed size around the particles.</summary>
sealed class SimpleParticleSystemRendererBoundsProvider : ABoundsProvider
{
    public Vector3 BoundsSize { get; init; } = Vector3.One;
    /// <summary>If this isn't set, the first one on or below the object is used.</summary>
    public ParticleEffect? Renderer { get; set; }

    public override Bounds Bounds => Bounds.Around(Renderer ? Renderer.Bounds.Centre : Transform.Position, BoundsSize);

    public override Rect GetTightScreenRect(in Matrix4x4 viewProjection, float pixelWidth, float pixelHeight,
        out bool hasBehindCameraCorner)
    {
        Renderer ??= Owner.GetBelow<ParticleEffect>();
        var box = new ScreenBox();
        box.Add(viewProjection, (Renderer?.Transform ?? Transform).ToWorld, Bounds.Around(default, BoundsSize));
        return box.ToPixels(pixelWidth, pixelHeight, out hasBehindCameraCorner);
    }
}
