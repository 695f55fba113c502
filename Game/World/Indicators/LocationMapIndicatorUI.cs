/// <summary>The name of a region, with a lock while it is closed.</summary>
sealed class LocationMapIndicatorUI : MapIndicatorUI
{
    const float FadeSeconds = 0.15f;

    public IReadOnlyList<LocaliseSmartText> LocationNames { get; init; } = [];
    public IReadOnlyList<SceneObject> UnlockedObjects { get; init; } = [];
    public IReadOnlyList<SceneObject> LockedObjects { get; init; } = [];

    /// <summary>Shown while the name has the keyboard or gamepad focus.</summary>
    public IReadOnlyList<SceneObject> FocusLines { get; init; } = [];

    public required CanvasGroup Fade { get; init; }

    public LocationMarker? Marker { get; private set; }

    RectTransform Background => (RectTransform)LocationNames[0].Transform.Parent!;

    public override void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        base.Init(manager, indicator, type);
        Marker = indicator.Target as LocationMarker;
        string locationID = Marker?.LocationId ?? "";
        if (UnlocksManager.Instance.GetLocationDef(locationID) is { } location)
            foreach (var name in LocationNames) name.SetText(location.LocalisationKey);
        // The arrows are below the name and point at the place.
        RotateArrows(180);
        Arrows.SetObjectsActiveSafe(true);
        bool isOpen = UnlocksManager.Instance.IsLocationUnlocked(locationID);
        UnlockedObjects.SetObjectsActiveSafe(isOpen);
        LockedObjects.SetObjectsActiveSafe(!isOpen);
        UpdateIndicator();
    }

    /// <summary>
    /// The button is as large as the name, whatever the language. A name is only visible as a whole, because half a name can't be read.
    /// </summary>
    public override void UpdateIndicator()
    {
        base.UpdateIndicator();
        Place.SizeDelta = Background.Rect.Size;
        bool isWhole = Manager is not MapIndicatorManager map || !map.IsCovered(Background);
        Fade.Alpha = Math.Clamp(Fade.Alpha + (isWhole ? Clock.RealDelta : -Clock.RealDelta) / FadeSeconds, 0, 1);
        // Arrow keys and the gamepad also select hidden names, because the map then moves there.
        Fade.TakesPointers = isWhole || Focus.ByKeys;
    }
}
