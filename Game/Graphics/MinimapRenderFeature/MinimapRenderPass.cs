/// <summary>Draws the painted map into the texture of the minimap's camera.</summary>
sealed class MinimapRenderPass
{
    readonly Plane[] m_frustumPlanes = new Plane[6];

    public void ExecutePass(Camera camera)
    {
        if (camera.Target == null || !MinimapRendererCollection.Exists) return;
        camera.Planes(m_frustumPlanes);
        var map = Painter.Into(camera.Target);
        map.View(camera.View, camera.Projection);
        var renderers = MinimapRendererCollection.Instance.GetRenderers(camera.Transform);
        for (int i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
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
}
