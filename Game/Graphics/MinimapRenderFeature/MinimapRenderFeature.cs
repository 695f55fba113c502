/// <summary>Draws the small map into its own texture, once a frame however many cameras there are.</summary>
sealed class MinimapRenderFeature : RenderFeature
{
    static MinimapRenderFeature? s_current;

    readonly Plane[] m_frustumPlanes = new Plane[6];
    int m_drawnFrame = -1;

    /// <summary>Made when it is first used.</summary>
    public static MinimapRenderFeature Current
    {
        get
        {
            if (s_current == null) All.Add(s_current = new() { Name = "Minimap", When = PassTime.BeforeSolid });
            return s_current;
        }
    }

    protected override bool For(Camera camera) => camera.OnScreen && m_drawnFrame != Clock.Frame;

    protected override void Draw(Painter painter, Camera? camera)
    {
        if (!MinimapRenderCamera.Exists || !MinimapRendererCollection.Exists) return;
        if (MinimapRenderCamera.Instance is not { IsValid: true } minimap) return;
        m_drawnFrame = Clock.Frame;
        minimap.Camera.Planes(m_frustumPlanes);
        var map = Painter.Into(minimap.TargetTexture!);
        map.View(minimap.Camera.View, minimap.Camera.Projection);
        foreach (var renderer in MinimapRendererCollection.Instance.GetRenderers(minimap.Transform))
        {
            if (!renderer.IsOn || !IsSeen(renderer.Bounds)) continue;
            for (int slot = 0; slot < renderer.Materials.Count; slot++) map.Draw(renderer, slot);
        }
    }

    bool IsSeen(in Bounds bounds)
    {
        foreach (ref readonly var plane in m_frustumPlanes.AsSpan())
            if (Vector3.Dot(plane.Normal, bounds.Centre) + plane.D < -Vector3.Dot(Vector3.Abs(plane.Normal), bounds.Size / 2)) return false;
        return true;
    }

    [AtStart]
    static void Reset() => s_current = null;
}
