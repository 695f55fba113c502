/// <summary>Changes the sun and the sky while it is active.</summary>
/// <param name="from">The direction of the sun, as a heading in degrees.</param>
/// <param name="height">Height of the sun above the horizon, in degrees.</param>
/// <param name="zenith">The colour of the sky at the zenith.</param>
sealed class FilmSky(float from, float height, Colour zenith) : Component
{
    static readonly NameId s_palettes = "_Palettes";

    Light? m_sun;
    Quaternion m_before;

    protected override void OnEnable()
    {
        m_sun = Scenes.FindFirst<Daylight>()?.Sun;
        if (m_sun == null) return;
        m_before = m_sun.Transform.Rotation;
        m_sun.Transform.Rotation = Angles.FromEuler(new(height, from + 180, 0));
        Paint([.. ZoneLooks.Palettes.Select(_ => (Vector4)zenith)]);
    }

    protected override void OnDisable()
    {
        if (!m_sun) return;
        m_sun!.Transform.Rotation = m_before;
        Paint(ZoneLooks.Palettes);
    }

    static void Paint(ReadOnlySpan<Vector4> palettes)
    {
        if (Lighting.World.Sky is { } sky) sky[s_palettes] = palettes;
    }
}
