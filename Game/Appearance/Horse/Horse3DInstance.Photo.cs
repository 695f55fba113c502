/// <summary>Geometry of the horse for photographs and cameras.</summary>
partial class Horse3DInstance
{
    /// <summary>The bones from the trunk to the hooves; mane and tail stay within their bounds.</summary>
    const int OutermostBones = (int)HorseMotion.Bone.HindHoofL + 1;

    /// <summary>The bounds around a bone, in metres.</summary>
    static readonly Bounds s_flesh = Bounds.Around(default, new(0.28f));
    /// <summary>The bounds around the muzzle, in metres.</summary>
    static readonly Bounds s_muzzle = Bounds.Around(default, new(0.7f, 0.5f, 0.7f));
    /// <summary>The bounds of a rider above the saddle, in metres.</summary>
    static readonly Bounds s_rider = Bounds.Around(new(0, 0.42f, 0), new(0.5f, 0.85f, 0.5f));

    readonly List<SkinnedRenderer> m_renderers = [];
    (HorseModel? Horse, int Traits) m_described;
    List<string> m_tags = [];

    public float Radius { get; init; } = 2;
    public ProximityVisibilityTest VisibilityTest => ProximityVisibilityTest.FrustumAndOcclusion;
    public Vector3 VisibilityTestOffset => Vector3.UnitY;

    public PhotoTargetType TargetType => PhotoTargetType.Horse;
    /// <summary>
    /// Photo mode reads the tags of every visible horse in every frame, so the list is kept. During a ride, a horse can only gain traits.
    /// </summary>
    public List<string> TargetData
    {
        get
        {
            var described = (HorseDataModel, HorseDataModel?.Traits.Count ?? 0);
            if (m_described != described) (m_described, m_tags) = (described, HorseDataModel?.GetAllTagIDs(true, false) ?? []);
            return m_tags;
        }
    }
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

    /// <summary>Searched again after the horse was dressed.</summary>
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
        // The bounds are computed for each bone, since a box around the whole horse would be much wider than its outline.
        int bones = m_modularCharacter.Owner.Active ? OutermostBones : 0;
        for (int i = 0; i < bones; i++) Project(Figure.Bones[i], s_flesh, viewProjection);
        if (bones > 0) Project(Figure.Bones[(int)HorseMotion.Bone.Head], s_muzzle, viewProjection);
        if (bones > 0 && IsRidden) Project(Figure.Bones[(int)HorseMotion.Bone.Seat], s_rider, viewProjection);
        hasBehindCameraCorner = behind > 0;
        if (valid == 0) return default;
        var size = new Vector2(pixelWidth, pixelHeight) / 2;
        return Rect.Between((new Vector2(minX, minY) + Vector2.One) * size, (new Vector2(maxX, maxY) + Vector2.One) * size);

        void Project(Transform bone, Bounds around, in Matrix4x4 viewProjection) => IPhotoTargetProximityObject.ProjectRendererToNDC(
            viewProjection, Matrix4x4.CreateTranslation(bone.Position), around, ref minX, ref minY, ref maxX, ref maxY, ref behind,
            ref valid);
    }
}
