/// <summary>Hears two fingers; what the offset is measured in depends on where they are.</summary>
interface IPinchZoomHandler
{
    void OnPinchZoomStart();
    /// <summary>The angle is in degrees, to the left.</summary>
    void OnPinchZoom(float normalisedZoomOffset, float angle);
    void OnPinchZoomEnd() { }
}
