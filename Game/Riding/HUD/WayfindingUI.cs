using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>
/// Shows icons above targets. When a target is far from the middle of the picture or behind the player, its icon stays on an ellipse around
/// the middle, with an arrow that points to it. Targets can be added at any time, even outside a ride.
/// </summary>
sealed class WayfindingUI : Component
{
    const int Most = 8;
    const float UsualTime = -1;

    static readonly List<IWayfindable> s_pendingAddWayFindables = [], s_pendingRemoveWayFindables = [];

    readonly List<WayfinderIconUI> m_activeWayfinderIconUIs = [], m_unusedWayfinderIconUIs = [];
    Camera? m_cam;

    /// <summary>
    /// The ellipse fills these bounds. On the left, there is just room for an icon between the column of the small map and the ridden
    /// horse. The middle is right of the horse, so the icons of targets behind the player are beside it, and above the notes.
    /// </summary>
    public required RectTransform Bounds { get; init; }
    public required IReadOnlyList<WayfinderIconUI> WayfinderIcons { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    public float OpacityTweenTime { get; init; } = 2;

    /// <summary>The icons that are in use.</summary>
    public IReadOnlyList<WayfinderIconUI> ActiveIcons => m_activeWayfinderIconUIs;

    public static Box Build(out WayfindingUI wayfinding)
    {
        var icons = new WayfinderIconUI[Most];
        var bounds = new Box("Bounds", Pin.Fill(new(410, 250, 80, 120)) with { KeepsSides = true });
        for (int i = 0; i < Most; i++) bounds.Add(WayfinderIconUI.Build(out icons[i]));
        return new("Guide")
        {
            new CanvasGroup { TakesPointers = false }.As(out var group), bounds,
            (wayfinding = new() { Bounds = bounds.Transform, WayfinderIcons = icons, CanvasGroup = group }),
        };
    }

    public static void RegisterWayfindable(IWayfindable wayfindable) => s_pendingAddWayFindables.Add(wayfindable);

    public static void UnregisterWayfindable(IWayfindable wayfindable)
    {
        if (!s_pendingAddWayFindables.Remove(wayfindable)) s_pendingRemoveWayFindables.Add(wayfindable);
    }

    /// <param name="tweenTime">In seconds; -1 for the default.</param>
    public void TweenOpacity(float tweenTime = UsualTime)
    {
        CanvasGroup.ResetFade(0);
        CanvasGroup.DoFade(1, tweenTime == UsualTime ? OpacityTweenTime : tweenTime);
    }

    protected override void OnCreate()
    {
        m_unusedWayfinderIconUIs.AddRange(WayfinderIcons);
        m_cam = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera);
    }

    /// <summary>Remaining targets are shown again in the next ride.</summary>
    protected override void OnDestroy()
    {
        foreach (var icon in m_activeWayfinderIconUIs)
            if (icon.Wayfindable is { } wayfindable && !s_pendingRemoveWayFindables.Remove(wayfindable))
                s_pendingAddWayFindables.Add(wayfindable);
    }

    protected override void OnLateUpdate()
    {
        foreach (var gone in s_pendingRemoveWayFindables) OnWayfindableRemoved(gone);
        s_pendingRemoveWayFindables.Clear();
        foreach (var added in s_pendingAddWayFindables) OnWayfindableAdded(added);
        s_pendingAddWayFindables.Clear();
        if (!m_cam) return;
        foreach (var icon in m_activeWayfinderIconUIs) UpdateWayfinderUI(icon, m_cam);
    }

    void OnWayfindableRemoved(IWayfindable wayfindable)
    {
        if (Find(wayfindable) is not { } icon) return;
        icon.Disable();
        m_activeWayfinderIconUIs.Remove(icon);
        m_unusedWayfinderIconUIs.Add(icon);
    }

    void OnWayfindableAdded(IWayfindable wayfindable)
    {
        if (Find(wayfindable) != null) return;
        if (m_unusedWayfinderIconUIs.Count == 0)
        {
            Log.Error(LogID.UI, "Wayfinding UI: Tried to initialise more Wayfinders than we have set up in scene");
            return;
        }
        var icon = m_unusedWayfinderIconUIs[^1];
        m_unusedWayfinderIconUIs.RemoveAt(m_unusedWayfinderIconUIs.Count - 1);
        icon.Init(wayfindable);
        m_activeWayfinderIconUIs.Add(icon);
    }

    WayfinderIconUI? Find(IWayfindable wayfindable)
    {
        foreach (var icon in m_activeWayfinderIconUIs)
            if (ReferenceEquals(icon.Wayfindable, wayfindable)) return icon;
        return null;
    }

    void UpdateWayfinderUI(WayfinderIconUI icon, Camera camera)
    {
        if (icon.Wayfindable is not { } wayfindable) return;
        var at = OnEllipse(Bounds.Rect, FindTarget(camera, wayfindable.GetWayfindablePosition(), out bool isBehind), isBehind,
            out bool isOutside, out float degrees);
        icon.SetIconVisible(isOutside || !wayfindable.ShowWayfindableOnlyOffScreen());
        bool hasArrow = isOutside || wayfindable.ShowArrowWhenOnScreen();
        icon.SetArrowVisible(hasArrow);
        if (hasArrow) icon.RotateArrow(degrees);
        icon.RectTransform.AnchoredPosition = (isOutside ? AroundHorse(Bounds.Rect, at) : at) - Bounds.Rect.Centre;
    }

    /// <summary>Returns the position of a target within the bounds; for one behind the camera, only the direction counts.</summary>
    Vector2 FindTarget(Camera camera, Vector3 target, out bool isBehind)
    {
        const float far = 1000;
        // With a smaller value, the icon of a target behind the player would often lie on the ridden horse.
        const float downwards = 3;
        var seen = Vector3.Transform(target, camera.View);
        isBehind = seen.Z <= 0;
        // The further behind the camera, the more the arrow points down, also to a target uphill. Otherwise it would point ahead.
        if (isBehind) return Bounds.Rect.Centre + new Vector2(seen.X, seen.Y + seen.Z * downwards) * far;
        var screen = camera.ToScreen(target);
        Bounds.FromScreen(new(screen.X, screen.Y), out var local);
        return local;
    }

    /// <summary>Moves a point outside of the ellipse within the bounds onto it, towards the centre.</summary>
    /// <param name="degrees">The direction of the arrow: to the target, or down at it while it is inside.</param>
    public static Vector2 OnEllipse(Rect bounds, Vector2 local, bool isBehind, out bool isOutside, out float degrees)
    {
        var (half, way) = (bounds.Size / 2, local - bounds.Centre);
        isOutside = isBehind || (way / half).Length() > 1;
        degrees = -90;
        if (!isOutside) return local;
        if (way.LengthSquared() < 1e-10f) way = -Vector2.UnitY;
        degrees = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        return bounds.Centre + way / (way / half).Length();
    }

    /// <summary>
    /// The ridden horse stands in the lower left quarter of the ellipse. There, icons follow the edges of the bounds instead, and pass
    /// below the hooves.
    /// </summary>
    static Vector2 AroundHorse(Rect bounds, Vector2 at)
    {
        const float belowHooves = 100;
        // In this share of the lower edge, icons move down to the height below the hooves.
        const float slope = 0.33f;
        var half = bounds.Size / 2;
        var way = (at - bounds.Centre) / half;
        if (way.X >= 0 || way.Y >= 0) return at;
        way /= MathF.Max(-way.X, -way.Y);
        return bounds.Centre + way * half + new Vector2(0, way.Y * belowHooves * MathF.Min(-way.X / slope, 1));
    }

    [AtStart]
    static void Reset()
    {
        s_pendingAddWayFindables.Clear();
        s_pendingRemoveWayFindables.Clear();
    }
}
