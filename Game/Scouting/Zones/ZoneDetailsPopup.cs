using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Shows what there is in a region, or what is needed to unlock it.</summary>
sealed partial class ZoneDetailsPopup : HxWindow<ZoneDetailsPopup.ContextData>
{
    const string Storyline = StoryManager.MAIN_STORYLINE_ID;

    readonly record struct Contents(List<Item> Pickups, List<(string ID, AnimalDatabase.AnimalData Data)> Animals);

    public sealed record ContextData(string LocationID);

    public static void Launch(string locationID) =>
        FlowManager.Instance.ReliableTriggerWithContext("ZoneDetailsPopup", new ContextData(locationID));

    protected override Task Fill(ContextData context)
    {
        m_unlockedUI.Active = m_lockedUI.Active = false;
        if (!BalancingManager.Get<LocationDefTable>().TryGet(context.LocationID, out var location)) return Task.CompletedTask;
        m_titleText.Key = location.LocalisationKey;
        if (ScoutingManager.Instance.LocationUIDatabase.GetLocationImage(location.LocationID) is { } image)
            m_locationImage.LoadSprite(image, AAsyncImageFadeMode.FadeWhenChanged, AAsyncImageFadeType.OnlyFadeIn);
        bool isOpen = UnlocksManager.Instance.IsLocationUnlocked(location.LocationID);
        m_unlockedUI.Active = isOpen;
        m_lockedUI.Active = !isOpen;
        var travelPoints = SpawnPointManager.Instance.FastTravelPoints
            .Where(point => ZoneManager.Instance.GetLocationID(point.ZoneId) == location.LocationID).ToList();
        var contents = ContentsOf(location);
        if (isOpen) ShowOpen(travelPoints, contents);
        else ShowClosed(location, travelPoints.Count > 0, contents);
        return Task.CompletedTask;
    }

    void ShowOpen(List<FastTravelPoint> travelPoints, Contents contents)
    {
        m_fastTravelUI.Active = travelPoints.Count > 0;
        int known = travelPoints.Count(point => UnlocksManager.Instance.IsFastTravelUnlocked(point.ID));
        m_fastTravelText.SetText(m_fastTravelText.Key, Utils.GetNumberString(known), Utils.GetNumberString(travelPoints.Count));
        m_thingsToDiscoverScrollGrid.Init(contents.Pickups, contents.Animals);
    }

    void ShowClosed(LocationDef location, bool hasTravelPoints, Contents contents)
    {
        bool isKnown = Require(m_storyChapter, location.StoryChapter >= GameState.Instance.StoryProgress.GetCurrentChapterNum(Storyline),
                Utils.GetNumberString(location.StoryChapter))
            | Require(m_playerLevel, PlayerXPManager.Instance.GetPlayerLevel() < location.PlayerLevelReq,
                Utils.GetNumberString(location.PlayerLevelReq))
            | Require(m_closetLevel, ClosetXPManager.Instance.GetClosetLevel() < location.ClosetLevelReq,
                Utils.GetNumberString(location.ClosetLevelReq));
        var before = BalancingManager.Get<LocationDefTable>().TryGet(location.LocationReq, out var other)
            && !UnlocksManager.Instance.IsLocationUnlocked(other.LocationID) ? other : null;
        isKnown |= Require(m_location, before != null, Words.Of(before?.LocalisationKey ?? ""));
        m_unknownLocationLocked.Active = !isKnown;
        m_lockedFastTravelItem.Active = hasTravelPoints;
        ShowNew(location, contents);
    }

    static bool Require(Box requirement, bool isMissing, object value)
    {
        requirement.Active = isMissing;
        var text = requirement.Get<LocaliseSmartText>()!;
        if (isMissing) text.SetText(text.Key, value);
        return isMissing;
    }

    /// <summary>Shows the rarest item and the first animal that no earlier region has.</summary>
    void ShowNew(LocationDef location, Contents contents)
    {
        var earlier = BalancingManager.Get<LocationDefTable>().Rows
            .Where(other => other.LocationID != location.LocationID && other.CanBeUnlocked
                && other.PlayerLevelReq < location.PlayerLevelReq)
            .Select(ContentsOf).ToList();
        var knownItems = earlier.SelectMany(of => of.Pickups).Select(item => item.ItemID).ToHashSet();
        var knownAnimals = earlier.SelectMany(of => of.Animals).Select(animal => animal.ID).ToHashSet();
        var item = contents.Pickups.Where(one => !knownItems.Contains(one.ItemID)).MaxBy(one => one.Rarity);
        var animal = contents.Animals.Find(one => !knownAnimals.Contains(one.ID)).Data;
        m_lockedNewItemUI.Active = item != null;
        if (item != null) m_lockedNewItemComposite.Show(item);
        m_lockedNewAnimalUI.Active = animal != null;
        if (animal != null) m_lockedNewAnimalComposite.Show(animal);
    }

    static Contents ContentsOf(LocationDef location)
    {
        var items = BalancingManager.Get<ItemTable>();
        var pickups = new List<Item>();
        uint mask = ZoneManager.Instance.GetLocationMask(location.LocationID);
        if (CooldownIngredientManager.Instance.GetCooldownItemInZone(location.LocationID) is { } plant && items.TryGet(plant, out var herb))
            pickups.Add(herb);
        if (ZoneManager.Instance.ZoneItemGachaTables.TryGetValue(mask, out var table))
            foreach (string id in table.SpawnableItemIDs)
                if (items.TryGet(id, out var item)) pickups.Add(item);
        return new(pickups, AnimalsIn(mask));
    }

    /// <summary>
    /// Returns the animals of a region, the largest first. Leaves out butterflies, which are everywhere, and shows only one animal of each
    /// kind.
    /// </summary>
    static List<(string ID, AnimalDatabase.AnimalData Data)> AnimalsIn(uint mask)
    {
        var animals = new List<(string ID, AnimalDatabase.AnimalData Data)>();
        var spots = SpawnPointManager.Instance.AnimalSpawnPoints.Where(spot => spot.ZoneId.ZoneMask == mask).ToList();
        foreach (var (size, of) in ((AnimalSize, Func<AnimalSpawnPoint, IReadOnlyList<string>>)[])
            [(AnimalSize.Large, spot => spot.LargeAnimalIDs), (AnimalSize.Medium, spot => spot.MediumAnimalIDs),
            (AnimalSize.Small, spot => spot.SmallAnimalIDs)])
            foreach (string id in spots.SelectMany(of))
            {
                if (id.Length == 0 || id.StartsWith("butterfly", StringComparison.OrdinalIgnoreCase)
                    || DatabaseManager.Instance.AnimalDatabase.GetAnimalData(size, id) is not { } data || data.UIImage.AssetName.Length == 0
                    || animals.Exists(one => one.ID == id || one.Data.UIImage.AssetName.Equals(data.UIImage.AssetName,
                        StringComparison.OrdinalIgnoreCase))) continue;
                animals.Add((id, data));
            }
        return animals;
    }
}
