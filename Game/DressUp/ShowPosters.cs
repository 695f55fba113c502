/// <summary>
/// The riders and horses on the cards of competitions that the player hasn't entered, one pair for each theme. The poses are those of the
/// posters "show_horse", "show_rider" and "show_both".
/// </summary>
static class ShowPosters
{
    public const string Members = "members";

    readonly record struct Look(string Theme, string Surroundings, HorseVisualsModelPreset Coat, string Tack, string Hair, string Clothes);

    static readonly Look[] s_looks =
    [
        new("classic", "classic", Coat("black", "star_small"), "saddle_dusk_epic bridle_dusk_epic blanket_oat_epic boots_dusk_epic",
            "hair_bun hair_colour_dark_brown",
            "velvet_helmet_dusk show_shirt_oat show_jacket_dusk breeches_white tall_boots_black"),
        new("country", "ranch", Coat("bay", "None"), "saddle_walnut_common bridle_walnut_common blanket_moss_common collar_walnut_common",
            "hair_plait hair_colour_chestnut", "flat_cap_tweed shirt_ticking waistcoat_tweed dungarees_river wellingtons_frog"),
        new("western", "barrels", Coat("chestnut", "blaze", pattern: "tobiano"), "saddle_honey_rare bridle_honey_rare "
            + "blanket_rosehip_rare collar_honey_rare",
            "hair_long hair_colour_blond", "cowboy_hat_hay shirt_lumberjack jeans_river cowboy_boots_peat wild_rag_red"),
        new("sporty", "flags", Coat("chestnut", "star_small"), "saddle_crow_uncommon bridle_crow_uncommon blanket_river_common "
            + "boots_river_common", "hair_ponytail hair_colour_black", "aired_helmet_oat polo_oat leggings_dots half_chaps_crow"),
        new("cosy", "wood", Coat("bay", "None", dilution: "dun"), "saddle_chestnut_uncommon bridle_chestnut_uncommon "
            + "blanket_apple_uncommon boots_walnut_uncommon", "hair_shoulders hair_colour_copper",
            "beanie_lantern roll_neck_oat jumper_fisher leggings_pine laced_boots_peat scarf_berry"),
        new("meadow", "meadow", Coat("flaxen_chestnut", "blaze", legs: "sock"), "saddle_honey_rare bridle_honey_rare "
            + "blanket_clover_uncommon",
            "hair_two_plaits hair_colour_dark_blond", "sun_hat_hay blouse_oat skirt_clover short_boots_brown"),
        new("festive", "midsummer", Coat("chestnut", "star_small", dilution: "cream"), "saddle_honey_legendary bridle_honey_legendary "
            + "blanket_lantern_legendary collar_birch_legendary", "hair_curls hair_colour_bay",
            "flower_crown_lantern blouse_oat long_skirt_moss short_boots_brown twilly_gold"),
        new("story_midsummer", "midsummer", Coat("black", "blaze", dilution: "cream"), "saddle_birch_legendary bridle_birch_epic "
            + "blanket_dusk_legendary collar_birch_legendary", "hair_cloud hair_colour_black",
            "flower_crown_sky blouse_sky long_skirt_sky short_boots_black twilly_sky"),
    ];

    public static IReadOnlyList<string> Themes => [.. s_looks.Select(look => look.Theme)];

    public static string NameOf(string theme, string poster) => $"{poster}/{theme}";

    public static void AddTo(Dictionary<string, PosterSetPreset> presets)
    {
        foreach (var look in s_looks)
            foreach (string poster in (ReadOnlySpan<string>)["show_horse", "show_rider", "show_both"])
                presets[NameOf(look.Theme, poster)] = presets[poster] with
                {
                    EnvironmentSetId = look.Surroundings, AvatarVisual = Rider(look),
                    PrimaryHorseVisual = look.Coat with { Cosmetics = Tack(look) },
                };
    }

    static AvatarVisualsModelPreset Rider(Look look) => new(
    [
        new(AvatarCosmeticSlot.Face, "face_merry"), new(AvatarCosmeticSlot.Body, "body_middle"),
        new(AvatarCosmeticSlot.SkinColour, "skin_3"), new(AvatarCosmeticSlot.EyeColour, "eyes_brown"),
        .. Worn($"{look.Hair} {look.Clothes}", SlotOfClothes),
    ]);

    static CosmeticData<HorseCosmeticSlot>[] Tack(Look look) =>
        [new(HorseCosmeticSlot.Mane, "mane_long"), new(HorseCosmeticSlot.Tail, "tail_long"), .. Worn(look.Tack, SlotOfTack)];

    static IEnumerable<CosmeticData<TSlot>> Worn<TSlot>(string ids, Func<string, TSlot> slotOf) where TSlot : struct, Enum =>
        ids.Split(' ').Select(id => new CosmeticData<TSlot>(slotOf(id), id));

    static AvatarCosmeticSlot SlotOfClothes(string id) => BalancingManager.Get<AvatarCosmeticDefTable>().Get(id)?.Slot ?? default;
    static HorseCosmeticSlot SlotOfTack(string id) => BalancingManager.Get<HorseCosmeticDefTable>().Get(id)?.Slot ?? default;

    static HorseVisualsModelPreset Coat(string colour, string face, string dilution = "None", string pattern = "None",
        string legs = "None") => new()
    {
        ColourID = colour, DilutionID = dilution, PatternID = pattern, FaceMarkingID = face,
        LegMarkingFrontLeftID = legs, LegMarkingFrontRightID = legs, LegMarkingRearLeftID = legs, LegMarkingRearRightID = legs,
    };
}
