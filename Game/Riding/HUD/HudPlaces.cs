/// <summary>
/// Where the displays of all features hang that are seen on a ride: `ride.Places.Minimap.Add(...)`. Those in a column take as much room as
/// they need; the others have the whole screen.
/// </summary>
sealed class HudPlaces
{
    public readonly Box
        Minimap = InColumn("Minimap"), CurrentMission = InColumn("Current mission"), PowerUps = InColumn("Power-ups"),
        Corral = new("Corral"), TimeTrial = new("Time trial"), FlagChase = new("Flag chase"), BarrelRacing = new("Barrel racing"),
        Wayfinding = new("Wayfinding"), Interact = new("Interact"), FirstMission = new("First mission", active: false),
        SpeechBubble = new("Speech bubble");

    static Box InColumn(string name) => new(name) { new Column { Spacing = Gap.Tight, Alignment = Align.Top } };
}
