/// <summary>Driver commands for places and the maps.</summary>
static class PlaceCommands
{
    static WayfindableComponent? s_guide;

    public static void Add()
    {
        Driver.Add("track", "track ITEM, track off", words =>
        {
            string item = words.Word();
            ScoutingManager.Instance.SetTrackedCooldownItem(item == "off" ? null : item);
            GameHUD.Current?.Minimap.IndicatorManager.RefreshIndicators();
        });
        Driver.Add("guide", "guide PLACE, guide off", words =>
        {
            if (s_guide) s_guide.Owner.Destroy();
            s_guide = null;
            string id = words.Word();
            if (id == "off") return;
            s_guide = new() { ShowArrow = true };
            Scenes.Kept.Add(new SceneObject("Driven guide", ValleyMap.Current.Place(id).Position + Vector3.UnitY * 2) { s_guide });
            s_guide.EnableWayfindable(true);
        });
        Driver.AddState("prompt", static () => GameHUD.Current?.InteractionUI.Offered);
        Driver.AddState("minimap", static () => GameHUD.Current?.Minimap.IndicatorManager.Indicators.Select(Describe).ToArray());
        Driver.AddState("wayfinders", static () => GameHUD.Current?.WayfindingUI.ActiveIcons.Select(Describe).ToArray());
        Driver.AddState("guests", static () =>
        {
            var all = new List<TalkGuests>();
            Scenes.FindAll(all);
            return all.Select(static guests => (guests.PlaceID, Seen: guests.Seen())).Where(static place => place.Seen.Count > 0)
                .ToDictionary(static place => place.PlaceID, static place => place.Seen.ToDictionary(static one => one.Key,
                    static one => new { away = MathF.Round(one.Value.Away, 1), looksPast = MathF.Round(one.Value.LooksPast) }));
        });
        Driver.AddState("places", static () => SpawnPointManager.Instance.FastTravelPoints
            .Where(static point => UnlocksManager.Instance.IsFastTravelUnlocked(point.ID)).Select(static point => point.ID).ToArray());
    }

    /// <summary>Describes an indicator. The distance from the centre is relative to the radius of the map; 1 is its edge.</summary>
    static object Describe(MapIndicator indicator)
    {
        var icon = indicator.IndicatorUI;
        float radius = icon == null ? 1 : ((RectTransform)icon.Transform.Parent!).Rect.Max.X;
        return new
        {
            name = indicator.Target is CooldownIngredientLocationGroup plants ? plants.ItemID : (indicator.Target as Component)?.Owner.Name,
            kind = $"{indicator.Target.IndicatorType}", inRange = indicator.OnScreen, shown = icon?.Owner.IsActive == true,
            away = icon == null ? 0 : MathF.Round(icon.ScreenPos.Length() / radius, 2),
        };
    }

    /// <summary>Describes a guidance marker. Its position is from -1 to 1, to the right and up.</summary>
    static object Describe(WayfinderIconUI icon)
    {
        var room = (RectTransform)icon.Transform.Parent!;
        var at = (icon.RectTransform.AnchoredPosition) / (room.Rect.Size / 2);
        return new
        {
            right = MathF.Round(at.X, 2), up = MathF.Round(at.Y, 2), arrow = icon.ArrowImage.Active, bent = icon.Bent.Active,
            icon = icon.Sign.Active,
        };
    }

    [AtStart]
    static void Reset() => s_guide = null;
}
