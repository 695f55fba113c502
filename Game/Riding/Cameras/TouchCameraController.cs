/// <summary>Turns fingers on the free part of the screen into drags and pinches for all who hear HxPlayerInput.</summary>
sealed class TouchCameraController : Component
{
    GestureArea m_area = null!;

    /// <summary>In pixels: where the finger is, or the middle of two.</summary>
    public Vector2 DragPos { get; private set; }
    /// <summary>Where the first finger was when the gesture began; endlessly far away without one.</summary>
    public Vector2 FirstDragPos => m_area.From ?? new(float.NegativeInfinity);

    /// <summary>Forgets all fingers, and ends what they were doing.</summary>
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
                // Its hearers divide by the square.
                input.InjectPinchZoom(pinch.Ratio * pinch.Ratio, pinch.Degrees);
            },
            PinchEnded = input.InjectPinchZoomEnd,
        });
    }
}
