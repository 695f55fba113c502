/// <summary>A piece of a ring on the ground.</summary>
sealed class RadialDecalProjector : ADecalProjector
{
    static readonly NameId COLOUR_PROP = "_Colour", CIRCLE_MIN_RADIUS_PROP = "_CircleMinRadius",
        CIRCLE_MAX_RADIUS_PROP = "_CircleMaxRadius", ANGLE_PROP = "_Angle", FADE_ANGLE_PROP = "_FadeAngle";

    Colour m_colour = Colour.White;
    float m_minRadius = 1, m_maxRadius = 1.5f, m_angle = 120, m_fadeAngle = 10;

    public Colour Colour { get => m_colour; set => Set(ref m_colour, value); }
    public float MinRadius { get => m_minRadius; set => Set(ref m_minRadius, value); }
    public float MaxRadius { get => m_maxRadius; set => Set(ref m_maxRadius, value); }
    /// <summary>Degrees, all of it.</summary>
    public float Angle { get => m_angle; set => Set(ref m_angle, value); }
    public float FadeAngle { get => m_fadeAngle; set => Set(ref m_fadeAngle, value); }

    public static SceneObject Build(Material material, out RadialDecalProjector decal) => new("Ring")
    {
        new MeshRenderer { Mesh = Room, Materials = { material }, CastsShadow = false }.As(out var renderer),
        (decal = new RadialDecalProjector { Renderer = renderer }),
    };

    protected override float Write(PropertySet values)
    {
        values[COLOUR_PROP] = m_colour;
        values[CIRCLE_MIN_RADIUS_PROP] = m_minRadius;
        values[CIRCLE_MAX_RADIUS_PROP] = m_maxRadius;
        values[ANGLE_PROP] = float.DegreesToRadians(m_angle) / 2;
        values[FADE_ANGLE_PROP] = float.DegreesToRadians(m_fadeAngle);
        return m_maxRadius;
    }
}
