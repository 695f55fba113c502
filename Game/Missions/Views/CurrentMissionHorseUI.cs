using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>Marks a horse that the mission at hand asks for.</summary>
sealed class CurrentMissionHorseUI : Component, IInformationView<HorseModel>
{
    /// <summary>Without any of these, the mark itself comes and goes.</summary>
    public IReadOnlyList<SceneObject> ShownForMissionHorses { get; init; } = [];
    public IReadOnlyList<SceneObject> ShownForOthers { get; init; } = [];
    /// <summary>What the player can do with a horse here.</summary>
    public RequiredAction RequiredAction { get; init; }
    /// <summary>Also one that is asked for by name.</summary>
    public bool IncludeCustomHorse { get; init; } = true;
    public bool IsHorseSelectScreen { get; init; }

    /// <summary>A note pinned to the corner of a card.</summary>
    public static Box Build(RequiredAction action, Pin pin, bool isHorseSelectScreen = false) => new("Wanted", pin)
    {
        new LayoutElement { LeaveOut = true }, Skin.Picture(Skin.Icon("wanted")),
        new CurrentMissionHorseUI { RequiredAction = action, IsHorseSelectScreen = isHorseSelectScreen },
    };

    public void Show(HorseModel horse)
    {
        bool counts = MissionTasksManager.Instance.DoesHorseFulfilCurrentMission(horse, RequiredAction, IncludeCustomHorse,
            IsHorseSelectScreen);
        if (ShownForMissionHorses.Count + ShownForOthers.Count == 0) Owner.Active = counts;
        foreach (var part in ShownForMissionHorses) part.Active = counts;
        foreach (var part in ShownForOthers) part.Active = !counts;
    }
}
