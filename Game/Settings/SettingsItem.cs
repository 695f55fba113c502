using Quorvik.Core.KVS;

/// <summary>One setting: what it says, where its value is kept, and who hears of a change.</summary>
sealed class SettingsItem
{
    /// <summary>Of a volume, in percent. Below 0 it is muted, and remembers how loud it was.</summary>
    const int LoudestVolume = 100;

    int m_defaultValue;
    SettingsApplyMode m_settingApplyMode;
    Func<bool>? m_read;
    Action<bool>? m_write;
    bool m_settingsChanged;

    public enum SettingControlType { Slider, Toggle, Button, SocialsButtons, VersionInfo, LanguageButton, CutsceneLauncher }
    /// <summary>On this machine, or with the saved game.</summary>
    public enum SettingSaveLocation { PlayerPrefs, CloudSave }
    /// <summary>Whether a change counts at once, or when the settings are closed.</summary>
    public enum SettingsApplyMode { Immediate, Delayed }

    public event Action<SettingsItem>? SettingChangedEvent;

    public SettingControlType SettingControl { get; private init; }
    public SettingSaveLocation SaveLocation { get; private init; }
    /// <summary>Empty when somebody else keeps the value.</summary>
    public string SaveKey { get; private init; } = "";
    public SettingsGroupType GroupType { get; private init; }
    /// <summary>Its name within the group; null for rows that carry no value.</summary>
    public Enum? SettingType { get; private init; }
    public string TextKey { get; private init; } = "";
    /// <summary>What stands on a button, or below the name of a switch.</summary>
    public string SubTextKey { get; private init; } = "";
    public Action? OnClick { get; private init; }
    public int IntValue { get => m_read == null ? field : m_read() ? 1 : 0; private set; }
    public bool BoolValue => IntValue > 0;

    public static SettingsItem NewSliderExternalSave(SettingsGroupType groupType, Enum settingType, string textKey,
        SettingsApplyMode applyMode) => new()
    {
        SettingControl = SettingControlType.Slider, GroupType = groupType, SettingType = settingType, TextKey = textKey,
        m_settingApplyMode = applyMode,
    };

    public static SettingsItem NewSlider(SettingsGroupType groupType, Enum settingType, string saveKey, string textKey, int defaultValue,
        SettingSaveLocation saveLocation) => Stored(new()
    {
        SettingControl = SettingControlType.Slider, GroupType = groupType, SettingType = settingType, SaveKey = saveKey, TextKey = textKey,
        SaveLocation = saveLocation, m_defaultValue = defaultValue,
    });

    public static SettingsItem NewToggle(SettingsGroupType groupType, Enum settingType, string saveKey, string textKey, string subTextKey,
        bool defaultOn, SettingSaveLocation saveLocation) => Stored(new()
    {
        SettingControl = SettingControlType.Toggle, GroupType = groupType, SettingType = settingType, SaveKey = saveKey, TextKey = textKey,
        SubTextKey = subTextKey, SaveLocation = saveLocation, m_defaultValue = defaultOn ? 1 : 0,
    });

    /// <param name="read">Asks the owner of the value.</param>
    /// <param name="write">Tells the owner of the player's change.</param>
    public static SettingsItem NewToggleExternalSave(SettingsGroupType groupType, Enum settingType, string textKey, string subTextKey,
        Func<bool> read, Action<bool> write) => new()
    {
        SettingControl = SettingControlType.Toggle, GroupType = groupType, SettingType = settingType, TextKey = textKey,
        SubTextKey = subTextKey, m_read = read, m_write = write,
    };

    public static SettingsItem NewButton(SettingsGroupType groupType, Enum settingType, string textKey, string buttonTextKey,
        Action? onClick) => new()
    {
        SettingControl = SettingControlType.Button, GroupType = groupType, SettingType = settingType, TextKey = textKey,
        SubTextKey = buttonTextKey, OnClick = onClick,
    };

    /// <summary>The name of a group.</summary>
    public static SettingsItem NewHeader(string titleKey) => new() { TextKey = titleKey };
    public static SettingsItem NewSocials() => new() { SettingControl = SettingControlType.SocialsButtons };
    public static SettingsItem NewVersionInfo() => new() { SettingControl = SettingControlType.VersionInfo };
    public static SettingsItem NewLanguageButton() => new() { SettingControl = SettingControlType.LanguageButton };
    public static SettingsItem NewCutsceneLauncher() => new() { SettingControl = SettingControlType.CutsceneLauncher };

    /// <summary>The player's change.</summary>
    public void SetValue(int value)
    {
        if (value == IntValue) return;
        IntValue = value;
        m_write?.Invoke(value > 0);
        Save();
        if (m_settingApplyMode == SettingsApplyMode.Delayed) m_settingsChanged = true;
        else SettingChangedEvent?.Invoke(this);
    }

    public void SetValue(bool value) => SetValue(value ? 1 : 0);
    public void Toggle() => SetValue(IntValue < 1);

    /// <summary>For whoever owns the value: the setting follows it.</summary>
    public void SetValueImmediatelyWithoutNotify(int value)
    {
        if (value == IntValue) return;
        IntValue = value;
        Save();
        m_settingsChanged = false;
    }

    /// <summary>The settings are being closed.</summary>
    public void ApplyPendingChange()
    {
        if (!m_settingsChanged) return;
        SettingChangedEvent?.Invoke(this);
        m_settingsChanged = false;
    }

    public void Load()
    {
        if (SaveKey.Length == 0) return;
        IntValue = SaveLocation == SettingSaveLocation.CloudSave ? DefaultSave.Instance.GetInt(StorageKey, m_defaultValue)
            : Prefs.Get(StorageKey, m_defaultValue);
        if (SettingControl == SettingControlType.Slider) IntValue = Math.Clamp(IntValue, -LoudestVolume, LoudestVolume);
        m_settingsChanged = false;
    }

    public void Save()
    {
        if (SaveKey.Length == 0) return;
        if (SaveLocation == SettingSaveLocation.PlayerPrefs)
        {
            Prefs.Set(StorageKey, IntValue);
            return;
        }
        DefaultSave.Instance.SetInt(StorageKey, IntValue);
        if (DefaultSave.Instance.HasUnsavedModifications) DefaultSave.Instance.Save();
    }

    string StorageKey => SaveKey + ".Int";

    static SettingsItem Stored(SettingsItem item)
    {
        item.Load();
        return item;
    }
}
