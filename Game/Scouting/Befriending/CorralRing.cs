/// <summary>The ring on the ground around the followed horse, within which it gets used to the player.</summary>
sealed class CorralRing
{
    readonly FollowTarget m_follower = new();
    readonly ParticleEffect m_particles = new()
    {
        Materials = { HoofSprites.Glow }, Loops = true, Duration = 1, Most = 90, Life = new(1.6f, 3), Speed = new(0.05f, 0.3f),
        Size = new(0.05f, 0.16f), Gravity = new(0, 0.12f, 0), InWorld = true, CastsShadow = false,
        SizeOverLife = new((0, 0), (0.3f, 1), (1, 0)),
    };
    SphereDecalProjector m_decal = null!;
    SceneObject m_all = null!;

    public Material Material { get; } = new("Graphics/SphereDecal");

    public SceneObject Build() => m_all = new("Corral ring", active: false)
    {
        m_follower, SphereDecalProjector.Build(Material, out m_decal), new SceneObject("Lights", new(0, 0.8f, 0)) { m_particles },
    };

    public void Show(Transform horse, float radius, Colour colour, Colour particles, float rate)
    {
        m_follower.SetFollowTarget(horse);
        m_all.Active = true;
        if (m_decal.Radius != radius)
        {
            m_decal.Radius = radius;
            m_particles.Shape = new(EmitKind.Box, new(radius * 1.5f, 1.4f, radius * 1.5f));
        }
        m_decal.Colour = colour;
        (m_particles.Rate, m_particles.ColourA, m_particles.ColourB) = (rate, particles, Colour.Lerp(particles, Colour.White, 0.5f) with
        {
            A = particles.A,
        });
    }

    public void Hide() => m_all.Active = false;
}
