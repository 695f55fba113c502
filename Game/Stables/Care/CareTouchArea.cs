using Quorvik.UI;

/// <summary>Covers the horse and receives the pointer input. Keys and sticks move a virtual hand, which sends the same events.</summary>
sealed class CareTouchArea : Graphic, IPointerDown, IPointerUp, IDragPrepare, IDrag, IMove
{
    /// <summary>The pointer ID of the virtual hand; not used by any finger or the mouse.</summary>
    const int HandID = 900;
    /// <summary>Speed of the virtual hand: shares of the screen's height per second.</summary>
    const float HandSpeed = 0.55f;

    readonly PointerEvent m_hand = new() { Id = HandID };
    Vector2 m_place = new(0.5f, 0.5f);
    bool m_isPressed;

    public event Action<PointerEvent>? PointerDown, Drag, PointerUp;

    /// <summary>True while a minigame needs the virtual hand.</summary>
    public bool IsWanted { get; set; }
    /// <summary>Position of the virtual hand in pixels; null if it isn't needed or another device is in use.</summary>
    public Vector2? Hand => IsOn && IsWanted && Input.LastDevice is (DeviceKind.Keyboard or DeviceKind.Pad) ? Pixel(m_place) : null;

    /// <summary>Size of the game's picture, which has black bars beside it in very wide or narrow windows.</summary>
    static Vector2 Picture => AspectRatioLimiterUtils.GetVirtualResolution();

    public void OnPointerDown(PointerEvent e)
    {
        // Keeps the selection on the horse, so that the arrow keys still move the hand after a click.
        Focus.Select(Owner);
        if (e.Button == PointerButton.Primary) PointerDown?.Invoke(e);
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e.Button == PointerButton.Primary) PointerUp?.Invoke(e);
    }

    /// <summary>Even the smallest movement counts as a drag.</summary>
    public void OnDragPrepare(PointerEvent e) => e.Threshold = 0;
    public void OnDrag(PointerEvent e) => Drag?.Invoke(e);

    /// <summary>The arrow keys move the hand instead of the focus.</summary>
    public bool OnMove(Side to) => true;

    protected override void Fill(UiMesh mesh) { }

    protected override void OnEnable()
    {
        base.OnEnable();
        m_place = new(0.5f, 0.5f);
        HxPlayerInput.Instance.EnableActionMap(HxInputActionMap.Care, true);
        Focus.Select(Owner);
    }

    protected override void OnDisable()
    {
        Lift();
        if (HxPlayerInput.Exists) HxPlayerInput.Instance.EnableActionMap(HxInputActionMap.Care, false);
        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        var input = HxPlayerInput.Instance;
        var way = input.GetVector2Value(HxInputAction.CareHand) * (HandSpeed * Clock.RealDelta);
        var before = m_place;
        m_place = Vector2.Clamp(m_place + way / new Vector2(Picture.X / Picture.Y, 1), new(0.02f), new(0.98f));
        m_hand.Position = Pixel(m_place);
        m_hand.Delta = (m_place - before) * Picture;
        if (input.IsHeld(HxInputAction.CarePress) != m_isPressed)
        {
            if (m_isPressed) Lift();
            else
            {
                m_isPressed = true;
                m_hand.PressedAt = m_hand.Position;
                PointerDown?.Invoke(m_hand);
            }
        }
        else if (m_isPressed && m_hand.Delta != default) Drag?.Invoke(m_hand);
    }

    static Vector2 Pixel(Vector2 share) => (Display.Size - Picture) / 2 + share * Picture;

    void Lift()
    {
        if (!m_isPressed) return;
        m_isPressed = false;
        PointerUp?.Invoke(m_hand);
    }
}
