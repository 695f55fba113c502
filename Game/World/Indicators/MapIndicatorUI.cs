using Quorvik.UI;

/// <summary>A sign on a map. It follows what it stands for, or points at it from the edge.</summary>
abstract class MapIndicatorUI : Component
{
    bool m_selected, m_visible = true;
    Vector2 m_offset;

    public enum IndicatorType { NotSet, Map, MiniMap }

    public HxButton? Button { get; init; }
    /// <summary>They point upwards, and turn around the middle of the sign.</summary>
    public IReadOnlyList<SceneObject> Arrows { get; init; } = [];
    /// <summary>How it looks on the large map, there when it is chosen, and on the small one.</summary>
    public SceneObject? MapVersion { get; init; }
    public SceneObject? MapSelectedVersion { get; init; }
    public SceneObject? MinimapVersion { get; init; }
    public required IndicatorUncertaintyArea UncertaintyArea { get; init; }

    public IndicatorType MapType { get; protected set; }
    /// <summary>Where the thing itself is, in the sign's parent.</summary>
    public Vector2 ScreenPos { get; protected set; }
    public bool Selected => m_selected;

    protected AIndicatorManager Manager { get; private set; } = null!;
    protected MapIndicator Indicator { get; private set; } = null!;
    protected RectTransform Place => (RectTransform)Transform;
    protected RectTransform ParentPlace => (RectTransform)Transform.Parent!;

    public virtual void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        Belong(manager, indicator, type);
        ScreenPos = manager.GetRectPosition(indicator.Position, ParentPlace);
        RefreshUIState();
    }

    /// <summary>With its circle.</summary>
    public virtual void SetActive(bool active) => Owner.Active = UncertaintyArea.Frame.Active = active;

    /// <summary>Every frame.</summary>
    public virtual void UpdateIndicator()
    {
        ScreenPos = Project();
        Place.AnchoredPosition = ScreenPos + m_offset;
        if (UncertaintyArea.IsActive) UncertaintyArea.UpdateArea(default);
    }

    public virtual void RefreshUIState()
    {
        MinimapVersion.SetActiveSafe(m_visible && MapType == IndicatorType.MiniMap);
        MapVersion.SetActiveSafe(m_visible && MapType == IndicatorType.Map && !m_selected);
        MapSelectedVersion.SetActiveSafe(m_visible && MapType == IndicatorType.Map && m_selected);
    }

    /// <summary>For its button.</summary>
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

    /// <summary>Away from the signs that it would cover.</summary>
    public void SetOffset(Vector2 offset) => m_offset = offset;

    public void SetParent(RectTransform parent)
    {
        if (Transform.Parent != parent) Transform.SetParent(parent, keepWorld: true);
    }

    protected override void OnDestroy() => UncertaintyArea.Frame.Destroy();

    protected void Belong(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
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

    /// <summary>A turn on the screen, counter-clockwise.</summary>
    public static Quaternion Roll(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

    /// <summary>How far an arrow that points upwards has to turn to point along the way.</summary>
    public static float EdgeAngle(Vector2 way) =>
        way.Length() < 1e-15f ? 0 : float.RadiansToDegrees(MathF.Acos(Math.Clamp(way.Y / way.Length(), -1, 1))) * (way.X > 0 ? -1 : 1);

    /// <summary>Of length 1; none where there is no way.</summary>
    public static Vector2 Direction(Vector2 way) => way.Length() <= 1e-5f ? Vector2.Zero : Vector2.Normalize(way);

    /// <summary>The point of a round map's rim in that direction.</summary>
    protected static Vector2 ClampToCircle(Vector2 way, RectTransform map) => Direction(way) * map.Rect.Max.X;
}
