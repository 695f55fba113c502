/// <summary>Converts touches on the free part of the screen to drag and pinch events of HxPlayerInput.</summary>
sealed class TouchCameraController : Component
{
    GestureArea m_area = null!;

    /// <summary>In pixels: the position of the finger, or the centre of two fingers.</summary>
    public Vector2 DragPos { get; private set; }
    /// <summary>Where the gesture began; infinitely far away when there is none.</summary>
    public Vector2 FirstDragPos => m_area.From ?? new(float.NegativeInfinity);

    /// <summary>Ends all current gestures.</summary>
    public void ResetDrag() => m_area?.Reset();

    protected override void OnCreate()
    {
        var input = HxPlayerInput.Instance;
        Owner.Add(m_area = new()
        {
            DragStarted = place =>
            {
                DragPos = place;
                input.InjectTouchDragStart(place);
            },
            Dragged = (place, way) => input.InjectTouchDrag(DragPos = place, way),
            DragEnded = input.InjectTouchDragEnd,
            PinchStarted = middle =>
            {
                DragPos = middle;
                input.InjectPinchZoomStart();
            },
            Pinched = pinch =>
            {
                DragPos = pinch.Centre;
                // Squared, so that twice the distance enlarges the picture four times.
                input.InjectPinchZoom(pinch.Ratio * pinch.Ratio, pinch.Degrees);
            },
            PinchEnded = input.InjectPinchZoomEnd,
        });
    }
}
