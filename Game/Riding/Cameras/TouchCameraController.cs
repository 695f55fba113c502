/// <summary>Converts touches on the free part of the screen to drag and pinch events of HxPlayerInput.</summary>
sealed class TouchCameraController : Component
{
    public GestureArea Area { get; } = new();
    /// <summary>In pixels: the position of the finger, or the centre of two fingers.</summary>
    public Vector2 DragPos { get; private set; }
    /// <summary>Where the gesture began; infinitely far away when there is none.</summary>
    public Vector2 FirstDragPos => Area.From ?? new(float.NegativeInfinity);

    /// <summary>Ends all current gestures.</summary>
    public void ResetDrag() => Area.Reset();

    protected override void OnCreate()
    {
        var input = HxPlayerInput.Instance;
        Area.DragStarted = place =>
        {
            DragPos = place;
            input.InjectTouchDragStart(place);
        };
        Area.Dragged = (place, way) => input.InjectTouchDrag(DragPos = place, way);
        Area.DragEnded = input.InjectTouchDragEnd;
        Area.PinchStarted = middle =>
        {
            DragPos = middle;
            input.InjectPinchZoomStart();
        };
        Area.Pinched = pinch =>
        {
            DragPos = pinch.Centre;
            // Squared, because the listeners take the square root.
            input.InjectPinchZoom(pinch.Ratio * pinch.Ratio, pinch.Degrees);
        };
        Area.PinchEnded = input.InjectPinchZoomEnd;
        Owner.Add(Area);
    }
}
