/// <summary>
/// Positions in the HUD where features add their elements: `ride.Places.Minimap.Add(...)`. Elements in a column take the space that they
/// need; the others can use the whole screen.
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
