/// <summary>Receives pinch gestures. The unit of the offset depends on the source.</summary>
interface IPinchZoomHandler
{
    void OnPinchZoomStart();
    /// <summary>The angle is in degrees, counted anticlockwise.</summary>
    void OnPinchZoom(float normalisedZoomOffset, float angle);
    void OnPinchZoomEnd() { }
}
