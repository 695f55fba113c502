namespace Hx.Analytics;

/// <summary>Which parameters the start and end events of each kind of ride carry.</summary>
static class LevelFilters
{
    static readonly string[] s_modes =
        [nameof(GameMode.Befriending), nameof(GameMode.TimeTrials), nameof(GameMode.FlagChase), nameof(GameMode.BarrelRacing)];

    public static HxAnalyticsEventParameterFilter Start => new()
    {
        EventName = "Level Start",
        DiscriminatorName = "Mode",
        DiscriminatorValues = s_modes,
        Parameters =
        [
            FreeRoam("ScoutedHorses"), FreeRoam("FoundHorses"), FreeRoam("BefriendedHorses"), FreeRoam("TrackedHorseID"),
            Races("NumCheckpoints"), Races("LockedState"),
        ],
    };

    public static HxAnalyticsEventParameterFilter End => new()
    {
        EventName = "Level End",
        DiscriminatorName = "Mode",
        DiscriminatorValues = s_modes,
        Parameters =
        [
            FreeRoam("ScoutedHorses"), FreeRoam("FoundHorses"), FreeRoam("BefriendedHorses"), FreeRoam("TrackedHorseIDs"),
            FreeRoam("StoryCheckpoints"),
            FreeRoam("FastTravelUnlocks"), FreeRoam("FastTravels"), FreeRoam("FastTravelList"), FreeRoam("FastTravelPlayerLocations"),
            Races("NumCheckpoints"), Races("LastCheckpointReached"), Races("Score"), Races("Difficulty"), Races("LockedState"),
            Races("OptionTags"),
            Races("Saddle"), Races("Bridle"), Races("Blanket"), Races("Boots"), Races("BreastCollar"),
            new("Placement", false, false, true, false),
            new("NumBarrelFail", false, false, false, true), new("CheckpointTimes", false, false, false, true),
        ],
    };

    static HxAnalyticsEventParameterFilter.ParameterRow FreeRoam(string name) => new(name, true, false, false, false);
    static HxAnalyticsEventParameterFilter.ParameterRow Races(string name) => new(name, false, true, true, true);
}
