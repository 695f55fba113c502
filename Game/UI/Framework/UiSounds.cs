/// <summary>The sounds of the interface, by the names they have in the sound bundle; one that is missing is silence.</summary>
static class UiSounds
{
    public const string
        PopupPositive = "PopupPositive", PopupNegative = "PopupNegative",
        ButtonPressed = "ButtonPressed", ButtonReleased = "ButtonReleased", CallPressed = "CallPressed", CallReleased = "CallReleased",
            Typing = "Typing",
        Open = "Open", Close = "Close", PageTurn = "PageTurn", CardFlip = "CardFlip", Toast = "Toast",
        CompCard = "CompCard", MemberCompCard = "MemberCompCard",
        FlyUp = "FlyUp", Reward = "Reward", LevelUp = "LevelUp", Trade = "Trade", Purchase = "Purchase",
        Offer = "Offer", OwnOffer = "OwnOffer",
        Star = "Star", StarFill = "StarFill", StickerDeleted = "StickerDeleted", Stamp = "Stamp",
        ConversationStart = "ConversationStart", StoryMission = "StoryMission", Clothes = "Clothes", Tack = "Tack", Hair = "Hair",
        BondLevelUp = "BondLevelUp", TraitLevelUp = "TraitLevelUp", TraitTask = "TraitTask";

    /// <summary>From common to epic, and at last for what only one horse can do.</summary>
    public static readonly IReadOnlyList<string> Traits = ["TraitCommon", "TraitUncommon", "TraitRare", "TraitEpic", "TraitSignature"];

    public static void Play(string name) => Audio.Once(Bundle.Find<SoundEvent>(name));
}
