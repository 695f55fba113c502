using Quorvik.Core.KVS;

/// <summary>The traits of a horse.</summary>
partial class HorseModel
{
    /// <summary>A trait of a horse and its progress.</summary>
    public sealed class HorseTraitState : ARecord
    {
        [Saved] public string TraitID { get; init; } = "";
        [Saved] public int TraitIndex { get; init; } = -1;
        [Saved("m_rarity")] public Rarity TraitRarity { get; init; } = Rarity.Undefined;
        [Saved] public bool SignatureTrait { get; init; }

        [Saved] int Level { get; set => Set(ref field, value); } = 1;

        [Saved] public PlayerTaskType LevelUpTaskType { get; set => Set(ref field, value); }
        [Saved] public GameMode LevelUpTaskGameMode { get; set => Set(ref field, value); } = GameMode.Any;
        /// <summary>Null until a cost has been chosen.</summary>
        [Saved] public string? LevelUpCostItemID { get; set => Set(ref field, value); }
        [Saved] public int LevelUpCostItemAmount { get; set => Set(ref field, value); } = -1;
        /// <summary>The same value under a second name; either of them is read from saved games.</summary>
        [Saved("LevelUpCostItemAmount")] int SameAmount { get => LevelUpCostItemAmount; set => LevelUpCostItemAmount = value; }
        [Saved] public bool TaskCompleteBadgeDismissed { get; set => Set(ref field, value); }
        [Saved] public bool ItemReadyBadgeDismissed { get; set => Set(ref field, value); }

        /// <summary>The horse with this trait; null when it isn't in the list of a horse.</summary>
        public HorseModel? Horse => Owner?.Owner as HorseModel;

        /// <summary>Starts at 1. Setting it shows both badges again.</summary>
        public int TraitLevel
        {
            get => Level;
            set
            {
                Level = value;
                TaskCompleteBadgeDismissed = ItemReadyBadgeDismissed = false;
            }
        }

        [Saved("MaxLevel", IsView = true)] public int MaxLevel => SignatureTrait ? 1 : (int)TraitRarity + 1;
        [Saved("IsMaxLevel", IsView = true)] public bool IsMaxLevel => TraitLevel >= MaxLevel;
        /// <summary>The index of this level's value in the trait's table row.</summary>
        public int TraitLevelValueIndex => TraitLevel - 1;
    }
}
