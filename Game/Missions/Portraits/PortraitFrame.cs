/// <summary>
/// Names and sizes of the layers of portraits. All layers of a character are cut from the same large picture, so they fit together exactly.
/// The baker uses the same names.
/// </summary>
static class PortraitFrame
{
    public const int Width = 900, Height = 1000;
    public const string Bundle = "portraits.bundle", Standing = "Standing";

    public static readonly IReadOnlyList<string>
        Expressions = ["Calm", "Smile", "Laugh", "Surprised", "Worried", "Sad", "Stern"],
        /// <summary>Eyes that look to the side are part of the face and need no layer.</summary>
        Eyesight = [NPCPortraitSetup.EYES_PLAYER_ID, NPCPortraitSetup.EYES_DOWN_ID];

    /// <summary>All characters except the player, each with its characteristic pose.</summary>
    public static readonly IReadOnlyDictionary<ConversationCharacter, string> Stances = new Dictionary<ConversationCharacter, string>
    {
        [ConversationCharacter.Zephine] = "Waiting",
        [ConversationCharacter.Calyra] = "Listening",
        [ConversationCharacter.Pimsy] = "Reckoning",
        [ConversationCharacter.Yolet] = "Timing",
        [ConversationCharacter.Dorin] = "Wondering",
        [ConversationCharacter.Vessa] = "Presiding",
        [ConversationCharacter.Tamsa] = "Trading",
    };

    public static bool HasHat(ConversationCharacter who) => who == ConversationCharacter.Vessa;

    public static string BodyOf(ConversationCharacter who, string pose) => $"{who}/{pose}";
    public static string FaceOf(ConversationCharacter who, string expression) => $"{who}/Face/{expression}";
    public static string EyesOf(ConversationCharacter who, string expression, string eyes) => $"{who}/Eyes/{expression}/{eyes}";
    public static string HatOf(ConversationCharacter who) => $"{who}/Hat";
}
