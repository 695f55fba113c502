namespace Game;

/// <summary>Turns what riders have chosen into how they look.</summary>
static class AvatarPieces
{
    /// <summary>
    /// A rider in what she wears, with the usual things in places that are never empty. Without any she is dressed to be seen.
    /// </summary>
    public static AvatarLook Dress(IAvatarVisuals visuals)
    {
        if (visuals.EquippedCosmetics.Count == 0) return Avatars.Rider;
        var look = new AvatarLook();
        foreach (var slot in BalancingManager.Get<AvatarCosmeticSlotDefTable>().Rows)
            if (visuals.EquippedCosmetics.GetValueOrDefault(slot.Slot,
                slot.MandatoryEquipped ? slot.DefaultCosmeticID : "") is { Length: > 0 } id)
                look = look.With(id);
        return look;
    }

    /// <summary>By the ids of their cosmetics, as outfits name them.</summary>
    public static AvatarLook Dress(IEnumerable<string> cosmeticIDs, AvatarLook person) => cosmeticIDs.Aggregate(person, With);

    static AvatarLook With(this AvatarLook look, string cosmeticID) =>
        BalancingManager.Get<AvatarCosmeticDefTable>().Get(cosmeticID) is { } piece ? look.With(piece) : look;

    /// <summary>The same person with this on.</summary>
    public static AvatarLook With(this AvatarLook look, AvatarCosmeticDef piece) => piece.Slot switch
    {
        AvatarCosmeticSlot.Hair => look with { Hair = piece.Model },
        AvatarCosmeticSlot.HairColour => look with { HairColour = Hex(piece.Colours[0]) },
        AvatarCosmeticSlot.Face => look with { Face = piece.Model, Freckles = piece.Freckles },
        AvatarCosmeticSlot.EyeColour => look with { Eyes = Hex(piece.Colours[0]) },
        AvatarCosmeticSlot.SkinColour => look with { Skin = Hex(piece.Colours[0]) },
        AvatarCosmeticSlot.Body => look with { Build = new(piece.Build[0], piece.Build[1], piece.Build[2], piece.Build[3],
            piece.Build[4]) },
        _ => look with { Clothes = [.. look.Clothes, Sewn(piece)] },
    };

    static Worn Sewn(AvatarCosmeticDef piece) =>
        new(piece.Model, [.. piece.Colours.Select(Hex)]) { Weave = piece.Weave, Second = piece.Second == "" ? 0 : Hex(piece.Second),
            Size = piece.Size };

    static uint Hex(string colour) => Convert.ToUInt32(colour, 16);
}
