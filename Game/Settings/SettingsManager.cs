using Quorvik.Core;
using Quorvik.Core.Logging;
using static SettingsItem;

/// <summary>All that can be set, in the order in which it is shown.</summary>
sealed class SettingsManager : SimpleSingleton<SettingsManager>
{
    static Dictionary<SettingsGroupType, Dictionary<Enum, SettingsItem>>? s_settingItems;

    static Dictionary<SettingsGroupType, Dictionary<Enum, SettingsItem>> SettingItems => s_settingItems ??= Make();

    /// <summary>A listener hears each change once, however often it was registered; it applies the value of the answer itself.</summary>
    public static SettingsItem RegisterSettingChangeListener(SettingsGroupType group, Enum type, Action<SettingsItem> listener)
    {
        var item = SettingItems[group][type];
        item.SettingChangedEvent -= listener;
        item.SettingChangedEvent += listener;
        Log.Info(LogID.SETTINGS, "Registered setting for group {0} and type {1}", group, type);
        return item;
    }

    public static void DeregisterSettingChangeListener(SettingsGroupType group, Enum type, Action<SettingsItem> listener)
    {
        SettingItems[group][type].SettingChangedEvent -= listener;
        Log.Info(LogID.SETTINGS, "Deregistered setting for group {0} and type {1}", group, type);
    }

    public IReadOnlyDictionary<SettingsGroupType, Dictionary<Enum, SettingsItem>> GetAllSettingsItems() => SettingItems;

    static Dictionary<SettingsGroupType, Dictionary<Enum, SettingsItem>> Make() => new()
    {
        [SettingsGroupType.Advanced] = List(
            NewSliderExternalSave(SettingsGroupType.Advanced, AdvancedConfigType.HighQualityGraphics, "settings.advanced_graphics_quality",
                SettingsApplyMode.Delayed),
            // On a desktop the game is as smooth as it can be, until the player wants a quieter machine.
            NewToggle(SettingsGroupType.Advanced, AdvancedConfigType.FPS60, "settings.advanced.60fps", "settings.advanced_60fps",
                defaultOn: true, SettingSaveLocation.PlayerPrefs)),
    };

    static Dictionary<Enum, SettingsItem> List(params SettingsItem[] items) => items.ToDictionary(item => item.SettingType!);

    [AtStart]
    static void Reset() => s_settingItems = null;
}
