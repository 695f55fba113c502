/// <summary>Base class of the cameras of photo mode. Only the chosen one is active.</summary>
abstract class APhotoModeRig : Component
{
    /// <summary>Reads how the player turns the view with touch, mouse or stick.</summary>
    public required TouchInputAxisController DragHandler { get; init; }
    public abstract VirtualCamera VirtualCamera { get; }

    /// <param name="initialHorizontalAngle">The direction in which the camera starts after a reset.</param>
    public abstract void Activate(Transform followTarget, bool resetCamera, float initialHorizontalAngle);
    public virtual void Deactivate() => Owner.Active = false;

    /// <summary>The angle around the horse in degrees; NaN for a camera that doesn't orbit.</summary>
    public abstract float GetHorizontalAngle();
    public abstract void OnCameraPan(Vector2 panAmount, float unscaledDeltaTime);
    public abstract void OnPinchZoomStart();
    /// <param name="normalisedZoomOffset">The pinch factor since the gesture began; above 1 if the fingers move apart.</param>
    public abstract void OnPinchZoom(float normalisedZoomOffset);

    /// <summary>Returns the zoom from 0 (nearest) to 1.</summary>
    public abstract float GetNormalisedZoom();
    public abstract void SetNormalisedZoom(float normalisedValue);

    protected static float Normalised(float value, FloatRange range) =>
        range.Delta == 0 ? 0 : Math.Clamp((value - range.Min) / range.Delta, 0, 1);
}
