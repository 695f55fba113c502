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
    /// The ellipse fills these bounds. Its centre is the middle of the picture, so that the icon of a target right behind the player is at
    /// the bottom. On the left, there is room for an icon with its arrow between the column of the small map and the ridden horse.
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
        var bounds = new Box("Bounds", Pin.Fill(new(410, 140)));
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
        icon.BendArrow(isBehind);
        if (hasArrow) icon.RotateArrow(degrees);
        icon.RectTransform.AnchoredPosition = at - Bounds.Rect.Centre;
    }

    /// <summary>
    /// Returns the position of a target within the bounds. A target behind the camera has the position of one that is just as far in front
    /// of it, so it is on the side to which the player has to turn.
    /// </summary>
    Vector2 FindTarget(Camera camera, Vector3 target, out bool isBehind)
    {
        float ahead = camera.ToViewport(target).Z;
        isBehind = ahead < 0;
        if (isBehind) target -= 2 * ahead * camera.Transform.Forward;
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

    [AtStart]
    static void Reset()
    {
        s_pendingAddWayFindables.Clear();
        s_pendingRemoveWayFindables.Clear();
    }
}
