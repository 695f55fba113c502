using Quorvik.Core.Logging;

/// <summary>Keeps the signs of a map: one for each thing that has come into it.</summary>
abstract class AIndicatorManager : Component
{
    protected readonly List<MapIndicator> m_indicators = [];

    public required MapIndicatorDatabase IconDatabase { get; init; }
    /// <summary>For signs at the edge, and those that are followed; as large as what the map shows.</summary>
    public required RectTransform OffScreenIndicatorContainer { get; init; }
    /// <summary>For all others.</summary>
    public required RectTransform OnScreenIndicatorContainer { get; init; }
    /// <summary>For circles in which something is to be found.</summary>
    public required RectTransform UncertaintyZoneContainers { get; init; }

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<MapIndicator> Indicators => m_indicators;
    /// <summary>Who sees the map.</summary>
    public Camera? WorldCamera { get; protected set; }

    /// <summary>Where something is in a rectangle.</summary>
    public virtual Vector2 GetRectPosition(Vector3 worldPosition, RectTransform rectangle)
    {
        if (WorldCamera is not { } camera || !camera) return default;
        var screen = camera.ToScreen(worldPosition);
        return rectangle.FromScreen(new(screen.X, screen.Y), out var local) ? local : default;
    }

    /// <summary>Looks at every sign anew: something is followed now, or no longer.</summary>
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

    /// <summary>It may not be in the list: not every map shows everything.</summary>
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
        // Names are wide: they lie below all signs.
        if (type == MapIndicatorType.Zone) icon.Transform.Index = 0;
        return icon;
    }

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
