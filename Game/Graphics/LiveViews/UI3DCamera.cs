/// <summary>
/// Shows its picture in all UI3DImages with the same handle; inactive while there are none. When several cameras have the same handle, the
/// newest is used.
/// </summary>
sealed class UI3DCamera : Component
{
    const int DepthBits = 24;

    static readonly Dictionary<string, CameraHandleRegistry> s_cameraHandleRegistries = [];

    CameraHandleRegistry? m_handleRegistry;
    RenderTexture? m_renderTexture;

    public string HandleName { get; private set; } = "";
    public required Camera Camera { get; init; }
    /// <summary>Renders only one picture instead of one per frame.</summary>
    public bool StaticBackground { get; init; }
    /// <summary>Uses the resolution of the main view instead of TextureSize.</summary>
    public bool FullScreenTextureSize { get; init; } = true;
    public (int Width, int Height) TextureSize { get; set; }
    /// <summary>The objects in view, which are only active while they are needed. Several cameras can share it.</summary>
    public ReferenceCountedObjectToggler? ObjectRoot { get; init; }

    /// <summary>Whether this is the camera that is used for its handle.</summary>
    public bool IsActiveCamera => m_handleRegistry?.LastActiveCameraHandle == this;

    public UI3DCamera(string handleName) => HandleName = handleName;

    public void SetHandleName(string newHandleName)
    {
        Deregister3DCamera();
        HandleName = newHandleName;
        if (IsOn) RegisterCamera();
    }

    public static void RegisterUI3DImage(string? targetHandle, UI3DImage image)
    {
        if (string.IsNullOrEmpty(targetHandle)) return;
        var registry = RegistryOf(targetHandle);
        registry.RegisteredImageHandle.Add(image);
        UpdateActiveCameraHandle(registry);
        if (registry.LastActiveCameraHandle?.m_renderTexture is { } texture) image.SetTexture(texture);
    }

    public static void UnregisterUI3DImage(string? targetHandle, UI3DImage image)
    {
        if (string.IsNullOrEmpty(targetHandle) || !s_cameraHandleRegistries.TryGetValue(targetHandle, out var registry)) return;
        registry.RegisteredImageHandle.Remove(image);
        UpdateActiveCameraHandle(registry);
        image.SetTexture(null);
    }

    protected override void OnEnable() => RegisterCamera();
    protected override void OnDisable() => Deregister3DCamera();

    protected override void OnLateUpdate()
    {
        if (IsActiveCamera && m_handleRegistry!.RegisteredImageHandle.Count > 0 && InitRenderTexture() && StaticBackground) Camera.Render();
    }

    void RegisterCamera()
    {
        if (HandleName.Length == 0) return;
        m_handleRegistry = RegistryOf(HandleName);
        if (m_handleRegistry.UI3DCameraHandlers.Contains(this)) return;
        m_handleRegistry.UI3DCameraHandlers.Add(this);
        UpdateActiveCameraHandle(m_handleRegistry);
    }

    void Deregister3DCamera()
    {
        if (m_handleRegistry == null) return;
        m_handleRegistry.UI3DCameraHandlers.Remove(this);
        UpdateActiveCameraHandle(m_handleRegistry);
        m_handleRegistry = null;
    }

    static void UpdateActiveCameraHandle(CameraHandleRegistry registry)
    {
        var target = registry.RegisteredImageHandle.Count > 0 ? registry.UI3DCameraHandlers.LastOrDefault() : null;
        if (target == registry.LastActiveCameraHandle) return;
        registry.LastActiveCameraHandle?.DisableCamera();
        target?.EnableCamera();
        registry.LastActiveCameraHandle = target;
    }

    void EnableCamera()
    {
        ObjectRoot?.IncrementReference();
        Camera.Enabled = !StaticBackground;
    }

    void DisableCamera()
    {
        ObjectRoot?.DecrementReference();
        Camera.Enabled = StaticBackground;
        foreach (var image in m_handleRegistry!.RegisteredImageHandle) image.SetTexture(null);
        Camera.Target = null;
        m_renderTexture?.Return();
        m_renderTexture = null;
    }

    /// <summary>Returns true when the size has changed.</summary>
    bool InitRenderTexture()
    {
        var (width, height) = FullScreenTextureSize ? ScreenSize() : TextureSize;
        // A minimised window has no size, so the old texture stays.
        if (width < 1 || height < 1 || (m_renderTexture?.Width, m_renderTexture?.Height) == (width, height)) return false;
        m_renderTexture?.Return();
        Camera.Target = m_renderTexture = RenderTexture.Rent(width, height, depthBits: DepthBits);
        foreach (var image in m_handleRegistry!.RegisteredImageHandle) image.SetTexture(m_renderTexture);
        return true;
    }

    static (int, int) ScreenSize()
    {
        float scale = Quality.Levels[Quality.Current].RenderScale;
        return ((int)(Display.Size.X * scale), (int)(Display.Size.Y * scale));
    }

    static CameraHandleRegistry RegistryOf(string handle)
    {
        if (!s_cameraHandleRegistries.TryGetValue(handle, out var registry)) s_cameraHandleRegistries[handle] = registry = new();
        return registry;
    }

    [AtStart]
    static void Reset() => s_cameraHandleRegistries.Clear();

    /// <summary>The cameras and images with the same handle.</summary>
    sealed class CameraHandleRegistry
    {
        public UI3DCamera? LastActiveCameraHandle { get; set; }
        /// <summary>The newest camera is the last one.</summary>
        public List<UI3DCamera> UI3DCameraHandlers { get; } = [];
        public HashSet<UI3DImage> RegisteredImageHandle { get; } = [];
    }
}
