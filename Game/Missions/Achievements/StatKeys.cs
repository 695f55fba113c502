/// <summary>The keys of all statistics. They are part of saved games, so they must never change.</summary>
static class StatKeys
{
    public const string
        Rescued = "stat.horse.rescued", Added = "stat.horse.added", MaxBondLevel = "stat.horse.max_bond_level",
        EventsCompleted = "stat.event.completed.total", EventsMaxed = "stat.event.maxed.total", EightStarShows = "stat.style_event.8_star",
        CosmeticsAdded = "stat.cosmetic.added.total", HorseCosmeticsAdded = "stat.cosmetic.horse.added.total",
        AvatarCosmeticsAdded = "stat.cosmetic.avatar.added.total",
        Trades = "stat.trade.completed", Ingredients = "stat.ingredient.collected", MaxTraitLevel = "stat.trait.max_level",
        HighestChapter = "stat.chapter.highest";

    /// <summary>The game modes.</summary>
    public const string TimeTrial = "time_trial", BarrelRace = "barrel_race", FlagChase = "flag_chase", StyleEvent = "style_event";

    public static string EventCompleted(string type) => $"stat.event.completed.{type}";
    public static string EventMaxed(string type) => $"stat.event.maxed.{type}";
    public static string HorseCosmeticAdded(HorseCosmeticSlot slot) => $"stat.cosmetic.horse.added.{slot}";
    public static string AvatarCosmeticAdded(AvatarCosmeticSlot slot) => $"stat.cosmetic.avatar.added.{slot}";
}
