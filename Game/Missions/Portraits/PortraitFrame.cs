/// <summary>
/// What there is of everybody's portrait. All layers are cut from the same large picture and lie on one another, so that they meet
/// without a seam; the baker takes them by these names.
/// </summary>
static class PortraitFrame
{
    public const int Width = 900, Height = 1000;
    public const string Bundle = "portraits.bundle", Standing = "Standing";

    public static readonly IReadOnlyList<string>
        Expressions = ["Calm", "Smile", "Laugh", "Surprised", "Worried", "Sad", "Stern"],
        /// <summary>Who looks to the side needs no layer for it.</summary>
        Eyesight = [NPCPortraitSetup.EYES_PLAYER_ID, NPCPortraitSetup.EYES_DOWN_ID];

    /// <summary>Everybody but the player, with the pose that is the person's own.</summary>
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
