/// <summary>Gives the player of the practice game four scouted horses in the meadow that haven't been found yet.</summary>
static class PracticeScouting
{
    const string Charm = "charm_acorn", Nothing = "None";
    /// <summary>Radius in metres of the area in which the map shows the horse.</summary>
    const float Circle = 40;

    static readonly CustomHorseDef s_plain = new()
    {
        Gender = HorseGender.Female, Height = 14.2f, ColourID = "bay", DilutionID = Nothing, PatternID = Nothing, SootyID = Nothing,
        BlondeID = Nothing, GreyPercentageID = Nothing, FaceMarkingID = Nothing, LegMarkingFrontLeftID = Nothing,
        LegMarkingFrontRightID = Nothing, LegMarkingRearLeftID = Nothing, LegMarkingRearRightID = Nothing,
    };

    static readonly (string Zone, Vector3 Place, CustomHorseDef Horse)[] s_horses =
    [
        ("race_board", new(62, 30, -66), s_plain with
        {
            HorseNameKey = "horse_name.polka", PatternID = "tobiano_small", AttributeIDs = ["curious", "social"],
            Traits = [new("lucky_hoof", Rarity.Common, 1), new("crowd_pleaser", Rarity.Common, 1)],
        }),
        ("far_bank", new(-10, 28, -26), s_plain with
        {
            HorseNameKey = "horse_name.faro", Gender = HorseGender.Male, Height = 15.1f, ColourID = "chestnut", FaceMarkingID = "blaze",
            AttributeIDs = ["confident", "energetic"],
            Traits = [new("second_wind", Rarity.Common, 1), new("trail_runner", Rarity.Common, 1)],
        }),
        ("picnic_willow", new(-66, 35, 22), s_plain with
        {
            HorseNameKey = "horse_name.lumi", DilutionID = "cream", AttributeIDs = ["agreeable", "agreeable"],
            Traits = [new("soft_voice", Rarity.Uncommon, 1), new("easy_in_hand", Rarity.Common, 1)],
        }),
        ("lunessas_gate", new(106, 31, -48), s_plain with
        {
            HorseNameKey = "horse_name.olmo", Gender = HorseGender.Male, Height = 16, ColourID = "black", FaceMarkingID = "star",
            AttributeIDs = ["social", "curious"],
            Traits = [new("good_teacher", Rarity.Common, 1), new("long_nose", Rarity.Common, 1)],
        }),
    ];

    [Practice]
    static void SetUp(GameState game)
    {
        game.Inventory.SetItemCount(Charm, 1);
        foreach (var (zone, place, def) in s_horses)
        {
            var horse = CustomHorseManager.Describe(new HorseModel { ID = game.PlayerHorseCollection.GetNextHorseID() }, def);
            horse.CustomHorseID = null;
            var scouted = game.ScoutingSession.AddScoutedHorse(horse, 0);
            (scouted.SpawnPointID, scouted.SpawnPointPosition) = (HorseSpawnZone.IDOf(zone), place);
            scouted.SetUncertainty(place, Circle);
        }
    }
}
