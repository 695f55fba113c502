/// <summary>A part of the valley. Any of the three levels and chapters opens it; -1 stands for none.</summary>
sealed record LocationDef
{
    public string LocationID { get; init; } = "";
    public int PlayerLevelReq { get; init; } = -1;
    public int ClosetLevelReq { get; init; } = -1;
    public int StoryChapter { get; init; } = -1;
    /// <summary>Has to be open before.</summary>
    public string LocationReq { get; init; } = "";
    public string LocalisationKey { get; init; } = "";

    public bool CanBeUnlocked => PlayerLevelReq != -1 || ClosetLevelReq != -1 || StoryChapter != -1;
}

sealed class LocationDefTable() : ABalancingDataTable<LocationDef>(row => row.LocationID)
{
    /// <summary>At exactly this level.</summary>
    public List<LocationDef> GetLocationDefsForPlayerLevel(int level) => All(row => row.PlayerLevelReq == level);
}

/// <summary>A place to look at. The story shows and hides it.</summary>
sealed record PointOfInterestDef
{
    public string ID { get; init; } = "";
    public bool SpawnByDefault { get; init; } = true;
    public IReadOnlyList<ToggleAtProgressDef> ToggleAtProgress { get; init; } = [];

    public readonly record struct ToggleAtProgressDef(int ChapterNum, int MissionNum, int ObjectiveNum);
}

sealed class PointOfInterestDefTable() : ABalancingDataTable<PointOfInterestDef>(row => row.ID);

enum GameFeature { Undefined = -1, TimeTrials, Wardrobe = 2, StoryHub, NPCRacing, Charms, DailyMissions, Trading }

/// <summary>The player level that opens a part of the game.</summary>
sealed record GameFeatureUnlock
{
    public GameFeature GameFeature { get; init; }
    public int MinPlayerLevel { get; init; }
    public string StringKey { get; init; } = "";
}

sealed class GameFeatureUnlockTable() : ABalancingDataTable<GameFeatureUnlock>(row => row.GameFeature.ToString())
{
    /// <summary>What nobody has planned never opens.</summary>
    public int GetUnlockLevel(GameFeature gameFeature) => Get(gameFeature.ToString())?.MinPlayerLevel ?? int.MaxValue;

    /// <summary>At exactly this level.</summary>
    public List<GameFeatureUnlock> GetFeaturesForPlayerLevel(int playerLevel) => All(row => row.MinPlayerLevel == playerLevel);
}

/// <summary>What lies about in a location, and how often.</summary>
sealed record ItemPickupGacha
{
    public string ZoneName { get; init; } = "";
    public string ItemID { get; init; } = "";
    public float Weight { get; init; }
    /// <summary>It may also appear on the way, not only as a gift.</summary>
    public bool CanSpawn { get; init; } = true;
}

sealed class ItemPickupGachaTable : ABalancingDataTable<ItemPickupGacha>;

/// <summary>What grows again after it was gathered.</summary>
sealed record CooldownIngredientDef
{
    public string ItemID { get; init; } = "";
    public int AmountCollected { get; init; }
    public int AmountCollectedSub { get; init; }
    public int CooldownMinutes { get; init; }
}

sealed class CooldownIngredientDefTable() : ABalancingDataTable<CooldownIngredientDef>(row => row.ItemID);
