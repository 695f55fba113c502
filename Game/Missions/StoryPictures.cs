/// <summary>Keys of the pictures in conversations; the baker creates them.</summary>
static class StoryPictures
{
    public const string Bundle = "story.bundle";
    const string Face = "convo_icon_";

    public static readonly IReadOnlyList<string>
        Backgrounds = ["yard_day", "yard_night", "bell_square", "swap_cart", "stall_night", "quiet_ring", "the_gap", "ford_stone",
            "kite_field", "oswics_hut", "lunessas_gate", "toll_bridge", "dry_basin", "race_board", "old_orchard"],
        Inserts =
        [
            "turn_m05", "turn_m08", "turn_m13", "turn_m15", "turn_m18", "turn_m20", "turn_m25", "fountain_m10", "ending_m25", "last_m25",
        ],
        Notes =
        [
            "note_found", "note_breakfast", "note_broom", "note_clean", "note_well",
            "note_beside", "note_ledger", "note_feather", "note_swap", "note_lip", "note_spot",
        ];

    /// <summary>The key of a small face, for buttons in the valley.</summary>
    public static string FaceOf(ConversationCharacter character) => Face + character;

    public static IEnumerable<string> All => [.. Backgrounds, .. Inserts, .. Notes, .. PortraitFrame.Stances.Keys.Select(FaceOf)];
}
