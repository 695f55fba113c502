/// <summary>A segment of a ring on the ground.</summary>
sealed class RadialDecalProjector : ADecalProjector
{
    static readonly NameId s_colourProp = "_Colour", s_circleMinRadiusProp = "_CircleMinRadius",
        s_circleMaxRadiusProp = "_CircleMaxRadius", s_angleProp = "_Angle", s_fadeAngleProp = "_FadeAngle";

    Colour m_colour = Colour.White;
    float m_minRadius = 1, m_maxRadius = 1.5f, m_angle = 120, m_fadeAngle = 10;

    public Colour Colour { get => m_colour; set => Set(ref m_colour, value); }
    public float MinRadius { get => m_minRadius; set => Set(ref m_minRadius, value); }
    public float MaxRadius { get => m_maxRadius; set => Set(ref m_maxRadius, value); }
    /// <summary>The whole angle, in degrees.</summary>
    public float Angle { get => m_angle; set => Set(ref m_angle, value); }
    public float FadeAngle { get => m_fadeAngle; set => Set(ref m_fadeAngle, value); }

    public static SceneObject Build(Material material, out RadialDecalProjector decal) => new("Ring")
    {
        new MeshRenderer { Mesh = Room, Materials = { material }, CastsShadow = false }.As(out var renderer),
        (decal = new RadialDecalProjector { Renderer = renderer }),
    };

    protected override float Write(PropertySet values)
    {
        values[s_colourProp] = m_colour;
        values[s_circleMinRadiusProp] = m_minRadius;
        values[s_circleMaxRadiusProp] = m_maxRadius;
        values[s_angleProp] = float.DegreesToRadians(m_angle) / 2;
        values[s_fadeAngleProp] = float.DegreesToRadians(m_fadeAngle);
        return m_maxRadius;
    }
}
