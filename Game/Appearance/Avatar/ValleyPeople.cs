namespace Game;

/// <summary>The people of the dale, as they look on any day.</summary>
static class ValleyPeople
{
    public static readonly AvatarLook
        Zephine = new()
        {
            Face = "Zephine", Hair = "Plait", Height = 1.80f, Build = new(0.5f, -0.2f, 0.2f, 0, 0.1f),
            Skin = 0x70472F, Eyes = 0x4A2A16, HairColour = 0xEDE8DE, Brows = 0xB8AFA2, Rosy = 0.5f, Mood = Mood.Amused,
            Clothes = [new("Shirt", 0xE8DCC2, 0xCDBD9C), new("LongCoat", 0x7C6A48, 0x5E4F36), new("OneGlove", 0xC79B5E),
                new("Breeches", 0x4B4A44, 0x3A3934), new("TallBoots", 0x4A3020, 0x2A1B12)],
        },
        Calyra = new()
        {
            Face = "Calyra", Hair = "Pixie", Height = 1.69f, Head = 1.02f, Build = new(0.1f, -0.7f, -0.4f, -0.7f, -0.5f),
            Skin = 0xC4946A, Eyes = 0x5C6B3C, HairColour = 0x1E1A18, Rosy = 0.6f, Mood = Mood.Thoughtful,
            Clothes = [new("TShirt", 0xCFC7A8), new("Hoodie", 0x6B7350, 0x58603F), new("Leggings", 0x4A4038),
                new("LacedBoots", 0x6A4A32, 0x33241A)],
        },
        Dorin = new()
        {
            Face = "Dorin", Hair = "Short", Height = 1.83f, Build = new(2.2f, -1, 1.8f, 0.2f, 1.3f),
            Skin = 0xC08F68, Eyes = 0x6A4A28, HairColour = 0x33241B, Rosy = 0.8f, Stubble = 0.8f, Mood = Mood.Amused,
            Clothes =
            [
                new("Shirt", 0x9A4F3E, 0x8A4636) { Weave = Weave.Check, Second = 0x5E2F2A, Size = 0.05f }, new("Jeans", 0x51606E),
                new("Apron", 0x8F6740, 0x5A3E28),
                new("LacedBoots", 0x5A4030, 0x2A1E16),
            ],
        },
        Pimsy = new()
        {
            Face = "Pimsy", Hair = "TopKnot", Height = 1.40f, Head = 1.22f, Build = new(-1, -2.6f, 0.2f, -1.9f, -0.4f),
            Skin = 0xD3A178, Eyes = 0x7A5228, HairColour = 0x5B3A24, Freckles = 0.8f, Rosy = 1.3f, Mood = Mood.Happy,
            Clothes =
            [
                new("Shirt", 0xF1E4C6) { Weave = Weave.Stripes, Second = 0xC96F4A }, new("Dungarees", 0x5F7F92, 0x4F6D80, 0xD8B25C),
                new("Wellingtons", 0xD9A13B, 0x6E5426),
            ],
        },
        Vessa = new()
        {
            Face = "Vessa", Hair = "Bob", Height = 1.70f, Head = 1.02f, Build = new(0.1f, 0.2f, -0.1f, 0, -0.2f),
            Skin = 0xF1D2BE, Eyes = 0x6F8FA6, HairColour = 0xC9CBCC, Brows = 0x9A9490, Rosy = 0.8f,
            Clothes = [new("ShowShirt", 0xF6F2EA), new("ShowJacket", 0x2B3A5C, 0x202C48, 0xD2BC84), new("Breeches", 0xF0E9DA, 0xDED3BD),
                new("TallBoots", 0x2A2120, 0x15110F)],
        },
        Yolet = new()
        {
            Face = "Yolet", Hair = "Curls", Height = 1.72f, Head = 1.02f, Build = new(0.2f, 0, -0.2f, 0.1f, 0.1f),
            Skin = 0xA26D49, Eyes = 0x5A3418, HairColour = 0x33211A, Freckles = 0.3f, Rosy = 0.8f, Mood = Mood.Determined,
            Clothes = [new("Blouse", 0xF6EEDC), new("QuiltedVest", 0xD0603C, 0x8E3D28), new("Breeches", 0xD2C09A, 0xAF9A72),
                new("TallBoots", 0x6B4A34, 0x8C7456)],
        },
        Tamsa = new()
        {
            Face = "Tamsa", Hair = "Bun", Height = 1.48f, Head = 1.10f, Build = new(-0.9f, 0.4f, 1.2f, 0.4f, -0.8f),
            Skin = 0xB98258, Eyes = 0x4E5A4A, HairColour = 0xE6E2DA, Brows = 0xCFC8BC, Rosy = 1.3f, Mood = Mood.Amused,
            Clothes =
            [
                new("Shirt", 0x8A5A6A, 0xD9C08A), new("LongSkirt", 0x7A5062, 0xC98A3E), new("Poncho", 0xC98A3E, 0x8E3F38),
                new("LowWrap", 0x4F7C7A),
                new("MiddleWrap", 0xD9B45A), new("HighWrap", 0xA8443A),
                new("Kerchief", 0xDDBB6A, 0xA8443A) { Weave = Weave.Check, Second = 0xC0703E, Size = 0.022f },
                new("ShortBoots", 0x4A3428, 0x2A1E16),
            ],
        };

    /// <summary>By the names that conversations use.</summary>
    public static readonly (string Name, AvatarLook Look)[] All =
    [
        ("Zephine", Zephine), ("Calyra", Calyra), ("Dorin", Dorin), ("Pimsy", Pimsy), ("Vessa", Vessa), ("Yolet", Yolet), ("Tamsa", Tamsa),
    ];
}
