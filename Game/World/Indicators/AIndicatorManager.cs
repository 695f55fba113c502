using Quorvik.Core.Logging;

/// <summary>Manages the indicators of a map: one for each object in range.</summary>
abstract class AIndicatorManager : Component
{
    protected readonly List<MapIndicator> m_indicators = [];

    public required MapIndicatorDatabase IconDatabase { get; init; }
    /// <summary>
    /// Contains indicators at the edge of the map and those of tracked objects. Must have the size of the map's visible area.
    /// </summary>
    public required RectTransform OffScreenIndicatorContainer { get; init; }
    /// <summary>Contains all other indicators.</summary>
    public required RectTransform OnScreenIndicatorContainer { get; init; }
    /// <summary>Contains the circles in which something is to be found.</summary>
    public required RectTransform UncertaintyZoneContainers { get; init; }

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<MapIndicator> Indicators => m_indicators;
    /// <summary>The camera that shows the map.</summary>
    public Camera? WorldCamera { get; protected set; }

    /// <summary>Returns where a position in the world is within a rectangle.</summary>
    public virtual Vector2 GetRectPosition(Vector3 worldPosition, RectTransform rectangle)
    {
        if (WorldCamera is not { } camera || !camera) return default;
        var screen = camera.ToScreen(worldPosition);
        return rectangle.FromScreen(new(screen.X, screen.Y), out var local) ? local : default;
    }

    /// <summary>Updates all indicators, for example if something else is tracked now.</summary>
    public void RefreshIndicators()
    {
        foreach (var indicator in m_indicators) indicator.IndicatorUI?.RefreshUIState();
    }

    protected abstract void AddIndicator(List<MapIndicator> list, MapIndicator indicator);
    protected abstract void UpdateObjectVisibilityChange(IMapProximityObject target, ProximityVisibilityState state);

    protected virtual void ProximityChangedDelegate(IMapProximityObject target, ProximityState state)
    {
        if (state == ProximityState.IsRemoved) TryRemoveFromList(m_indicators, target, removeIndicator: true);
    }

    protected void VisibilityChangeDelegate(IMapProximityObject target, ProximityVisibilityState state) =>
        UpdateObjectVisibilityChange(target, state);

    /// <summary>Returns the indicator for an object. The new one may be missing in the list, as not every map shows all objects.</summary>
    protected MapIndicator AddOrCreateIndicator(IMapProximityObject target)
    {
        if (ListContainsItem(m_indicators, target) is { } known) return known;
        var indicator = new MapIndicator(target);
        AddIndicator(m_indicators, indicator);
        return indicator;
    }

    protected void AddWithIcon(List<MapIndicator> list, MapIndicator indicator, MapIndicatorUI.IndicatorType map)
    {
        list.Add(indicator);
        if (indicator.IndicatorUI != null) return;
        indicator.IndicatorUI = CreateMapIconUI(indicator.Target.IndicatorType);
        indicator.IndicatorUI?.Init(this, indicator, map);
    }

    protected MapIndicatorUI? CreateMapIconUI(MapIndicatorType type)
    {
        if (IconDatabase.GetIndicatorTemplate(type) is not { } template)
        {
            Log.Error(LogID.UI, "No indicator prefab for indicator type: {0}", type);
            return null;
        }
        var icon = template();
        OnScreenIndicatorContainer.Owner.Add(icon.Owner);
        // Names are wide, so only plants are drawn below them.
        if (type == MapIndicatorType.CooldownIngredient) icon.Transform.Index = 0;
        if (type == MapIndicatorType.Zone) icon.Transform.Index = m_indicators.Count(IsPlant);
        return icon;
    }

    static bool IsPlant(MapIndicator indicator) => indicator.Target.IndicatorType == MapIndicatorType.CooldownIngredient;

    protected static MapIndicator? ListContainsItem(List<MapIndicator> list, IMapProximityObject target)
    {
        foreach (var indicator in list)
            if (ReferenceEquals(indicator.Target, target)) return indicator;
        return null;
    }

    protected static MapIndicator? TryRemoveFromList(List<MapIndicator> list, IMapProximityObject target, bool removeIndicator)
    {
        if (ListContainsItem(list, target) is not { } indicator) return null;
        list.Remove(indicator);
        if (removeIndicator && indicator.IndicatorUI) indicator.IndicatorUI.Owner.Destroy();
        return indicator;
    }

    protected override void OnLateUpdate()
    {
        foreach (var indicator in m_indicators) indicator.IndicatorUI?.UpdateIndicator();
    }
}
