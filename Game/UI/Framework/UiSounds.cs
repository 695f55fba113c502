/// <summary>The names of the interface sounds in the sound bundle. If a sound is missing, nothing is played.</summary>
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

    /// <summary>One sound for each rarity from common to epic, and the last one for signature traits.</summary>
    public static readonly IReadOnlyList<string> Traits = ["TraitCommon", "TraitUncommon", "TraitRare", "TraitEpic", "TraitSignature"];

    public static void Play(string name) => Audio.Once(Bundle.Find<SoundEvent>(name));
}
