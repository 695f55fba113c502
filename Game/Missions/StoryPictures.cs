/// <summary>The pictures that conversations show, by the keys that tables use; the baker paints them.</summary>
static class StoryPictures
{
    public const string Bundle = "story.bundle";
    const string Face = "convo_icon_";

    public static readonly IReadOnlyList<string>
        Backgrounds = ["yard_day", "yard_night", "bell_square", "swap_cart", "stall_night", "quiet_ring", "the_gap", "the_ashgrove"],
        Inserts =
        [
            "turn_m05", "turn_m08", "turn_m13", "turn_m15", "turn_m18", "turn_m20", "turn_m25", "fountain_m10", "ending_m25",
        ];

    /// <summary>Small, for the button in the valley.</summary>
    public static string FaceOf(ConversationCharacter character) => Face + character;

    public static IEnumerable<string> All => [.. Backgrounds, .. Inserts, .. PortraitFrame.Stances.Keys.Select(FaceOf)];
}
