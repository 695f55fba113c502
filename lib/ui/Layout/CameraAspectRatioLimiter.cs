namespace Quorvik.UI;

/// <summary>Limits the camera on the same object to the allowed aspect ratio.</summary>
public sealed class CameraAspectRatioLimiter : Component
{
    Camera? m_camera;

    protected override void OnEnable()
    {
        m_camera = Owner.Get<Camera>();
        Refresh();
        AspectRatioLimiterUtils.AddResolutionChangedListener(Refresh);
    }

    protected override void OnDisable()
    {
        AspectRatioLimiterUtils.RemoveResolutionChangedListener(Refresh);
        Show(AspectRatioLimiterUtils.DEFAULT_VIRTUAL_SCREEN_RECT);
    }

    void Refresh() => Show(AspectRatioLimiterUtils.GetVirtualScreenRect());

    void Show(Rect area)
    {
        if (!m_camera) return;
        Shader.Globals[AspectRatioLimiterUtils.CAMERA_ASPECT_RATIO_LIMITER_RECT_PROP] = AspectRatioLimiterUtils.AsVector(area);
        m_camera.Viewport = area;
    }
}
