/// <summary>Driver commands for the player's horses.</summary>
static class HorseCommands
{
    public static void Add()
    {
        Driver.Add("take-in", "take-in CUSTOM-HORSE [NAME] [HANDS]", words =>
        {
            string id = words.Word();
            var horse = PlayerHorseManager.Instance.AddCustomHorse(id, words.HasMore ? words.Word() : null)
                ?? throw new DriverException($"There is no horse \"{id}\".");
            if (words.HasMore) horse.HorseHeight = words.Number();
        });
        Driver.Add("house", "house HORSE STALL-TYPE", words =>
        {
            var (horse, type) = (FindHorse(words.Word()), Enum.Parse<HorseStallsModel.HorseStallType>(words.Word()));
            HorseStallManager.Instance.RemoveHorseFromCurrentStall(horse.ID);
            HorseStallManager.Instance.AddNewHorseStall(type).HorseID = horse.ID;
        });
        Driver.Add("send-away", "send-away HORSE", words => GameState.Instance.StableHand.StartHorseStableHand(FindHorse(words.Word()).ID,
            HxTimeKeeper.Instance.GetReliableTimeSinceEpoch(), xpPerMinute: 1));
        Driver.AddState("horses", static () => PlayerHorseManager.Instance.GetOwnedHorses().Values.Select(horse => new
        {
            name = horse.HorseName, id = horse.ID, state = $"{horse.State}", favourite = horse.IsFavourite,
            spot = horse.FavouritePatSpotID,
            ridden = horse.ID == PlayerHorseManager.HorseCollection.CurrentRidingHorseID,
            stall = $"{HorseStallManager.Instance.GetStallHorseIsIn(horse.ID)?.StallType}",
            bond = horse.BondLevel, heart = horse.XPTowardsNextBondLevel, title = horse.BondLabel ?? "",
            frame = horse.BorderTreatment ?? "",
            traits = horse.Traits.Select((trait, place) => new
            {
                name = trait.TraitID, level = trait.TraitLevel,
                exercise = HorseTraitLevelUpTasksManager.Instance.GetLevelUpTask(horse.ID, place) is { } task
                    ? $"{task.GetTaskType()} {task.GetProgress():0}/{task.GetTarget():0}" : "",
            }),
        }));
        Driver.AddState("stalls", static () =>
            HorseStallManager.Instance.GetStalls().CountBy(stall => $"{stall.StallType}").ToDictionary());
        Driver.AddState("stables", static () => HxWindow.Open.OfType<StablesScreen>().FirstOrDefault() is { } screen
            ? new { horse = screen.CurrentHorse?.HorseName, tack = screen.ShowsTack } : null);
        Driver.AddState("boxes", static () =>
        {
            var horses = new List<HorseInBox>();
            Scenes.FindAll(horses);
            return horses.Where(horse => horse.IsVisible).Select(horse => horse.Shown!.HorseName).ToList();
        });
    }

    static PlayerHorseModel FindHorse(string name) =>
        PlayerHorseManager.Instance.GetOwnedHorses().Values.FirstOrDefault(horse => horse.HorseName == name)
        ?? throw new DriverException($"There is no horse called \"{name}\".");
}
