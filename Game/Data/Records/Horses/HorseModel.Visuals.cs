using Quorvik.Core.KVS;

/// <summary>Everything that determines a horse's look.</summary>
interface IHorseVisuals
{
    string ColourID { get; }
    string DilutionID { get; }
    string GreyPercentageID { get; }
    string SootyID { get; }
    string BlondeID { get; }
    string PatternID { get; }
    string FaceMarkingID { get; }
    string LegMarkingFrontLeftID { get; }
    string LegMarkingFrontRightID { get; }
    string LegMarkingRearLeftID { get; }
    string LegMarkingRearRightID { get; }
    /// <summary>An emptied slot contains an empty ID.</summary>
    IReadOnlyDictionary<HorseCosmeticSlot, string> EquippedCosmetics { get; }
}

partial class HorseModel
{
    public sealed class HorseVisuals : ARecord, IHorseVisuals
    {
        [Saved] public string ColourID { get; set => Set(ref field, value); } = "";
        [Saved] public string DilutionID { get; set => Set(ref field, value); } = "";
        [Saved] public string PatternID { get; set => Set(ref field, value); } = "";
        [Saved] public string SootyID { get; set => Set(ref field, value); } = "";
        [Saved] public string BlondeID { get; set => Set(ref field, value); } = "";
        [Saved] public string GreyPercentageID { get; set => Set(ref field, value); } = "";
        [Saved] public string FaceMarkingID { get; set => Set(ref field, value); } = "";
        [Saved] public string LegMarkingFrontLeftID { get; set => Set(ref field, value); } = "";
        [Saved] public string LegMarkingFrontRightID { get; set => Set(ref field, value); } = "";
        [Saved] public string LegMarkingRearLeftID { get; set => Set(ref field, value); } = "";
        [Saved] public string LegMarkingRearRightID { get; set => Set(ref field, value); } = "";
        [Saved] public RecordMap<HorseCosmeticSlot, string> EquippedCosmetics { get; } = [];

        IReadOnlyDictionary<HorseCosmeticSlot, string> IHorseVisuals.EquippedCosmetics => EquippedCosmetics;

        public void CopyFrom(IHorseVisuals other)
        {
            (ColourID, DilutionID, PatternID) = (other.ColourID, other.DilutionID, other.PatternID);
            (SootyID, BlondeID) = (other.SootyID, other.BlondeID);
            (GreyPercentageID, FaceMarkingID) = (other.GreyPercentageID, other.FaceMarkingID);
            (LegMarkingFrontLeftID, LegMarkingFrontRightID) = (other.LegMarkingFrontLeftID, other.LegMarkingFrontRightID);
            (LegMarkingRearLeftID, LegMarkingRearRightID) = (other.LegMarkingRearLeftID, other.LegMarkingRearRightID);
            EquippedCosmetics.Replace(other.EquippedCosmetics);
        }

        /// <summary>Compares only the coats, not the cosmetics.</summary>
        public bool Equals(IHorseVisuals other) => Genes == GenesOf(other);

        /// <summary>Null takes off the current cosmetic. Returns false when nothing changes.</summary>
        public bool EquipCosmetic(HorseCosmeticSlot slot, string? cosmeticID) => EquippedCosmetics.Put(slot, cosmeticID);

        /// <summary>Removes all cosmetics except mane and tail.</summary>
        public void RemoveAllTack()
        {
            for (var slot = HorseCosmeticSlot.Saddle; slot < HorseCosmeticSlot.Count; slot++)
                if (slot is not (HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail)) EquippedCosmetics[slot] = "";
        }

        /// <summary>Identifies the coat: horses with equal genes look the same, apart from size and cosmetics.</summary>
        public string Genes => GenesOf(this);

        /// <summary>The genes of the coat as they are sent with the statistics.</summary>
        public string GetQemString() => Genes;

        static string GenesOf(IHorseVisuals look) => string.Join('~', look.ColourID, look.DilutionID, look.GreyPercentageID, look.SootyID,
            look.BlondeID, look.PatternID, look.FaceMarkingID, look.LegMarkingFrontLeftID, look.LegMarkingFrontRightID,
            look.LegMarkingRearLeftID, look.LegMarkingRearRightID);
    }
}
