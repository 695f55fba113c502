/// <summary>Puts a horse of the practice game into rehab, with dirt in its coat and ten minutes left.</summary>
static class PracticeCare
{
    const int Minutes = 10;

    [Practice(order: 1)]
    internal static void SetUp(GameState game)
    {
        var row = new CustomHorseDef
        {
            HorseNameKey = "horse_name.tuuli", Gender = HorseGender.Female, Height = 14, ColourID = "chestnut", DilutionID = "None",
            PatternID = "None", SootyID = "None", BlondeID = "None", GreyPercentageID = "None", FaceMarkingID = "strip",
            LegMarkingFrontLeftID = "None", LegMarkingFrontRightID = "None", LegMarkingRearLeftID = "sock", LegMarkingRearRightID = "None",
            AttributeIDs = ["curious", "social"],
            Traits = [new("long_nose", Rarity.Common, 1)],
        };
        var horses = game.PlayerHorseCollection;
        long now = HxTimeKeeper.GetClockTime();
        var patient = CustomHorseManager.Describe(new PlayerHorseModel
        {
            ID = horses.GetNextHorseID(), State = PlayerHorseModel.HorseState.Owned, RescuedDateTime = now,
        }, row);
        patient.CustomHorseID = null;
        horses.AddOwnedHorse(patient);
        game.HorseStalls.Stalls.Find(stall => stall is { StallType: HorseStallsModel.HorseStallType.Rehab, IsEmpty: true })!.HorseID =
            patient.ID;
        game.HorseRehab.StartHorseRehab(patient.ID, now, Minutes * 60, subscriberTimer: false);
    }
}
