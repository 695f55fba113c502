using Quorvik.Assets;

/// <summary>The visuals of all cosmetics for people: those of the design table and those of the characters in the valley.</summary>
static class AvatarDatabases
{
    public static AvatarVisualsDatabase Visuals => s_visuals ??= Read();

    static AvatarVisualsDatabase? s_visuals;

    [AtStart]
    static void Reset() => s_visuals = null;

    public static AvatarCosmeticsDatabase ReadCosmetics()
    {
        var all = new AvatarCosmeticsDatabase();
        foreach (var piece in BalancingManager.Get<AvatarCosmeticDefTable>().Rows)
            if (IsWorn(piece.Slot)) all.Cosmetics[piece.CosmeticID] = new(RiderBundles.Wardrobe, piece.CosmeticID);
        foreach (string id in ValleyPeople.Wardrobe.Keys) all.Cosmetics[id] = new(RiderBundles.Wardrobe, id);
        return all;
    }

    /// <summary>Returns false for slots that belong to the body, such as the colour of the skin.</summary>
    public static bool IsWorn(AvatarCosmeticSlot slot) => slot is not (AvatarCosmeticSlot.HairColour or AvatarCosmeticSlot.EyeColour
        or AvatarCosmeticSlot.Body or AvatarCosmeticSlot.SkinColour);

    static AvatarVisualsDatabase Read()
    {
        var all = new AvatarVisualsDatabase();
        foreach (var piece in BalancingManager.Get<AvatarCosmeticDefTable>().Rows)
            switch (piece.Slot)
            {
                case AvatarCosmeticSlot.HairColour: all.HairColors[piece.CosmeticID] = AvatarTemplates.Hex(piece.Colours[0]); break;
                case AvatarCosmeticSlot.EyeColour: all.EyeColorResources[piece.CosmeticID] = Eyes(piece.CosmeticID); break;
                case AvatarCosmeticSlot.SkinColour: all.SkinColorResources[piece.CosmeticID] = Skin(piece.CosmeticID); break;
                case AvatarCosmeticSlot.Body: all.BodyTypes[piece.CosmeticID] = Shape([.. piece.Build]); break;
            }
        foreach (var person in ValleyPeople.All)
        {
            all.HairColors[person.BodyID] = Colour.Hex(person.HairColour);
            all.EyeColorResources[person.BodyID] = Eyes(person.BodyID);
            all.SkinColorResources[person.BodyID] = Skin(person.BodyID);
            all.BodyTypes[person.BodyID] = Shape([.. Enumerable.Range(0, BodyBuild.Units.Length).Select(unit => person.Build[unit])]);
        }
        return all;
    }

    static TextureResourceField Eyes(string id) => new(RiderBundles.Wardrobe, $"Eyes/{id}");
    static TextureResourceField Skin(string id) => new(RiderBundles.Wardrobe, $"Skin/{id}");

    static DeformationCageModifier.ShapeWeight[] Shape(float[] build) =>
        [.. BodyBuild.Units.Select((unit, i) => new DeformationCageModifier.ShapeWeight(unit.Name, build[i]))];
}
