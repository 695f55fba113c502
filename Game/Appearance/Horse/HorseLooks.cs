namespace Game;

/// <summary>How a horse looks by its record: what it has inherited, how tall it is, and what it wears.</summary>
static class HorseLooks
{
    /// <summary>In hands: no pony is taller than the first, and the second is all pony.</summary>
    const float TallestPony = 14.2f, SmallPony = 12.2f;

    /// <summary>The one whom the player rides.</summary>
    public static HorseLook Ridden => PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse ? Saddled(horse) : Horses.Bay;

    /// <summary>Ready to be ridden; without tack of its own it wears that of the ranch.</summary>
    public static HorseLook Saddled(HorseModel horse) => new(Coat(horse.Visuals))
    {
        Shape = new(Pony: Math.Clamp((TallestPony - horse.HorseHeight) / (TallestPony - SmallPony), 0, 1)),
        Mane = Enum.TryParse(Worn(horse, HorseCosmeticSlot.Mane)?.Model, out ManeStyle mane) ? mane : default,
        Tack = Tack(horse),
    };

    static HorseCoat Coat(IHorseVisuals horse)
    {
        AHorseGene?[] genes =
        [
            BalancingManager.Get<HorseColourTable>().Get(horse.ColourID), BalancingManager.Get<HorseDilutionTable>().Get(horse.DilutionID),
            BalancingManager.Get<HorsePatternTable>().Get(horse.PatternID), BalancingManager.Get<HorseSootyTable>().Get(horse.SootyID),
            BalancingManager.Get<HorseBlondeTable>().Get(horse.BlondeID),
            BalancingManager.Get<HorseFaceMarkingTable>().Get(horse.FaceMarkingID),
            BalancingManager.Get<HorseGreyPercentageTable>().Get(horse.GreyPercentageID),
        ];
        return new((Pigment)Amount("Pigment"))
        {
            Cream = (int)Amount("Cream"), Dun = Amount("Dun") > 0, Silver = Amount("Silver") > 0,
            Sooty = Amount("Sooty"), Mealy = Amount("Mealy"), Grey = Amount("Grey"), Flecks = Amount("Flecks"),
            Roan = Amount("Roan"), Tobiano = Amount("Tobiano"), Frame = Amount("Frame"), Blanket = Amount("Blanket"),
            Spots = Amount("Spots"),
            Star = Amount("Star"), Stripe = Amount("Stripe"), Snip = Amount("Snip"),
            Socks = new(Sock(horse.LegMarkingFrontRightID), Sock(horse.LegMarkingFrontLeftID), Sock(horse.LegMarkingRearRightID),
                Sock(horse.LegMarkingRearLeftID)),
        };

        // Where two genes do the same, the stronger shows.
        float Amount(string name) => genes.Max(gene => gene?.Coat.GetValueOrDefault(name) ?? 0);
    }

    static float Sock(string id) => BalancingManager.Get<HorseLegMarkingTable>().Get(id)?.Coat.GetValueOrDefault("Sock") ?? 0;

    static HorseTack Tack(HorseModel horse)
    {
        var plain = new HorseTack();
        return new(ColourOf(HorseCosmeticSlot.Saddle, 0) ?? plain.Leather, ColourOf(HorseCosmeticSlot.Blanket, 0) ?? plain.Blanket,
            ColourOf(HorseCosmeticSlot.Blanket, 1) ?? plain.Binding);

        uint? ColourOf(HorseCosmeticSlot slot, int which) =>
            Worn(horse, slot)?.Colours.ElementAtOrDefault(which) is { } hex ? Convert.ToUInt32(hex, 16) : null;
    }

    static HorseCosmeticDef? Worn(HorseModel horse, HorseCosmeticSlot slot) =>
        horse.GetEquippedCosmetic(slot) is { } id ? BalancingManager.Get<HorseCosmeticDefTable>().Get(id) : null;
}
