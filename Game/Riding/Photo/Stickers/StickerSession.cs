using Quorvik.Core.Logging;

/// <summary>The stickers on a picture: places them, and moves, turns and scales the one that is selected.</summary>
sealed class StickerSession : Component, IPinchZoomHandler, ITouchDragHandler
{
    /// <summary>Radians from one place to the next, and how far apart they are, as a share of a sticker.</summary>
    const float GoldenAngle = 2.4f, Beside = 0.75f;

    readonly Dictionary<string, List<PhotoSticker>> m_currentStickers = [];
    Vector2 m_touchOffset;
    float m_scaleBase = 1, m_startingAngle;

    /// <summary>One kind of them, and how many of it are placed by now.</summary>
    public event Action<StickerDef, int>? OnStickerCountChange;

    public float StartingScale { get; init; } = 2;
    public FloatRange ScaleLimits { get; init; } = new(0.5f, 2);
    public required StickerSelectedUI StickerSelectedUI { get; init; }
    public required Func<Box> PhotoStickerTemplate { get; init; }
    /// <summary>Knows where the fingers are.</summary>
    public required TouchCameraController CameraController { get; init; }
    public string OnDeleteStickerSFX { get; init; } = UiSounds.StickerDeleted;

    public IReadOnlyDictionary<string, List<PhotoSticker>> Stickers => m_currentStickers;
    public PhotoSticker? CurrentSelectedSticker { get; private set; }

    RectTransform Room => (RectTransform)Transform;

    /// <summary>For a new picture.</summary>
    public void StartNewSession()
    {
        StickerSelectedUI.SetStickerSession(this);
        CurrentSelectedSticker = null;
        StopListening();
        HxPlayerInput.Instance.RegisterPinchZoomHandler(this);
        HxPlayerInput.Instance.RegisterTouchDragHandler(this);
        foreach (var (_, placed) in m_currentStickers)
            foreach (var sticker in placed) sticker.Owner.Destroy();
        m_currentStickers.Clear();
    }

    public void PasteSticker(StickerDef stickerDef)
    {
        var box = PhotoStickerTemplate();
        Owner.Add(box);
        var sticker = box.Get<PhotoSticker>()!;
        sticker.Init(stickerDef);
        SelectSticker(sticker);
        if (!m_currentStickers.TryGetValue(stickerDef.StickerID, out var placed)) m_currentStickers[stickerDef.StickerID] = placed = [];
        placed.Add(sticker);
        sticker.SetScale(StartingScale, starting: true);
        Move(sticker, FreePlace(sticker));
        OnStickerCountChange?.Invoke(stickerDef, placed.Count);
    }

    public void RemoveSticker(PhotoSticker sticker)
    {
        if (m_currentStickers.TryGetValue(sticker.Def.StickerID, out var placed)) placed.Remove(sticker);
        else
            Log.Error(LogID.PHOTO_MODE,
                "Trying to remove a sticker that was never added to the list, this shouldn't happen, Sticker ID: {0}",
                sticker.Def.StickerID);
        OnStickerCountChange?.Invoke(sticker.Def, placed?.Count ?? 0);
        if (CurrentSelectedSticker == sticker) SelectSticker(null);
        UiSounds.Play(OnDeleteStickerSFX);
        sticker.Owner.Destroy();
    }

    /// <summary>It comes to the front; null selects none.</summary>
    public void SelectSticker(PhotoSticker? sticker)
    {
        CurrentSelectedSticker = sticker;
        sticker?.Transform.Index = sticker.Transform.Parent!.Count - 1;
        StickerSelectedUI.AttachToSticker(sticker);
    }

    /// <summary>Nothing of it but stickers is to be seen.</summary>
    public void Hide()
    {
        if (CurrentSelectedSticker != null) SelectSticker(null);
    }

    public int GetStickerUsedCount(StickerDef stickerDef) => m_currentStickers.GetValueOrDefault(stickerDef.StickerID)?.Count ?? 0;

    /// <summary>The one in front at this place of the screen.</summary>
    public void UpdateSelectedSticker(Vector2 screenPos)
    {
        PhotoSticker? front = null;
        foreach (var (_, placed) in m_currentStickers)
            foreach (var sticker in placed)
                if (sticker.RectTrans.Contains(screenPos) && !(sticker.Transform.Index < front?.Transform.Index)) front = sticker;
        SelectSticker(front);
    }

    public void OnTouchDragStart(Vector2 position)
    {
        UpdateSelectedSticker(position);
        if (CurrentSelectedSticker is { } sticker && Room.FromScreen(position, out var at))
            m_touchOffset = at - sticker.RectTrans.AnchoredPosition;
    }

    public void OnTouchDrag(Vector2 position, Vector2 delta)
    {
        if (CurrentSelectedSticker is { } sticker && Room.FromScreen(position, out var at)) Move(sticker, at - m_touchOffset);
    }

    public void OnPinchZoomStart()
    {
        OnTouchDragStart(CameraController.DragPos);
        BeginToShape();
    }

    public void OnPinchZoom(float normalisedZoomOffset, float angle)
    {
        if (CurrentSelectedSticker == null) return;
        Shape(normalisedZoomOffset, angle);
        OnTouchDrag(CameraController.DragPos, default);
    }

    /// <summary>Remembers size and angle of the selected one.</summary>
    internal void BeginToShape()
    {
        if (CurrentSelectedSticker is not { } sticker) return;
        m_startingAngle = float.RadiansToDegrees(2 * MathF.Atan2(sticker.RectTrans.LocalRotation.Z, sticker.RectTrans.LocalRotation.W));
        m_scaleBase = sticker.Scale;
    }

    /// <summary>From what it was when that began; the angle is in degrees, to the left.</summary>
    internal void Shape(float scale, float angle)
    {
        if (CurrentSelectedSticker is not { } sticker) return;
        sticker.SetScale(ScaleLimits.Clamp(m_scaleBase * scale), starting: false);
        sticker.SetRotation(Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(m_startingAngle + angle)));
        Move(sticker, sticker.RectTrans.AnchoredPosition);
    }

    /// <summary>As far as the edges of the picture.</summary>
    internal void Move(PhotoSticker sticker, Vector2 to)
    {
        var (room, size, pivot) = (Room.Rect, sticker.RectTrans.SizeDelta, sticker.RectTrans.Pivot);
        Vector2 low = room.Min + size * pivot, high = room.Max - size * (Vector2.One - pivot);
        sticker.RectTrans.AnchoredPosition = Vector2.Clamp(to, Vector2.Min(low, high), Vector2.Max(low, high));
    }

    protected override void OnDestroy() => StopListening();

    /// <summary>The middle, or the nearest place around it where it hides no other one.</summary>
    Vector2 FreePlace(PhotoSticker sticker)
    {
        float size = sticker.RectTrans.SizeDelta.X;
        for (int i = 0; ; i++)
        {
            // Like the seeds of a sunflower.
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var place = new Vector2(cos, sin) * (Beside * size * MathF.Sqrt(i));
            if (!IsTaken(place, size / 2, sticker)) return place;
        }
    }

    bool IsTaken(Vector2 place, float within, PhotoSticker by)
    {
        foreach (var (_, placed) in m_currentStickers)
            foreach (var other in placed)
                if (other != by && Vector2.Distance(other.RectTrans.AnchoredPosition, place) < within) return true;
        return false;
    }

    /// <summary>The end of a picture. One that was never shown has nobody else to tell it.</summary>
    internal void StopListening()
    {
        if (!HxPlayerInput.Exists) return;
        HxPlayerInput.Instance.UnregisterPinchZoomHandler(this);
        HxPlayerInput.Instance.UnregisterTouchDragHandler(this);
    }
}
