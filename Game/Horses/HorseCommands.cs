/// <summary>The player's horses from outside.</summary>
static class HorseCommands
{
    public static void Add()
    {
        Driver.Add("take-in", "take-in CUSTOM-HORSE [NAME]", words =>
        {
            string id = words.Word();
            if (PlayerHorseManager.Instance.AddCustomHorse(id, words.HasMore ? words.Word() : null) == null)
                throw new DriverException($"There is no horse \"{id}\".");
        });
        Driver.Tell("horses", static () => PlayerHorseManager.Instance.GetOwnedHorses().Values.Select(horse => new
        {
            name = horse.HorseName, id = horse.ID, state = $"{horse.State}", favourite = horse.IsFavourite,
            ridden = horse.ID == PlayerHorseManager.HorseCollection.CurrentRidingHorseID,
            stall = $"{HorseStallManager.Instance.GetStallHorseIsIn(horse.ID)?.StallType}",
        }));
        Driver.Tell("stalls", static () => HorseStallManager.Instance.GetStalls().CountBy(stall => $"{stall.StallType}").ToDictionary());
        Driver.Tell("stables", static () => HxWindow.Open.OfType<StablesScreen>().FirstOrDefault() is { } screen
            ? new { horse = screen.CurrentHorse?.HorseName, tack = screen.ShowsTack } : null);
    }
}
