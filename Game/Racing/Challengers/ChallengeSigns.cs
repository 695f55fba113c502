/// <summary>The picture that stands for each kind of challenge: in bubbles, on the offer and on the maps.</summary>
static class ChallengeSigns
{
    public static readonly IReadOnlyDictionary<GameMode, string> Icons = new Dictionary<GameMode, string>
    {
        [GameMode.TimeTrials] = "stopwatch", [GameMode.FlagChase] = "flag", [GameMode.StyleEvent] = "rosette-dressed",
        [GameMode.BarrelRacing] = "barrel",
    };
}
