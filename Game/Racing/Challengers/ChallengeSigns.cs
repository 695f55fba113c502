/// <summary>The icons for each type of challenge, used in speech bubbles, on the offer screen and on maps.</summary>
static class ChallengeSigns
{
    public static readonly IReadOnlyDictionary<GameMode, string> Icons = new Dictionary<GameMode, string>
    {
        [GameMode.TimeTrials] = "stopwatch", [GameMode.FlagChase] = "flag", [GameMode.StyleEvent] = "rosette-dressed",
        [GameMode.BarrelRacing] = "barrel",
    };
}
