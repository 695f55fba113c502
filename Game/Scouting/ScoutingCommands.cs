/// <summary>Driver commands for scouting and wild horses.</summary>
static class ScoutingCommands
{
    public static void Add()
    {
        Driver.AddState("wild", static () => ScoutingManager.Instance.GetHorses().Select(horse => new
        {
            name = horse.Horse.HorseName,
            location = ZoneManager.Instance.GetLocationID(ZoneManager.Instance.GetZoneIdAtPosition(horse.SpawnPointPosition)),
            state = horse.State.ToString(), tracked = ScoutingManager.Instance.IsHorseTracked(horse.ID),
        }).ToList());
        Driver.AddState("freeWaysHome", static () => ScoutingManager.Instance.GetFreeTransferToRehabRemaining());
        Driver.Add("spot", "spot HORSE", static words => MarkFound(words.Rest()));
    }

    /// <summary>Marks a wild horse as found, as if the player had seen it.</summary>
    static void MarkFound(string name)
    {
        var horse = ScoutingManager.Instance.GetHorses().FirstOrDefault(one => one.Horse.HorseName == name)
            ?? throw new DriverException($"There is no wild horse \"{name}\".");
        if (horse.State < ScoutingSessionModel.ScoutedHorseState.Found) horse.State = ScoutingSessionModel.ScoutedHorseState.Found;
    }
}
