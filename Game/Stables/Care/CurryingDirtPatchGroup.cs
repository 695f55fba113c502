/// <summary>
/// A patch of mud, dust, straw, burrs or twigs in the coat. It comes off piece by piece; until then, some dust floats around it.
/// </summary>
sealed class CurryingDirtPatchGroup : Component
{
    const float Lift = 0.002f, Above = 0.12f;
    /// <summary>The share of the pieces, those in the middle, that come off together at the end.</summary>
    const float Core = 0.3f;

    readonly SkinPoint m_place;
    readonly Mesh m_template, m_mesh = new();
    readonly Vector3[] m_bits;
    readonly float[] m_falls;
    readonly Vector3[] m_laid, m_middles;
    readonly ParticleEffect m_dirtParticles;
    readonly float m_firstColourBaseAlpha, m_secondColourBaseAlpha;
    float m_targetScale = 1, m_scale = 1;

    CurryingDirtPatchGroup(SkinPoint place, string kind, ParticleEffect haze)
    {
        m_place = place;
        m_template = Bundle.Get<Mesh>($"Care/{kind}");
        m_bits = Bundle.Get<Vector3[]>($"Care/{kind}/Bits");
        (m_laid, m_middles) = (new Vector3[m_template.Positions.Length], new Vector3[m_bits.Length]);
        m_falls = FallingTimes(m_bits.Length);
        m_dirtParticles = haze;
        (m_firstColourBaseAlpha, m_secondColourBaseAlpha) = (haze.ColourA.A, haze.ColourB.A);
    }

    /// <summary>Particles per second for a dirty and for a nearly clean patch.</summary>
    public float MaxEmissionRate { get; init; } = 10;
    public float MinEmissionRate { get; init; } = 1;
    public float ScaleSpeed { get; init; } = 1;
    public (float Min, float Max) ScaleRange { get; init; } = (1, 0.1f);
    public (float Min, float Max) OpacityRange { get; init; } = (1, 1);

    /// <summary>The name of the model.</summary>
    public required string Kind { get; init; }
    public float CleaningProgress { get; private set; }

    /// <summary>Builds a patch. Its centre is given for a riding horse, relative to the ground below it.</summary>
    public static CurryingDirtPatchGroup Build(HorseTouch touch, string kind, Vector3 at, Vector3 along)
    {
        var haze = CareEffects.Dust();
        (haze.Rate, haze.Shape, haze.Speed, haze.Size, haze.Life) = (10, new(EmitKind.Ball, new(0.1f)), new(0.01f, 0.05f),
            new(0.05f, 0.11f), new(0.9f, 1.6f));
        (haze.ColourA, haze.ColourB) = (new(0.74f, 0.62f, 0.46f, 0.22f), new(0.5f, 0.4f, 0.3f, 0.26f));
        var place = new SkinPoint(touch, touch.Near(at)) { Along = along };
        var patch = new CurryingDirtPatchGroup(place, kind, haze) { Kind = kind };
        _ = new SceneObject(kind, active: false)
        {
            place, patch,
            new MeshRenderer
            {
                Mesh = patch.m_mesh, CastsShadow = false,
                Materials = { kind is "Mud" or "Dust" ? new("Horse/Smear")
                    : new("Valley/Solid") { MainTexture = Bundle.Get<Texture>("TackRoom/Patterns") } },
            },
            new SceneObject("Haze") { haze },
        };
        return patch;
    }

    public void Init()
    {
        // Copied only when needed, as few of the patches are ever shown.
        if (m_mesh.Positions.IsEmpty) m_mesh.CopyFrom(m_template);
        CleaningProgress = 0;
        m_scale = m_targetScale = ScaleRange.Min;
        m_place.Settle();
        PlaceOnSkin();
        RefreshVisuals();
    }

    public void AddProgress(float amount)
    {
        CleaningProgress = MathF.Min(CleaningProgress + amount, 1);
        RefreshVisuals();
    }

    public void RefreshVisuals()
    {
        float done = Math.Clamp(CleaningProgress, 0, 1);
        if (done >= 1)
        {
            Owner.Active = false;
            return;
        }
        float opacity = float.Lerp(OpacityRange.Min, OpacityRange.Max, done);
        m_dirtParticles.ColourA = m_dirtParticles.ColourA with { A = opacity * m_firstColourBaseAlpha };
        m_dirtParticles.ColourB = m_dirtParticles.ColourB with { A = opacity * m_secondColourBaseAlpha };
        m_targetScale = float.Lerp(ScaleRange.Min, ScaleRange.Max, done);
        m_dirtParticles.Rate = float.Lerp(MaxEmissionRate, MinEmissionRate, done);
        ShowBits(done);
    }

    /// <summary>Returns the distance of the patch's centre from a ray.</summary>
    public float DistanceTo(Ray ray) => ray.DistanceTo(Transform.Position);

    protected override void OnUpdate()
    {
        m_scale += (m_targetScale - m_scale) * Math.Clamp(Clock.RealDelta * ScaleSpeed, 0, 1);
        m_dirtParticles.Size = new(0.05f * m_scale, 0.11f * m_scale);
    }

    /// <summary>Places each piece of dirt on the skin below it.</summary>
    void PlaceOnSkin()
    {
        var (toWorld, toLocal) = (Transform.ToWorld, Transform.ToLocal);
        float size = m_place.Touch.Size;
        var up = Transform.Up;
        int point = 0;
        for (int bit = 0; bit < m_bits.Length; bit++)
        {
            var flat = m_bits[bit] with { Y = 0 };
            var above = Vector3.Transform(flat * size, toWorld) + up * Above;
            var (place, normal) = m_place.Touch.Find(new(above, -up), out var hit) && hit.Distance < Above * 1.8f
                ? (Vector3.Transform(hit.Point, toLocal), Vector3.TransformNormal(hit.Normal, toLocal)) : (flat * size, Vector3.UnitY);
            var turn = Tilt(Vector3.Normalize(normal));
            m_middles[bit] = place;
            for (; point < (int)m_bits[bit].Y; point++)
                m_laid[point] = place + Vector3.Transform((m_template.Positions[point] - flat + new Vector3(0, Lift, 0)) * size, turn);
        }
    }

    static Quaternion Tilt(Vector3 normal)
    {
        var axis = Vector3.Cross(Vector3.UnitY, normal);
        return axis.LengthSquared() < 1e-8f ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Clamp(normal.Y, -1, 1)));
    }

    /// <summary>
    /// Returns for each piece at which cleaning progress it comes off. The pieces are sorted from the middle to the edge, and those at the
    /// edge come off first. So the rest is always one clearly visible patch, and never a few specks that the player can't find.
    /// </summary>
    static float[] FallingTimes(int pieces)
    {
        const float scattered = 0.2f;
        var times = new float[pieces];
        for (int i = 0; i < pieces; i++)
        {
            float toEdge = i / (float)pieces, chance = (i * 0.618034f + 0.3f) % 1;
            times[i] = toEdge < Core ? 1 : (1 - toEdge) / (1 - Core) * (1 - scattered) * 0.9f + scattered * 0.5f * chance;
        }
        return times;
    }

    void ShowBits(float done)
    {
        const float soon = 0.14f;
        int point = 0;
        for (int bit = 0; bit < m_bits.Length; bit++)
        {
            float left = Math.Clamp((m_falls[bit] + soon - done) / soon, 0, 1);
            for (; point < (int)m_bits[bit].Y; point++)
                m_mesh.Positions[point] = m_middles[bit] + (m_laid[point] - m_middles[bit]) * left;
        }
        m_mesh.FitBounds();
        m_mesh.Apply(VertexParts.Positions);
    }
}
