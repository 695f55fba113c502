namespace Engine;

/// <summary>Copies the depth and colour drawn so far, which water and decals read. Copies only if a following draw needs them.</summary>
sealed class SceneCopy
{
    IDevice? m_device;
    uint m_target, m_depth;
    int m_width, m_height;
    RenderTexture? m_colour;

    /// <summary>Returns true if it has copied something; then the target has to be set again.</summary>
    public bool Copy(DrawBatches batches, RenderTexture from)
    {
        var (depth, colour) = batches.SceneReads;
        if (!depth && !colour) return false;
        using var time = GraphicsTime.Measure();
        if (depth) TakeDepth(from);
        if (colour) TakeColour(from);
        return true;
    }

    public void Use()
    {
        if (m_depth != 0 && m_device == Gpu.Device)
            m_device.SetTexture(GpuUnits.SceneDepth, m_depth, new(m_width, m_height, Format.R32F), Filter.Sharp, Wrap.Clamp, raw: false);
        m_colour?.Use(GpuUnits.SceneColour, raw: false);
    }

    void TakeDepth(RenderTexture from)
    {
        if (!from.HasDepth) return;
        if (m_device != Gpu.Device || m_width != from.Width || m_height != from.Height)
        {
            if (m_device == Gpu.Device)
            {
                m_device.FreeTarget(m_target);
                m_device.FreeTexture(m_depth);
            }
            (m_device, m_width, m_height) = (Gpu.Device, from.Width, from.Height);
            m_target = m_device.NewDepthCopy(m_width, m_height, out m_depth);
        }
        m_device.Copy(from.Target, from.Whole, m_target, from.Whole, smooth: false, depth: true);
    }

    void TakeColour(RenderTexture from)
    {
        if (m_colour == null || m_colour.Width != from.Width || m_colour.Height != from.Height
            || m_colour.Shape.Format != from.Shape.Format)
        {
            m_colour?.Dispose();
            m_colour = new(from.Width, from.Height, from.Shape.Format);
        }
        Gpu.Device.Copy(from.Finished, from.Whole, m_colour.Target, from.Whole, smooth: false, depth: false);
    }
}
