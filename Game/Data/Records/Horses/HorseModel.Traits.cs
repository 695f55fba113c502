using Quorvik.Core.KVS;

partial class HorseModel
{
    /// <summary>A trait of a horse, and how far it has come.</summary>
    public sealed class HorseTraitState : ARecord
    {
        [Saved] public string TraitID { get; init; } = "";
        [Saved] public int TraitIndex { get; init; } = -1;
        [Saved("m_rarity")] public Rarity TraitRarity { get; init; } = Rarity.Undefined;
        [Saved] public bool SignatureTrait { get; init; }

        /// <summary>From 1. A new level shows both badges again.</summary>
        [Saved("m_level")]
        public int TraitLevel
        {
            get;
            set
            {
                Set(ref field, value);
                TaskCompleteBadgeDismissed = ItemReadyBadgeDismissed = false;
            }
        } = 1;

        [Saved] public PlayerTaskType LevelUpTaskType { get; set => Set(ref field, value); }
        [Saved] public GameMode LevelUpTaskGameMode { get; set => Set(ref field, value); } = GameMode.Any;
        /// <summary>Null while no cost is chosen.</summary>
        [Saved] public string? LevelUpCostItemID { get; set => Set(ref field, value); }
        [Saved] public int LevelUpCostItemAmount { get; set => Set(ref field, value); } = -1;
        [Saved] public bool TaskCompleteBadgeDismissed { get; set => Set(ref field, value); }
        [Saved] public bool ItemReadyBadgeDismissed { get; set => Set(ref field, value); }

        public int MaxLevel => SignatureTrait ? 1 : (int)TraitRarity + 1;
        public bool IsMaxLevel => TraitLevel >= MaxLevel;
        /// <summary>The place of this level's value in the trait's row.</summary>
        public int TraitLevelValueIndex => TraitLevel - 1;
    }
}
