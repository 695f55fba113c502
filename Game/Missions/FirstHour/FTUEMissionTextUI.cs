using Quorvik.Core;

/// <summary>Shows the current instruction to a new player. The text is static, because it must survive the change between rides.</summary>
sealed class FTUEMissionTextUI : AControlLabel
{
    static string s_missionStringKey = "";

    /// <summary>Only visible while there is a text.</summary>
    public required SceneObject Plate { get; init; }
    public required LocaliseSmartText Text { get; init; }

    /// <summary>An empty key hides it.</summary>
    public static void SetStringKey(string key)
    {
        s_missionStringKey = key;
        Single<FTUEMissionTextUI>.Instance?.Refresh();
    }

    protected override void OnCreate() => Single<FTUEMissionTextUI>.Set(this);

    protected override void Refresh()
    {
        Plate.Active = s_missionStringKey.Length > 0;
        if (s_missionStringKey.Length > 0) Text.SetText(ControlWords.Of(s_missionStringKey));
    }

    [AtStart]
    static void Reset() => s_missionStringKey = "";
}
