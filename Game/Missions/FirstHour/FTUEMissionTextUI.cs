using Quorvik.UI;

/// <summary>The one line that says what a new player is at. It outlives its label, as rides come and go.</summary>
sealed class FTUEMissionTextUI : Component
{
    static FTUEMissionTextUI? s_instance;
    static string s_missionStringKey = "";

    /// <summary>Shown only while there is something to say.</summary>
    public required SceneObject Plate { get; init; }
    public required LocaliseSmartText Text { get; init; }

    /// <summary>Empty for nothing.</summary>
    public static void SetStringKey(string key)
    {
        s_missionStringKey = key;
        if (s_instance) s_instance!.Refresh();
    }

    protected override void OnCreate() => s_instance = this;
    protected override void OnEnable() => Refresh();

    protected override void OnDestroy()
    {
        if (s_instance == this) s_instance = null;
    }

    void Refresh()
    {
        Plate.Active = s_missionStringKey.Length > 0;
        if (s_missionStringKey.Length > 0) Text.SetText(ControlWords.Of(s_missionStringKey));
    }

    [AtStart]
    static void Reset() => (s_instance, s_missionStringKey) = (null, "");
}
