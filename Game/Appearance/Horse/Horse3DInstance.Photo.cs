/// <summary>What photos and the player's eyes want to know of a horse.</summary>
partial class Horse3DInstance
{
    readonly List<SkinnedRenderer> m_renderers = [];

    public float Radius { get; init; } = 2;
    public ProximityVisibilityTest VisibilityTest => ProximityVisibilityTest.FrustumAndOcclusion;
    public Vector3 VisibilityTestOffset => Vector3.UnitY;

    public PhotoTargetType TargetType => PhotoTargetType.Horse;
    public List<string> TargetData => HorseDataModel?.GetAllTagIDs(true, false) ?? [];
    public float RequiredScreenCoverage { get; init; } = 0.04f;

    public Bounds PhotoWorldBounds
    {
        get
        {
            var all = Bounds.Empty;
            foreach (var renderer in Renderers) all = all.With(renderer.Bounds);
            return Renderers.Count > 0 ? all : Bounds.Around(Transform.Position, Vector3.One);
        }
    }

    /// <summary>Found anew when the horse was dressed.</summary>
    List<SkinnedRenderer> Renderers
    {
        get
        {
            if (m_renderers.Count == 0 || !m_renderers.TrueForAll(static renderer => renderer))
            {
                m_renderers.Clear();
                Owner.GetAllBelow(m_renderers);
            }
            return m_renderers;
        }
    }

    public Rect GetTightScreenRect(in Matrix4x4 viewProjection, float pixelWidth, float pixelHeight, out bool hasBehindCameraCorner)
    {
        var (minX, minY, maxX, maxY, behind, valid) = (float.MaxValue, float.MaxValue, float.MinValue, float.MinValue, 0, 0);
        foreach (var renderer in Renderers)
            IPhotoTargetProximityObject.ProjectRendererToNDC(viewProjection, renderer.Transform.ToWorld, renderer.LocalBounds, ref minX,
                ref minY, ref maxX, ref maxY, ref behind, ref valid);
        hasBehindCameraCorner = behind > 0;
        if (valid == 0) return default;
        var size = new Vector2(pixelWidth, pixelHeight) / 2;
        return Rect.Between((new Vector2(minX, minY) + Vector2.One) * size, (new Vector2(maxX, maxY) + Vector2.One) * size);
    }
}
