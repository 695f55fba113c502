/// <summary>The words that events use as values.</summary>
sealed partial class HxAnalytics
{
    public enum CountType { Impression, Click, Conversion, Skip, Nofill, OfferClick }
    public enum TransactionType { Spent, Gained }
    public enum EquipType { Obtained, Equip, Unequip, Error = 99 }
    public enum FunnelType { FTUE, NPCR, BRLR, TRAD, UPGD }
    public enum CompletionStatus { Quit, Completed, CompletedNotRegistered, SubscriberBonus }
    public enum ProgressType { Reward, Progress, LevelUp }

    public enum ProgressSubtype
    {
        UNKNOWN,
        Calendar,
        Mission,
        Closet,
        Player,
        Trait,
        Collection,
        FlagChase,
        BarrelRacing,
        DressUp,
        Bond,
    }
}
