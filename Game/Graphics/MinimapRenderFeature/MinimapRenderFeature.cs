/// <summary>Renders the minimap once per frame, regardless of the number of cameras, while it is in use.</summary>
sealed class MinimapRenderFeature : RenderFeature
{
    static MinimapRenderFeature? s_current;

    readonly MinimapRenderPass m_renderPass = new();
    int m_drawnFrame = -1;

    /// <summary>Created when it is first used.</summary>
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
        if (!MinimapRenderCamera.Exists || !MinimapRenderCamera.Instance.IsValid) return;
        m_drawnFrame = Clock.Frame;
        m_renderPass.ExecutePass(MinimapRenderCamera.Instance.Camera);
    }

    [AtStart]
    static void Reset() => s_current = null;
}
