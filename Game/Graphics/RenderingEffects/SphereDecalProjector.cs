/// <summary>A disc on the ground.</summary>
sealed class SphereDecalProjector : ADecalProjector
{
    static readonly NameId COLOUR_PROP = "_Colour", RADIUS_PROP = "_Radius";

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
        values[COLOUR_PROP] = m_colour;
        values[RADIUS_PROP] = m_radius;
        return m_radius;
    }
}
