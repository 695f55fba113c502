using static AvatarCosmeticSlot;

/// <summary>The characters of the story, in their usual clothes.</summary>
static class ValleyPeople
{
    static readonly AvatarCosmeticDef s_longCoat = Cloth("LongCoat", 0x7C6A48, 0x5E4F36);

    public static readonly ValleyPerson
        Zephine = new("Zephine")
        {
            Hair = "Plait", Height = 1.80f, Build = new(0.5f, -0.2f, 0.2f, 0, 0.1f), Mood = Mood.Amused, Lively = 0.85f,
            Best = (OverTop, [s_longCoat, Cloth("Gloves", 0x7A5230)]),
            Skin = 0x70472F, Eyes = 0x4A2A16, HairColour = 0xEDE8DE, Traits = new() { Brows = 0xB8AFA2, Rosy = 0.5f },
            Clothes =
            {
                [Top] = [Cloth("Shirt", 0xE8DCC2, 0xCDBD9C)],
                [OverTop] = [s_longCoat, Cloth("OneGlove", 0x7A5230)],
                [Bottoms] = [Cloth("Breeches", 0x4B4A44, 0x3A3934)], [Footwear] = [Cloth("TallBoots", 0x4A3020, 0x2A1B12)],
            },
        },
        Calyra = new("Calyra")
        {
            Hair = "Pixie", Height = 1.69f, Head = 1.02f, Build = new(0.1f, -0.7f, -0.4f, -0.7f, -0.5f), Mood = Mood.Thoughtful,
            Lively = 0.88f,
            Skin = 0xC4946A, Eyes = 0x5C6B3C, HairColour = 0x1E1A18, Traits = new() { Rosy = 0.6f },
            Clothes =
            {
                [Top] = [Cloth("TShirt", 0xCFC7A8)], [OverTop] = [Cloth("Hoodie", 0x6B7350, 0x58603F)],
                [Bottoms] = [Cloth("Leggings", 0x4A4038)], [Footwear] = [Cloth("LacedBoots", 0x6A4A32, 0x33241A)],
            },
        },
        Dorin = new("Dorin")
        {
            Hair = "Short", Height = 1.83f, Build = new(2.2f, -1, 1.8f, 0.2f, 1.3f), Mood = Mood.Amused,
            Skin = 0xC08F68, Eyes = 0x6A4A28, HairColour = 0x33241B, Traits = new() { Rosy = 0.8f, Stubble = 0.8f },
            Clothes =
            {
                [Top] = [Cloth("Shirt", 0x9A4F3E, 0x8A4636) with { Weave = Weave.Check, Second = "5E2F2A", Size = 0.05f }],
                [OverTop] = [Cloth("Apron", 0x8F6740, 0x5A3E28)], [Bottoms] = [Cloth("Jeans", 0x51606E)],
                [Footwear] = [Cloth("LacedBoots", 0x5A4030, 0x2A1E16)],
            },
        },
        Pimsy = new("Pimsy")
        {
            Hair = "TopKnot", Height = 1.40f, Head = 1.22f, Build = new(-1, -2.6f, 0.2f, -1.9f, -0.4f), Mood = Mood.Happy, Lively = 1.12f,
            Skin = 0xD3A178, Eyes = 0x7A5228, HairColour = 0x5B3A24, Traits = new() { Freckles = 0.8f, Rosy = 1.3f },
            Clothes =
            {
                [Top] = [Cloth("Shirt", 0xF1E4C6) with { Weave = Weave.Stripes, Second = "C96F4A" }],
                [Bottoms] = [Cloth("Dungarees", 0x5F7F92, 0x4F6D80, 0xD8B25C)], [Footwear] = [Cloth("Wellingtons", 0xD9A13B, 0x6E5426)],
            },
        },
        Vessa = new("Vessa")
        {
            Hair = "Bob", Height = 1.70f, Lively = 0.9f, Best = (Hat, [Cloth("Boater", 0xE9DDBF, 0x2B3A5C)]), Head = 1.02f,
            Build = new(0.1f, 0.2f, -0.1f, 0, -0.2f),
            Skin = 0xF1D2BE, Eyes = 0x6F8FA6, HairColour = 0xC9CBCC, Traits = new() { Brows = 0x9A9490, Rosy = 0.8f },
            Clothes =
            {
                [Top] = [Cloth("ShowShirt", 0xF6F2EA)], [OverTop] = [Cloth("ShowJacket", 0x2B3A5C, 0x202C48, 0xD2BC84)],
                [Bottoms] = [Cloth("Breeches", 0xF0E9DA, 0xDED3BD)], [Footwear] = [Cloth("TallBoots", 0x2A2120, 0x15110F)],
            },
        },
        Yolet = new("Yolet")
        {
            Hair = "Curls", Height = 1.72f, Head = 1.02f, Build = new(0.2f, 0, -0.2f, 0.1f, 0.1f), Mood = Mood.Determined, Lively = 1.08f,
            Skin = 0xA26D49, Eyes = 0x5A3418, HairColour = 0x33211A, Traits = new() { Freckles = 0.3f, Rosy = 0.8f },
            Clothes =
            {
                [Top] = [Cloth("Blouse", 0xF6EEDC)], [OverTop] = [Cloth("QuiltedVest", 0xD0603C, 0x8E3D28)],
                [Bottoms] = [Cloth("Breeches", 0xD2C09A, 0xAF9A72)], [Footwear] = [Cloth("TallBoots", 0x6B4A34, 0x8C7456)],
            },
        },
        Tamsa = new("Tamsa")
        {
            Hair = "Bun", Height = 1.48f, Head = 1.10f, Build = new(-0.9f, 0.4f, 1.2f, 0.4f, -0.8f), Mood = Mood.Amused, Lively = 1.05f,
            Skin = 0xB98258, Eyes = 0x4E5A4A, HairColour = 0xE6E2DA, Traits = new() { Brows = 0xCFC8BC, Rosy = 1.3f },
            Clothes =
            {
                [Top] = [Cloth("Shirt", 0x8A5A6A, 0xD9C08A)], [OverTop] = [Cloth("Poncho", 0xC98A3E, 0x8E3F38)],
                [Neckwear] = [Cloth("LowWrap", 0x4F7C7A), Cloth("MiddleWrap", 0xD9B45A), Cloth("HighWrap", 0xA8443A)],
                [Hat] = [Cloth("Kerchief", 0xDDBB6A, 0xA8443A) with { Weave = Weave.Check, Second = "C0703E", Size = 0.022f }],
                [Bottoms] = [Cloth("LongSkirt", 0x7A5062, 0xC98A3E)], [Footwear] = [Cloth("ShortBoots", 0x4A3428, 0x2A1E16)],
            },
        };

    public static readonly ValleyPerson[] All = [Zephine, Calyra, Dorin, Pimsy, Vessa, Yolet, Tamsa];

    /// <summary>
    /// The parts of their clothes, by cosmetic ID; one ID can stand for several garments. Also contains the linen head of the mannequin.
    /// </summary>
    public static readonly Dictionary<string, AvatarCosmeticDef[]> Wardrobe =
        All.SelectMany(person => person.Wardrobe).Append((ID: "mannequin_head", Parts: new[] { Cloth("DressForm", 0xDCCFB6) }))
            .ToDictionary(thing => thing.ID, thing => thing.Parts);

    /// <summary>The painted details of their faces, by name.</summary>
    public static readonly Dictionary<string, FaceTraits> Traits = All.ToDictionary(person => person.Name, person => person.Traits);

    static AvatarCosmeticDef Cloth(string model, params uint[] colours) =>
        new() { Model = model, Colours = [.. colours.Select(colour => colour.ToString("X6"))] };
}
