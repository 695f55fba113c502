/// <summary>A disc on the ground.</summary>
sealed class SphereDecalProjector : ADecalProjector
{
    static readonly NameId s_colourProp = "_Colour", s_radiusProp = "_Radius";

    Colour m_colour = Colour.White;
    float m_radius = 1;

    public Colour Colour { get => m_colour; set => Set(ref m_colour, value); }
    public float Radius { get => m_radius; set => Set(ref m_radius, value); }

    public static SceneObject Build(Material material, out SphereDecalProjector decal) => new("Disc")
    {
        new MeshRenderer { Mesh = Room, Materials = { material }, CastsShadow = false }.As(out var renderer),
        (decal = new SphereDecalProjector { Renderer = renderer }),
    };

    protected override float Write(PropertySet values)
    {
        values[s_colourProp] = m_colour;
        values[s_radiusProp] = m_radius;
        return m_radius;
    }
}
