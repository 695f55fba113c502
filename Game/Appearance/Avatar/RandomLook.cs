namespace Game;

/// <summary>Dresses people by lot. Whatever comes out has to fit.</summary>
static class RandomLook
{
    static readonly uint[] s_colours = [0xE9E4D8, 0x2B3A58, 0xA8443A, 0x8FAF98, 0xC8623F, 0x4C6A8C, 0xD39A5E, 0x54585E, 0x9A6478,
        0x6F8068, 0xF3DFB4, 0x5A3E2E],
        s_leathers = [0x4A3022, 0x2A211E, 0x7A5234, 0x9A6B42, 0x3A3A3C],
        s_skins = [0xF3D3BD, 0xEDC3A4, 0xDDB08A, 0xC9986E, 0xA8754E, 0x85573A, 0x5E3E2C],
        s_hairs = [0x1C1614, 0x2A1D18, 0x3E2A20, 0x5A3722, 0xA8502C, 0x8A5A34, 0xC99A5C];
    static readonly string[] s_hair = ["Short", "Pixie", "Bob", "Shoulders", "Long", "Curls", "Cloud", "Ponytail", "LowPonytail", "Plait",
        "TwoPlaits", "Bun", "TopKnot"],
        s_tops = ["TankTop", "TShirt", "LongSleeves", "RollNeck", "Polo", "Shirt", "Blouse", "ShowShirt"],
        s_jackets = ["QuiltedVest", "Waistcoat", "Hoodie", "Jumper", "ShowJacket", "Cardigan", "LongCoat", "Poncho"],
        s_bottoms = ["Breeches", "FullSeat", "Leggings", "Shorts", "Jeans", "Sweatpants", "Dungarees", "Skirt", "RidingSkirt"],
        s_feet = ["TallBoots", "FieldBoots", "Wellingtons", "ShortBoots", "LacedBoots", "HalfChaps", "CowboyBoots", "Sneakers"],
        s_hats = ["Helmet", "VelvetHelmet", "AiredHelmet", "SunHat", "CowboyHat", "Boater", "FeltHat", "Cap", "FlatCap", "Beanie",
            "Kerchief", "FlowerCrown"],
        s_necks = ["Scarf", "Bandana", "Twilly"], s_socks = ["KneeSocks", "CrewSocks", "AnkleSocks", "Tights"];

    public static AvatarLook Next(Random random)
    {
        T One<T>(T[] of) => of[random.Next(of.Length)];
        float Some() => random.NextSingle() * 2 - 1;
        var worn = new List<Worn>();
        void Perhaps(double chance, string[] garments, uint[] colours)
        {
            if (random.NextDouble() < chance)
                worn.Add(new(One(garments), One(colours), One(colours)) { Weave = (Weave)random.Next(4), Second = One(s_colours),
                    Size = 0.025f + 0.03f * random.NextSingle() });
        }
        Perhaps(1, s_tops, s_colours);
        Perhaps(0.5, s_jackets, s_colours);
        Perhaps(1, s_bottoms, s_colours);
        Perhaps(1, s_feet, s_leathers);
        Perhaps(0.4, s_socks, s_colours);
        Perhaps(0.6, s_hats, s_colours);
        Perhaps(0.3, s_necks, s_colours);
        return new()
        {
            Build = new(Some(), Some(), Some(), Some(), Some()), Hair = One(s_hair), Skin = One(s_skins), HairColour = One(s_hairs),
            Clothes = [.. worn],
        };
    }
}
