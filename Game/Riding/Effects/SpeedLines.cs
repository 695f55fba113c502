/// <summary>Particles that fly past the camera at high speed.</summary>
static class SpeedLines
{
    /// <summary>The effects follow the camera.</summary>
    public static SceneObject Build(Transform eye, out ParticleEffect mild, out ParticleEffect moderate, out ParticleEffect strong) =>
        new("Speed lines")
    {
        new FollowTarget { Target = eye, FollowRotation = true },
        Ahead(mild = Motes(3, 4, 0.12f)),
        Ahead(moderate = Motes(12, 8, 0.2f)),
        Ahead(strong = Motes(40, 13, 0.3f)),
    };

    static SceneObject Ahead(ParticleEffect effect) => new("Lines", new(0, 0.4f, 14), Angles.Yaw(180)) { effect };

    static ParticleEffect Motes(float rate, float speed, float alpha) => new()
    {
        Loops = true, Rate = rate, Most = 80, Emitting = false, Life = 14 / speed, Speed = new(speed, speed * 1.2f),
        Size = new(0.008f, 0.02f), Shape = new(EmitKind.Box, new(12, 5, 6)),
        ColourA = Colour.White with { A = alpha }, ColourB = Colour.Hex(0xFFF3D0, alpha),
        SizeOverLife = new((0, 0), (0.3f, 1), (1, 1)), CastsShadow = false,
    };
}
