/// <summary>Tints the indicator of a wild horse: a tracked one stands out, especially if a mission asks for it.</summary>
sealed class ScoutedHorseUIColourPicker : Component
{
    public IReadOnlyList<Graphic> Targets { get; init; } = [];
    public Colour Default { get; init; } = Colour.White;
    public Colour Tracked { get; init; } = Colour.White;
    public Colour TrackedStory { get; init; } = Colour.White;

    public void UpdateColours(ScoutingSessionModel.ScoutedHorse? horse) => ChangeColour(
        horse == null || !ScoutingManager.Instance.IsHorseTracked(horse.ID) ? Default
        : MissionTasksManager.Instance.DoesHorseFulfilCurrentMission(horse.Horse, RescueHorseWithTagsObjective.RequiredAction.Befriend,
            includeCustomHorse: true, isHorseSelectScreen: false) ? TrackedStory : Tracked);

    public void ChangeColour(Colour colour)
    {
        foreach (var target in Targets) target.Colour = colour;
    }
}
