/// <summary>Adds eight horses to the stables of the practice game; the one called Hazel is ridden.</summary>
static class PracticeHorses
{
    const string Nothing = "None";
    /// <summary>
    /// Seconds, the unit in which AddHorse counts back from the clock time.
    /// </summary>
    const long Day = 24 * 60 * 60;

    /// <summary>
    /// The base that the entries below copy, so each states just what differs; colour, attributes
    /// and traits are not set here and come from the entry. It must stay above s_others, because
    /// static fields are initialised in the order of the text.
    /// </summary>
    static readonly CustomHorseDef s_plain = new()
    {
        DilutionID = Nothing, PatternID = Nothing, SootyID = Nothing, BlondeID = Nothing, GreyPercentageID = Nothing,
        FaceMarkingID = Nothing,
        LegMarkingFrontLeftID = Nothing, LegMarkingFrontRightID = Nothing, LegMarkingRearLeftID = Nothing,
            LegMarkingRearRightID = Nothing,
    };

    /// <summary>
    /// The order counts: SetUp adds them from the top, and AddHorse derives bond level and arrival
    /// day from how many horses came before. Moving an entry changes both.
    /// </summary>
    static readonly CustomHorseDef[] s_others =
    [
        s_plain with
        {
            HorseNameKey = "horse_name.benno", Gender = HorseGender.Male, Height = 15.1f, ColourID = "flaxen_chestnut",
            FaceMarkingID = "blaze",
            LegMarkingRearLeftID = "sock", LegMarkingRearRightID = "stocking", AttributeIDs = ["confident", "energetic"],
            Traits = [new("quick_off_the_mark", Rarity.Common, 2), new("second_wind", Rarity.Common, 1)],
        },
        s_plain with
        {
            HorseNameKey = "horse_name.alba", Gender = HorseGender.Female, Height = 15.3f, ColourID = "black",
            GreyPercentageID = "grey_dappled", AttributeIDs = ["social", "confident"],
            Traits = [new("good_teacher", Rarity.Common, 1), new("second_wind", Rarity.Uncommon, 1)],
        },
        s_plain with
        {
            HorseNameKey = "horse_name.birka", Gender = HorseGender.Female, Height = 14.1f, ColourID = "bay", DilutionID = "dun",
            AttributeIDs = ["curious", "agreeable"],
            Traits = [new("long_nose", Rarity.Common, 1), new("easy_in_hand", Rarity.Common, 1)],
        },
        s_plain with
        {
            HorseNameKey = "horse_name.arlo", Gender = HorseGender.Male, Height = 14.3f, ColourID = "black", PatternID = "tobiano",
            FaceMarkingID = "star", AttributeIDs = ["energetic", "social"],
            Traits = [new("trail_runner", Rarity.Uncommon, 1), new("crowd_pleaser", Rarity.Common, 1)],
        },
        s_plain with
        {
            HorseNameKey = "horse_name.ambra", Gender = HorseGender.Female, Height = 15, ColourID = "chestnut", DilutionID = "cream",
            FaceMarkingID = "strip", AttributeIDs = ["agreeable", "curious"],
            Traits = [new("soft_voice", Rarity.Common, 1), new("lucky_hoof", Rarity.Common, 1)],
        },
        s_plain with
        {
            HorseNameKey = "horse_name.altan", Gender = HorseGender.Male, Height = 16, ColourID = "dark_bay", SootyID = "sooty",
            AttributeIDs = ["confident", "agreeable"],
            Traits = [new("trail_sprinter", Rarity.Common, 1), new("steady_breath", Rarity.Common, 1)],
        },
        s_plain with
        {
            HorseNameKey = "horse_name.ayla", Gender = HorseGender.Female, Height = 13.2f, ColourID = "bay",
                PatternID = "blanket_spotted",
            LegMarkingRearLeftID = "pastern", AttributeIDs = ["curious", "energetic"],
            Traits = [new("lucky_hoof", Rarity.Common, 1), new("snack_break", Rarity.Common, 1)],
        },
    ];

    [Practice]
    static void SetUp(GameState game)
    {
        // Stalls come first because AddHorse needs an empty one for each horse, and Hazel comes
        // before the others so that she gets the highest bond level and the earliest date.
        game.HorseStalls.AddStallsOfLevels(1, PracticeProgress.Level);
        AddHazel(game);
        // These definitions are made here and not fetched from CustomHorseTable, so the ID is
        // cleared once the horse is added; Hazel, who is from the table, isn't touched.
        foreach (var other in s_others) AddHorse(game, other).CustomHorseID = null;
    }

    internal static void AddHazel(GameState game) =>
        game.PlayerHorseCollection.CurrentRidingHorseID = AddHorse(game, BalancingManager.Get<CustomHorseTable>().Get("hazel")!).ID;

    /// <summary>The horses were added on consecutive days, and the first one has the highest bond level.</summary>
    static PlayerHorseModel AddHorse(GameState game, CustomHorseDef def)
    {
        var horses = game.PlayerHorseCollection;
        // Read before the horse is added, so it is 0 for the first. Starting from an empty
        // collection, Hazel came 8 days ago with bond level 5, Benno 7 days ago with 4 and Arlo 4
        // days ago with 1; from there Math.Max holds the level at 1, down to Ayla, who came 1 day
        // ago.
        int before = horses.OwnedHorses.Count;
        long came = HxTimeKeeper.GetClockTime() - (s_others.Length + 1 - before) * Day;
        var horse = CustomHorseManager.Describe(new PlayerHorseModel
        {
            ID = horses.GetNextHorseID(), State = PlayerHorseModel.HorseState.Owned_Rehabilitated, BondLevel = Math.Max(1, 5 - before),
            RescuedDateTime = came, AddedToStablesDateTime = came,
        }, def);
        horses.AddOwnedHorse(horse);
        // A Standard stall must be empty at this point: Find gives null when there is none, and
        // the ! does no check at run time.
        game.HorseStalls.Stalls.Find(stall => stall is { StallType: HorseStallsModel.HorseStallType.Standard, IsEmpty: true })!.HorseID =
            horse.ID;
        // Both tags are registered anew for each horse, so the last call in SetUp is for Ayla. The
        // name is passed as finished text, hence isStringKey is false.
        foreach (string tag in (string[])[PlayerHorseManager.LastHorseTag,
            PlayerTaskRescueHorseWithTagsObjective.LAST_RESCUE_OBJECTIVE_HORSE])
            game.StringReplacements.RegisterStringReplacement(tag, horse.HorseName, isStringKey: false, horse.ID);
        return horse;
    }
}
