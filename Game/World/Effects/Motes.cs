/// <summary>Particles in the air around the player: dust on the ranch, seeds in the meadow, leaves in the wood.</summary>
sealed class Motes : Component
{
    /// <summary>The particles of a region. They aren't blended at its border; the old ones simply drift away.</summary>
    readonly record struct Drift(int A, int B, float Rate, float Size, float Fall);

    const float Wide = 30, High = 9;

    readonly ParticleEffect m_air = new()
    {
        Loops = true, InWorld = true, Prewarm = true, Duration = 6, Most = 150, Life = new(4, 8),
        Speed = new(0.05f, 0.35f), Shape = new(EmitKind.Box, new(Wide, High, Wide)),
        SizeOverLife = new((0, 0), (0.2f, 1), (0.8f, 1), (1, 0)), CastsShadow = false,
    };
    string m_location = "";

    public required Camera Eye { get; init; }

    protected override void OnCreate() => Owner.Add(m_air);

    protected override void OnLateUpdate()
    {
        var eye = Eye.Transform;
        Transform.Position = eye.Position + eye.Forward * (Wide * 0.35f) + new Vector3(0, 1, 0);
        if (!ZoneManager.Exists) return;
        string location = ZoneManager.Instance.GetLocationID(ZoneManager.Instance.GetZoneIdAtPosition(eye.Position)) ?? "";
        if (location == m_location) return;
        m_location = location;
        var drift = Of(location);
        (m_air.ColourA, m_air.ColourB) = (Colour.Hex((uint)drift.A, 0.8f), Colour.Hex((uint)drift.B, 0.5f));
        (m_air.Rate, m_air.Size, m_air.Gravity) = (drift.Rate, new(drift.Size * 0.6f, drift.Size), new(0.06f, -drift.Fall, 0.03f));
    }

    static Drift Of(string location) => location switch
    {
        "ashgrove_ranch" => new(0xFFE6B0, 0xFFF6E0, 16, 0.022f, 0),
        "lark_meadow" => new(0xFFFFFF, 0xF4F0D8, 10, 0.03f, 0.01f),
        "littlebell" => new(0xFFF0D8, 0xFFD8C8, 7, 0.022f, 0),
        "hushwood" => new(0xD8D070, 0xA8B850, 9, 0.06f, 0.12f),
        "heron_water" => new(0xF0F4F0, 0xC8D4D0, 13, 0.018f, 0),
        "lantern_hills" => new(0xFFDC98, 0xFFF0C8, 13, 0.03f, 0.01f),
        _ => new(0xF0F0F8, 0xD0D4E0, 5, 0.02f, 0.05f),
    };
}
