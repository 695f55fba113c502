namespace Engine;

/// <summary>The sun's view of one slice of what a camera sees.</summary>
sealed class SunMapView
{
    /// <summary>Metres before a map in which things still cast shadows into it.</summary>
    const float Reach = 150;
    /// <summary>Share of its size by which the view may move on before the map is drawn again.</summary>
    const float Slack = 0.15f;

    Quaternion m_turn;
    Vector3 m_wanted, m_centre;
    float m_radius, m_drawnRadius;

    public View View { get; } = new() { IsShadow = true, IsFlat = true };
    /// <summary>From the world to places in the texture.</summary>
    public Matrix4x4 ToMap { get; private set; }
    /// <summary>Metres that it covers.</summary>
    public float Texel { get; private set; }
    public bool IsStale;

    /// <summary>True when the map no longer covers what is in view.</summary>
    public bool Follow(Camera camera, Quaternion sun, float near, float end, int size)
    {
        // A ball around the slice keeps its size when the camera turns, and so the shadows keep their pixels.
        float high = camera.Orthographic ? camera.Size : end * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        float middle = (near + end) / 2, half = (end - near) / 2;
        float radius = MathF.Min(MathF.Sqrt(half * half + high * high * (1 + camera.Aspect * camera.Aspect)), end * 0.8f);
        m_radius = MathF.Ceiling(radius * (1 + Slack) * 2) / 2;
        m_turn = sun;
        m_wanted = Vector3.Transform(camera.Transform.Position + camera.Transform.Forward * middle, Quaternion.Conjugate(sun));
        var moved = m_wanted - m_centre;
        return MathF.Abs(m_radius - m_drawnRadius) > m_drawnRadius * 0.05f
            || MathF.Max(MathF.Abs(moved.X), MathF.Abs(moved.Y)) > m_drawnRadius * Slack / (1 + Slack);
    }

    public void Place(Camera camera, ref FrameBlock block, int size)
    {
        m_drawnRadius = m_radius;
        Texel = m_radius * 2 / size;
        m_centre = new(MathF.Round(m_wanted.X / Texel) * Texel, MathF.Round(m_wanted.Y / Texel) * Texel, m_wanted.Z);
        var centre = Vector3.Transform(m_centre, m_turn);
        var toClip = Projections.View(centre, m_turn) * Projections.Flat(m_radius, 1, -m_radius - Reach, m_radius + Reach / 3);
        View.Camera = camera;
        View.Enlarges = 1 / (m_radius * 2);
        View.Block = block;
        View.Block.Eye = new(camera.Transform.Position, 1);
        View.Block.Aim(size, size);
        View.Look(toClip, centre);
        // From clip space to places in the texture, a little nearer to the sun, so that nothing shades itself.
        ToMap = toClip * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f - 0.03f / (m_radius * 2 + Reach));
    }
}
