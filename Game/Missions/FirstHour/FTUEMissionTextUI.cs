using Quorvik.Core;
using Quorvik.UI;

/// <summary>The one line that says what a new player is at. It outlives its label, as rides come and go.</summary>
sealed class FTUEMissionTextUI : Component
{
    static string s_missionStringKey = "";

    /// <summary>Shown only while there is something to say.</summary>
    public required SceneObject Plate { get; init; }
    public required LocaliseSmartText Text { get; init; }

    /// <summary>Empty for nothing.</summary>
    public static void SetStringKey(string key)
    {
        s_missionStringKey = key;
        Single<FTUEMissionTextUI>.Instance?.Refresh();
    }

    protected override void OnCreate() => Single<FTUEMissionTextUI>.Set(this);
    protected override void OnEnable() => Refresh();

    void Refresh()
    {
        Plate.Active = s_missionStringKey.Length > 0;
        if (s_missionStringKey.Length > 0) Text.SetText(ControlWords.Of(s_missionStringKey));
    }

    [AtStart]
    static void Reset() => s_missionStringKey = "";
}
