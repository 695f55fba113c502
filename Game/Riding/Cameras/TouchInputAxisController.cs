/// <summary>Turns a camera with smoothed drag events.</summary>
[Order(-20)]
sealed class TouchInputAxisController : Component, ITouchDragHandler
{
    /// <summary>Degrees per unit of the values.</summary>
    public const float Degrees = 1 / 120f;
    const float ShareOfHeight = 1 / 12000f;

    Vector2 m_touchPosition, m_smoothedTouchPosition, m_smoothedTouchDragDelta;

    public required CameraAxis Horizontal { get; init; }
    public required CameraAxis Vertical { get; init; }
    /// <summary>The factor for the vertical axis. For orbits, the height is from 0 to 1.</summary>
    public float VerticalScale { get; init; } = ShareOfHeight;
    public float TouchSensitivity { get; init; } = 30;
    public float TouchDampingTime { get; init; } = 0.25f;

    /// <summary>Distances are converted to units of the canvas, so that the camera turns equally fast on all screens.</summary>
    internal static float Scale => MathF.Max(0.1f, MathF.Min(Display.Size.X / 1920, Display.Size.Y / 1080));

    protected override void OnCreate()
    {
        Horizontal.Input = () => TouchInputReader.GetValue(this, AxisHint.X) * Degrees;
        Vertical.Input = () => TouchInputReader.GetValue(this, AxisHint.Y) * VerticalScale;
    }

    protected override void OnEnable() => HxPlayerInput.Instance.RegisterTouchDragHandler(this);

    protected override void OnDisable()
    {
        // The smoothing stops here, so a remaining movement would never end.
        m_smoothedTouchDragDelta = default;
        m_smoothedTouchPosition = m_touchPosition;
        if (HxPlayerInput.Exists) HxPlayerInput.Instance.UnregisterTouchDragHandler(this);
    }

    void ITouchDragHandler.OnTouchDragStart(Vector2 position) => m_touchPosition = m_smoothedTouchPosition = position / Scale;
    /// <summary>Adds up movements instead of using the position, because the camera may change during a drag.</summary>
    void ITouchDragHandler.OnTouchDrag(Vector2 position, Vector2 delta) => m_touchPosition += delta / Scale;

    protected override void OnUpdate()
    {
        var before = m_smoothedTouchPosition;
        m_smoothedTouchPosition += (m_touchPosition - before) * (1 - MathF.Exp(-Clock.RealDelta / TouchDampingTime));
        m_smoothedTouchDragDelta = (m_smoothedTouchPosition - before) * TouchSensitivity;
    }

    /// <summary>The direction of a drag that moves an axis.</summary>
    internal enum AxisHint { Default, X, Y }

    /// <summary>Reads the value of an axis from the drag; right and down are positive.</summary>
    internal static class TouchInputReader
    {
        public static float GetValue(TouchInputAxisController context, AxisHint hint) => hint switch
        {
            AxisHint.X => context.m_smoothedTouchDragDelta.X,
            AxisHint.Y => -context.m_smoothedTouchDragDelta.Y,
            _ => 0,
        };
    }
}
