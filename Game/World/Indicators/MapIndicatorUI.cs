/// <summary>Base class of the indicators on a map. Each follows its object, or points at it from the edge of the map.</summary>
abstract class MapIndicatorUI : Component
{
    bool m_selected, m_visible = true;

    public enum IndicatorType { NotSet, Map, MiniMap }

    public HxButton? Button { get; init; }
    /// <summary>The arrows point up when they aren't rotated, and rotate around the centre of the indicator.</summary>
    public IReadOnlyList<SceneObject> Arrows { get; init; } = [];
    /// <summary>The objects for the large map, for the selected indicator on it, and for the minimap.</summary>
    public SceneObject? MapVersion { get; init; }
    public SceneObject? MapSelectedVersion { get; init; }
    public SceneObject? MinimapVersion { get; init; }
    public required IndicatorUncertaintyArea UncertaintyArea { get; init; }

    public IndicatorType MapType { get; protected set; }
    /// <summary>Position of the object itself, relative to the indicator's parent.</summary>
    public Vector2 ScreenPos { get; protected set; }
    public bool Selected => m_selected;

    protected AIndicatorManager Manager { get; private set; } = null!;
    protected MapIndicator Indicator { get; private set; } = null!;
    protected RectTransform Place => (RectTransform)Transform;
    protected RectTransform ParentPlace => (RectTransform)Transform.Parent!;

    public virtual void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        SetIndicator(manager, indicator, type);
        ScreenPos = manager.GetRectPosition(indicator.Position, ParentPlace);
        RefreshUIState();
    }

    /// <summary>Shows or hides the indicator together with its circle.</summary>
    public virtual void SetActive(bool active) => Owner.Active = UncertaintyArea.Frame.Active = active;

    /// <summary>Called in each frame.</summary>
    public virtual void UpdateIndicator()
    {
        ScreenPos = Project();
        Place.AnchoredPosition = ScreenPos + Offset;
        if (UncertaintyArea.IsActive) UncertaintyArea.UpdateArea(default);
    }

    public virtual void RefreshUIState()
    {
        MinimapVersion.SetActiveSafe(m_visible && MapType == IndicatorType.MiniMap);
        MapVersion.SetActiveSafe(m_visible && MapType == IndicatorType.Map && !m_selected);
        MapSelectedVersion.SetActiveSafe(m_visible && MapType == IndicatorType.Map && m_selected);
    }

    /// <summary>Called by the button of the indicator.</summary>
    public void OnIndicatorTapped() => (Manager as MapIndicatorManager)?.OnIndicatorTapped(this);

    public void ToggleVisibility(bool show)
    {
        m_visible = show;
        Button?.Interactable = show;
        RefreshUIState();
    }

    public void ToggleUncertaintyArea(bool show) => UncertaintyArea.SetActive(show);

    public void ToggleSelected(bool selected)
    {
        m_selected = selected;
        RefreshUIState();
    }

    /// <summary>How far it is moved away from its object, so that indicators don't cover each other.</summary>
    public Vector2 Offset { get; set; }

    public void SetParent(RectTransform parent)
    {
        if (Transform.Parent != parent) Transform.SetParent(parent, keepWorld: true);
    }

    protected override void OnDestroy() => UncertaintyArea.Frame.Destroy();

    protected void SetIndicator(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        (Manager, Indicator, MapType) = (manager, indicator, type);
        Arrows.SetObjectsActiveSafe(false);
    }

    protected Vector2 Project() => Manager.GetRectPosition(Indicator.Position, ParentPlace);

    /// <summary>Counter-clockwise, in degrees.</summary>
    protected void RotateArrows(float degrees)
    {
        for (int i = 0; i < Arrows.Count; i++) Arrows[i].Transform.LocalRotation = Roll(degrees);
    }

    protected void PointOutwards(Vector2 towards)
    {
        RotateArrows(EdgeAngle(towards));
        Arrows.SetObjectsActiveSafe(true);
    }

    /// <summary>Returns a rotation on the screen, counter-clockwise.</summary>
    public static Quaternion Roll(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

    /// <summary>Returns the angle by which an arrow that points up must be rotated to point in this direction.</summary>
    public static float EdgeAngle(Vector2 way) =>
        way.Length() < 1e-15f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(way.Y / way.Length(), -1, 1))) * (way.X > 0 ? -1 : 1);

    /// <summary>Returns the direction with length 1; zero if there is none.</summary>
    public static Vector2 Direction(Vector2 way) => way.Length() <= 1e-5f ? Vector2.Zero : Vector2.Normalize(way);

    /// <summary>Returns the point at the edge of a round map in this direction.</summary>
    protected static Vector2 ClampToCircle(Vector2 way, RectTransform map) => Direction(way) * map.Rect.Max.X;
}
