namespace Engine;

/// <summary>What stands in the light of the sun, as the sun sees it: a few maps, each over a larger part of what is in view.</summary>
sealed class SunShadows
{
    /// <summary>Metres before a map in which things still cast shadows into it.</summary>
    const float Reach = 150;

    readonly DrawBatches m_batches = new();
    readonly View m_view = new() { IsShadow = true, IsFlat = true };
    readonly uint[] m_targets = new uint[FrameBlock.MostCascades];
    IDevice? m_device;
    uint m_texture;
    int m_size, m_count;

    public void Draw(Camera camera, Light sun, ref FrameBlock block)
    {
        var quality = Quality.Now;
        Prepare(Math.Clamp(quality.ShadowMap, 64, 8192), Math.Clamp(quality.ShadowCascades, 1, FrameBlock.MostCascades));
        float far = MathF.Min(quality.ShadowDistance, camera.Far), near = 0;
        for (int i = 0; i < m_count; i++)
        {
            float share = (i + 1f) / m_count, end = far * (share * 0.25f + share * share * share * 0.75f);
            if (m_count == 1) end = far;
            DrawMap(i, camera, sun, near, end, ref block);
            near = end * 0.9f;
        }
        block.Sun.W = 1;
        block.Cascades.X = m_count;
        block.Cascades.Y = 1f / m_size;
    }

    public void Use() => m_device?.SetShadowMaps(GpuUnits.Shadows, m_texture);

    void DrawMap(int index, Camera camera, Light sun, float near, float end, ref FrameBlock block)
    {
        // A ball around the slice keeps its size when the camera turns, and so the shadows keep their pixels.
        float high = camera.Orthographic ? camera.Size : end * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        float middle = (near + end) / 2, half = (end - near) / 2;
        float radius = MathF.Ceiling(MathF.Sqrt(half * half + high * high * (1 + camera.Aspect * camera.Aspect)) * 2) / 2;
        radius = MathF.Min(radius, end);
        var centre = camera.Transform.Position + camera.Transform.Forward * middle;

        var turn = sun.Transform.Rotation;
        var seen = Vector3.Transform(centre, Quaternion.Conjugate(turn));
        float texel = radius * 2 / m_size;
        if (index == 0) block.Lens.W = texel;
        seen = new(MathF.Round(seen.X / texel) * texel, MathF.Round(seen.Y / texel) * texel, seen.Z);
        centre = Vector3.Transform(seen, turn);
        var toClip = Projections.View(centre, turn) * Projections.Flat(radius, 1, -radius - Reach, radius);

        m_view.Look(toClip, centre);
        m_view.Enlarges = 1 / (radius * 2);
        m_view.Block.Clock = block.Clock;
        m_view.Block.Sun = block.Sun;
        m_view.Block.Eye = new(camera.Transform.Position, 1);
        m_view.Block.Aim(m_size, m_size);
        m_view.Camera = camera;
        Renderers.Collect(m_batches, m_view, camera.Layers);
        m_batches.Sort();
        using var time = GraphicsTime.Measure();
        m_device!.Aim(m_targets[index], new(0, 0, m_size, m_size));
        m_device.Clear(m_targets[index], new(0, 0, m_size, m_size), null, depth: true);
        m_batches.DrawUpTo(2999, ShaderUse.Shadow);
        // From clip space to places in the texture, a little nearer to the sun, so that nothing shades itself.
        var toMap = Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f - 0.03f / (radius * 2 + Reach));
        block.ToShadow[index] = toClip * toMap;
    }

    void Prepare(int size, int count)
    {
        if (m_device == Gpu.Device && m_size == size && m_count == count) return;
        if (m_device == Gpu.Device)
        {
            for (int i = 0; i < m_count; i++) m_device.FreeTarget(m_targets[i]);
            m_device.FreeTexture(m_texture);
        }
        (m_device, m_size, m_count) = (Gpu.Device, size, count);
        m_texture = m_device.NewShadowMaps(size, count, m_targets);
    }
}
