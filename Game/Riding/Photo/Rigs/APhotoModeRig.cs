/// <summary>A camera to take photographs with, and how it is moved. Only the one in use is switched on.</summary>
abstract class APhotoModeRig : Component
{
    /// <summary>Turns the view with fingers, mouse and stick.</summary>
    public required TouchInputAxisController DragHandler { get; init; }
    public abstract VirtualCamera VirtualCamera { get; }

    /// <param name="initialHorizontalAngle">Where it looks when it begins anew.</param>
    public abstract void Activate(Transform followTarget, bool resetCamera, float initialHorizontalAngle);
    public virtual void Deactivate() => Owner.Active = false;

    /// <summary>Around the horse, in degrees; not a number for a camera that doesn't circle it.</summary>
    public abstract float GetHorizontalAngle();
    public abstract void OnCameraPan(Vector2 panAmount, float unscaledDeltaTime);
    public abstract void OnPinchZoomStart();
    /// <param name="normalisedZoomOffset">Above 1 while the fingers move apart.</param>
    public abstract void OnPinchZoom(float normalisedZoomOffset);

    /// <summary>From 0, the nearest, to 1.</summary>
    public abstract float GetNormalisedZoom();
    public abstract void SetNormalisedZoom(float normalisedValue);

    protected static float Normalised(float value, FloatRange range) =>
        range.Delta == 0 ? 0 : Math.Clamp((value - range.Min) / range.Delta, 0, 1);
}
