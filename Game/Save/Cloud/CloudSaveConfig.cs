namespace Hx.CloudSave;

/// <summary>The values that describe a saved game.</summary>
enum CloudSaveValueType
{
    None, VelqorID, TotalPlayed, LastPlayed, Player, Story, Closet, HorsesOwned, HorsesRehomed, CurrencySC, CurrencyPC,
    DeviceName, DeviceUDID,
}

/// <param name="ValueStringPattern">Empty when the value is shown alone.</param>
readonly record struct CloudSaveValue(string TitleKey, string ValueStringPattern = "");

/// <summary>Settings for the values that are shown to compare two saved games.</summary>
static class CloudSaveConfig
{
    public static readonly IReadOnlyList<CloudSaveValueType> EnabledCloudSaveValues =
        [CloudSaveValueType.Player, CloudSaveValueType.CurrencyPC, CloudSaveValueType.LastPlayed];

    public static readonly IReadOnlyDictionary<CloudSaveValueType, CloudSaveValue> CloudSaveValues =
        new Dictionary<CloudSaveValueType, CloudSaveValue>
        {
            [CloudSaveValueType.VelqorID] = new("velqor.id"),
            [CloudSaveValueType.TotalPlayed] = new("cloud_conflict.stat.total_playtime", "<img=Timer/> {0}"),
            [CloudSaveValueType.LastPlayed] = new("cloud_conflict.stat.last_playtime", "<img=Timer/> {0}"),
            [CloudSaveValueType.Player] = new("cloud_conflict.stat.player_level"),
            [CloudSaveValueType.Story] = new("cloud_conflict.stat.story"),
            [CloudSaveValueType.Closet] = new("scouting.closet_level"),
            [CloudSaveValueType.HorsesOwned] = new("cloud_conflict.stat.horses_owned", "<img=MissionHorse/> {0:N0}"),
            [CloudSaveValueType.HorsesRehomed] = new("cloud_conflict.stat.horses_rehomed", "<img=MissionHorse/> {0:N0}"),
            [CloudSaveValueType.CurrencySC] = Currency("coins", CurrencyType.Soft),
            [CloudSaveValueType.CurrencyPC] = Currency("amber", CurrencyType.Premium),
            [CloudSaveValueType.DeviceName] = new("Device Name"),
            [CloudSaveValueType.DeviceUDID] = new("Device UDID"),
        };

    static CloudSaveValue Currency(string name, CurrencyType type) =>
        new($"cloud_conflict.stat.{name}", CurrencyTypeLocalisation.GetInlineImageFormat(type));
}
