using Quorvik.UI;
using static RescueHorseWithTagsObjective;

/// <summary>Marks a horse that the current mission requires.</summary>
sealed class CurrentMissionHorseUI : Component, IInformationView<HorseModel>
{
    /// <summary>When both lists are empty, the object itself is shown and hidden.</summary>
    public IReadOnlyList<SceneObject> ShownForMissionHorses { get; init; } = [];
    public IReadOnlyList<SceneObject> ShownForOthers { get; init; } = [];
    /// <summary>The action that is possible on this screen.</summary>
    public RequiredAction RequiredAction { get; init; }
    /// <summary>Whether to include predefined horses.</summary>
    public bool IncludeCustomHorse { get; init; } = true;
    public bool IsHorseSelectScreen { get; init; }

    /// <summary>An icon at the corner of a card.</summary>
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
