/// <summary>Manages the indicators of the minimap: places of the story, horses, challengers and plants.</summary>
sealed class MiniMapIndicatorManager : AIndicatorManager
{
    /// <summary>Distance in metres from which the player counts as being in a circle.</summary>
    const float UncertaintyReach = 2;

    /// <summary>The circles in which the player is.</summary>
    readonly HashSet<IndicatorUncertaintyArea> m_around = [];
    MinimapUI? m_minimapUI;

    public required MinimapRenderCamera MinimapCamera { get; init; }

    /// <summary>Must be called at the beginning of a ride.</summary>
    public void Init(MinimapUI minimap)
    {
        m_minimapUI = minimap;
        ScoutingManager.Instance.SetupExistingHorses();
        var proximity = ProximityManager.Instance;
        proximity.SetObserverTarget(ProximityManager.Minimap, minimap.CameraMover, null);
        proximity.RegisterProximityListener<IMapProximityObject>(ProximityManager.Minimap, ProximityChangedDelegate,
            MinimapCamera.Camera.Size);
        proximity.RegisterProximityListener<IndicatorUncertaintyArea>(ProximityManager.Minimap, UncertaintyProximityChangeDelegate,
            UncertaintyReach);
        PointOfInterestManager.Instance.RefreshInstanceActiveStates(refreshForMap: true);
        GameManager.OnGameplayReturned += RefreshIndicators;
        WorldCamera = MinimapCamera.Camera;
    }

    public override Vector2 GetRectPosition(Vector3 worldPosition, RectTransform rectangle)
    {
        var seen = MinimapCamera.Camera.ToViewport(worldPosition);
        return rectangle.Rect.Min + new Vector2(seen.X, seen.Y) * rectangle.Rect.Size;
    }

    protected override void AddIndicator(List<MapIndicator> list, MapIndicator indicator) =>
        AddWithIcon(list, indicator, MapIndicatorUI.IndicatorType.MiniMap);

    protected override void UpdateObjectVisibilityChange(IMapProximityObject target, ProximityVisibilityState state)
    {
        if (state == ProximityVisibilityState.Unknown
            || target.IndicatorType is not (MapIndicatorType.POIStory or >= MapIndicatorType.Horse)) return;
        var indicator = AddOrCreateIndicator(target);
        if (state is ProximityVisibilityState.Culled or ProximityVisibilityState.Visible)
            indicator.OnScreen = state == ProximityVisibilityState.Visible;
    }

    protected override void ProximityChangedDelegate(IMapProximityObject target, ProximityState state)
    {
        if (state == ProximityState.IsRemoved) base.ProximityChangedDelegate(target, state);
        else UpdateObjectVisibilityChange(target,
            state == ProximityState.IsInside ? ProximityVisibilityState.Visible : ProximityVisibilityState.Culled);
    }

    protected override void OnDestroy()
    {
        if (!ProximityManager.Exists) return;
        ProximityManager.Instance.UnregisterProximityListener<IMapProximityObject>(ProximityManager.Minimap, ProximityChangedDelegate);
        ProximityManager.Instance.UnregisterProximityListener<IndicatorUncertaintyArea>(ProximityManager.Minimap,
            UncertaintyProximityChangeDelegate);
    }

    /// <summary>Hides the indicator of a circle while the player is in it.</summary>
    void UncertaintyProximityChangeDelegate(IndicatorUncertaintyArea area, ProximityState state)
    {
        if (area.Indicator is not { } icon) return;
        bool isInside = state == ProximityState.IsInside;
        // Once the horse is found, its circle is removed and its indicator is already visible.
        if (state != ProximityState.IsRemoved) icon.ToggleVisibility(!isInside);
        if (isInside) m_around.Add(area);
        else m_around.Remove(area);
        m_minimapUI?.TogglePulse(m_around.Count > 0);
    }
}
