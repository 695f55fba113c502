/// <summary>What a player who drives from outside can ask of the wild horses.</summary>
static class ScoutingCommands
{
    public static void Add() => Driver.Tell("wild", static () => ScoutingManager.Instance.GetHorses().Select(horse => new
    {
        name = horse.Horse.HorseName,
        location = ZoneManager.Instance.GetLocationID(ZoneManager.Instance.GetZoneIdAtPosition(horse.SpawnPointPosition)),
        state = horse.State.ToString(), tracked = ScoutingManager.Instance.IsHorseTracked(horse.ID),
    }).ToList());
}
