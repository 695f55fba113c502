using Quorvik.Core.Logging;

/// <summary>For animals with a skeleton.</summary>
sealed class SkinnedMeshRendererBoundsProvider : ABoundsProvider
{
    /// <summary>If this isn't set, all renderers on and below the object are used.</summary>
    public SkinnedRenderer[]? Renderers { get; set; }

    public override Bounds Bounds
    {
        get
        {
            var all = Bounds.Empty;
            foreach (var renderer in Found) all = all.With(renderer.Bounds);
            return Found.Length > 0 ? all : Bounds.Around(Transform.Position, Vector3.One);
        }
    }

    public override Rect GetTightScreenRect(in Matrix4x4 viewProjection, float pixelWidth, float pixelHeight,
        out bool hasBehindCameraCorner)
    {
        var box = new ScreenBox();
        foreach (var renderer in Found) box.Add(viewProjection, renderer.Transform.ToWorld, renderer.LocalBounds);
        return box.ToPixels(pixelWidth, pixelHeight, out hasBehindCameraCorner);
    }

    SkinnedRenderer[] Found
    {
        get
        {
            if (Renderers == null)
            {
                var found = new List<SkinnedRenderer>();
                Owner.GetAllBelow(found);
                Renderers = [.. found];
            }
            if (Renderers.Length == 0)
                Log.Error(LogID.GAMEPLAY_SYSTEMS, Owner,
                    "{0}: SkinnedMeshRendererBoundsProvider requires a skinned mesh renderer.", Owner.Name);
            return Renderers;
        }
    }
}
