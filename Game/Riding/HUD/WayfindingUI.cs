using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>
/// Shows icons above targets. When a target is out of view, its icon moves to the edge of the screen with an arrow. Targets can be added at
/// any time, even outside a ride.
/// </summary>
sealed class WayfindingUI : Component
{
    const int Most = 8;
    const float UsualTime = -1;
    /// <summary>From the middle of an icon to the tip of its arrow, in canvas units.</summary>
    const float Reach = 72;
    /// <summary>The distance between two icons beside each other, and how quickly they make room.</summary>
    const float Apart = 92, Quickness = 8;
    /// <summary>From the lower edge of the screen to the icons for targets behind the player, in canvas units.</summary>
    const float Low = 76;
    /// <summary>How far an icon at the edge stays beside the ridden horse, in canvas units, and the height of its back, in metres.</summary>
    const float BesideHorse = 125, BackHeight = 1.4f;

    /// <summary>Half of the size of the buttons that float above people, animals and places, in canvas units.</summary>
    public static readonly Vector2 HalfButton = new(115, 42);

    static readonly List<IWayfindable> s_pendingAddWayFindables = [], s_pendingRemoveWayFindables = [];

    readonly List<WayfinderIconUI> m_activeWayfinderIconUIs = [], m_unusedWayfinderIconUIs = [];
    Camera? m_cam;

    /// <summary>Icons at the edge are placed within these bounds.</summary>
    public required RectTransform Bounds { get; init; }
    /// <summary>The column with the minimap and the tasks. Icons are placed below it.</summary>
    public RectTransform? Column { get; set; }
    public required IReadOnlyList<WayfinderIconUI> WayfinderIcons { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    public float OpacityTweenTime { get; init; } = 2;

    /// <summary>The icons that are in use.</summary>
    public IReadOnlyList<WayfinderIconUI> ActiveIcons => m_activeWayfinderIconUIs;

    public static Box Build(out WayfindingUI wayfinding)
    {
        var icons = new WayfinderIconUI[Most];
        var bounds = new Box("Bounds", Pin.Fill(new(80, Low, 80, 200)));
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
        var horse = FindHorse(m_cam, Bounds, BackHeight);
        float quickness = MathF.Min(1, Quickness * Clock.Delta);
        foreach (var icon in m_activeWayfinderIconUIs)
        {
            icon.Aside = float.Lerp(icon.Aside, FindWayPast(horse, icon), quickness);
            icon.Place = (icon.Place.At + new Vector2(icon.Aside, 0), icon.Place.IsOutside);
        }
        foreach (var icon in m_activeWayfinderIconUIs)
        {
            icon.Shift = Vector2.Lerp(icon.Shift, MakeRoom(icon), quickness);
            icon.RectTransform.AnchoredPosition = icon.Place.At + icon.Shift - Bounds.Rect.Centre;
        }
    }

    /// <summary>The box around the ridden horse in the picture, except for its neck, up to this height in metres.</summary>
    public static Rect? FindHorse(Camera camera, RectTransform bounds, float height)
    {
        const float croup = -0.9f, chest = 0.6f;
        if (PlayerUtils.GetTransform() is not { } horse) return null;
        var (low, high) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        for (int corner = 0; corner < 4; corner++)
        {
            var place = horse.Position + horse.Forward * (corner < 2 ? croup : chest) + new Vector3(0, corner % 2 * height, 0);
            if (Vector3.Transform(place, camera.View).Z <= 0) return null;
            var screen = camera.ToScreen(place);
            bounds.FromScreen(new(screen.X, screen.Y), out var local);
            (low, high) = (Vector2.Min(low, local), Vector2.Max(high, local));
        }
        return Rect.Between(low, high);
    }

    /// <summary>Returns how far an icon for a target behind the player moves sideways, so that it doesn't cover the horse.</summary>
    static float FindWayPast(Rect? horse, WayfinderIconUI icon)
    {
        // An icon keeps its side until the target is clearly on the other one.
        const float loyalty = 0.35f;
        if (!icon.Place.IsOutside || horse?.Grown(BesideHorse) is not { } body || !body.Contains(icon.Place.At)) return 0;
        bool isRight = icon.Place.At.X - body.Centre.X + loyalty * icon.Aside > 0;
        return (isRight ? body.Max.X : body.X) - icon.Place.At.X;
    }

    /// <summary>
    /// Returns how far an icon moves aside for others that point in the same direction: along the left or right edge, otherwise sideways.
    /// </summary>
    Vector2 MakeRoom(WayfinderIconUI icon)
    {
        // An icon keeps its side until the targets have clearly changed places.
        const float loyalty = 0.35f;
        var shift = Vector2.Zero;
        foreach (var other in m_activeWayfinderIconUIs)
        {
            if (other == icon || !icon.IsVisible || !other.IsVisible) continue;
            var way = icon.Place.At - other.Place.At;
            if (MathF.Abs(way.X) >= Apart || MathF.Abs(way.Y) >= Apart) continue;
            var middle = Vector2.Abs((icon.Place.At + other.Place.At) / 2 - Bounds.Rect.Centre) / Bounds.Rect.Size;
            bool areBelowColumn = icon.IsBelowColumn == true && other.IsBelowColumn == true;
            int axis = areBelowColumn || icon.Place.IsOutside && other.Place.IsOutside && middle.X > middle.Y ? 1 : 0;
            float order = way[axis] + loyalty * (icon.Shift - other.Shift)[axis];
            bool isFirst = order != 0 ? order > 0 : m_activeWayfinderIconUIs.IndexOf(icon) < m_activeWayfinderIconUIs.IndexOf(other);
            if (areBelowColumn)
            {
                // The upper icon can't move up, so the lower one makes all the room.
                if (!isFirst) shift.Y -= Apart + way.Y;
                continue;
            }
            shift[axis] += ((isFirst ? Apart : -Apart) - way[axis]) / 2;
        }
        return shift;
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
        var at = Place(Bounds, camera, wayfindable.GetWayfindablePosition(), out bool isOutside, out float degrees);
        bool isBelowColumn = FindColumn(Bounds) is { } column && GoBelow(column, isOutside, ref at), wouldCover = false;
        if (isBelowColumn && !isOutside)
        {
            wouldCover = wayfindable is WayfindableComponent target
                && Place(Bounds, camera, target.Middle, out _, out _).Y < at.Y + Reach;
            // The target is behind the column: the arrow points up at it.
            (isOutside, degrees) = (true, 90);
        }
        KeepOffControls(Bounds, new(Reach), ref at);
        // Below the column, the sign would cover a horse that is visible there.
        icon.SetIconVisible(!wouldCover && (isOutside || !wayfindable.ShowWayfindableOnlyOffScreen()));
        bool hasArrow = !wouldCover && (isOutside || wayfindable.ShowArrowWhenOnScreen());
        icon.SetArrowVisible(hasArrow);
        // A sign with an arrow stands above its target, so that it doesn't hide it.
        if (hasArrow) icon.RotateArrow(degrees, isAbove: !isOutside);
        // The icon glides to its place below the column and back.
        if (icon.IsBelowColumn == !isBelowColumn) icon.Shift += icon.Place.At - at;
        (icon.IsBelowColumn, icon.Place) = (isBelowColumn, (at, isOutside));
    }

    /// <summary>
    /// Moves an icon that would cover the column straight down. There it still shows the direction in which the player has to ride; beside
    /// the column it would not.
    /// </summary>
    static bool GoBelow(Rect column, bool isOutside, ref Vector2 at)
    {
        if (!column.Grown(Reach).Contains(at)) return false;
        // The lowest targets are visible below the column.
        at.Y = (isOutside ? column.Y : MathF.Min(column.Y, at.Y)) - Reach;
        return true;
    }

    /// <summary>The visible part of the column: the tasks fade out while the player meets a wild horse.</summary>
    Rect? FindColumn(RectTransform bounds)
    {
        if (Column == null) return null;
        var column = Column.In(bounds);
        return GameHUD.Current is { } hud && GameplaySystemsManager.GetSystem<CorrallingManager>() is { IsMeetingWildHorse: true }
            ? Rect.Between(new(column.X, hud.Places.Minimap.Transform.In(bounds).Y), column.Max) : column;
    }

    /// <summary>Moves a floating button off the column, the controls and the messages of the HUD.</summary>
    /// <param name="half">Half of the size of the button.</param>
    public static void KeepOff(RectTransform bounds, Vector2 half, ref Vector2 at)
    {
        if (GameHUD.Current?.WayfindingUI.FindColumn(bounds) is { } column) StepAside(column, half, ref at);
        KeepOffControls(bounds, half, ref at);
    }

    static void KeepOffControls(RectTransform bounds, Vector2 half, ref Vector2 at)
    {
        if (GameHUD.Current is not { } hud) return;
        StepAside(hud.ControlsHUD.Dial.In(bounds), half, ref at);
        if (Input.LastDevice == DeviceKind.Touch) StepAside(hud.ControlsHUD.TouchButtons.In(bounds), half, ref at);
        var free = at;
        StayAbove(hud.Hints.Keys);
        if (hud.Hints.Said is { } said) StayAbove(said);
        StayAbove(hud.Notes.Group);
        StayBelow(hud.MenuButtons);
        StayBelow(hud.PowerUpsUI.SpeedBoostIcon);
        at = free;

        void StayAbove(CanvasGroup note)
        {
            if (note.Alpha > 0 && IsUnder(note.Transform, out var place)) free.Y = place.Max.Y + half.Y;
        }

        void StayBelow(SceneObject button)
        {
            if (button.IsActive && IsUnder(button.Transform, out var place)) free.Y = place.Y - half.Y;
        }

        bool IsUnder(Transform control, out Rect place) => (place = ((RectTransform)control).In(bounds)).Grown(half).Contains(free);
    }

    static void StepAside(Rect control, Vector2 half, ref Vector2 at)
    {
        if (control.Grown(half).Contains(at)) at.X = control.Centre.X < 0 ? control.Max.X + half.X : control.X - half.X;
    }

    /// <summary>The position of an icon relative to the bounds, and the rotation of its arrow.</summary>
    static Vector2 Place(RectTransform bounds, Camera camera, Vector3 target, out bool isOutside, out float degrees)
    {
        const float far = 1000;
        var seen = Vector3.Transform(target, camera.View);
        bool isBehind = seen.Z <= 0;
        Vector2 local;
        // The further behind the camera, the more the arrow points down, also to a target uphill. It moves smoothly while the player turns.
        if (isBehind) local = bounds.Rect.Centre + new Vector2(seen.X, seen.Y + seen.Z) * far;
        else
        {
            var screen = camera.ToScreen(target);
            bounds.FromScreen(new(screen.X, screen.Y), out local);
        }
        return OnEdge(bounds.Rect, local, isBehind, out isOutside, out degrees);
    }

    /// <summary>
    /// Moves a point outside onto the edge. That is an ellipse above the middle and a rectangle below it, so that icons for targets behind
    /// the player are in a row with the keys, and don't seem to stand on the ground.
    /// </summary>
    public static Vector2 OnEdge(Rect bounds, Vector2 local, bool isBehind, out bool isOutside, out float degrees)
    {
        var (half, way) = (bounds.Size / 2, local - bounds.Centre);
        var share = Vector2.Abs(way / half);
        float beyond = way.Y < 0 ? MathF.Max(share.X, share.Y) : share.Length();
        isOutside = isBehind || beyond > 1;
        degrees = -90;
        if (!isOutside) return local;
        if (way.LengthSquared() < 1e-10f) (way, beyond) = (-Vector2.UnitY, 1 / half.Y);
        degrees = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        return bounds.Centre + way / beyond;
    }

    [AtStart]
    static void Reset()
    {
        s_pendingAddWayFindables.Clear();
        s_pendingRemoveWayFindables.Clear();
    }
}
