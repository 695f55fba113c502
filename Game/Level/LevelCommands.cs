using Quorvik.TreeFlowManager;

/// <summary>Driver commands for rides.</summary>
static class LevelCommands
{
    const double LongestWait = 10;

    static float s_ridden;

    public static void Add()
    {
        PlayerGameHorseController.OnDistanceTravelled -= CountDistance;
        PlayerGameHorseController.OnDistanceTravelled += CountDistance;
        Driver.Add("ride", "ride [trial ID]", static (words, stop) => Begin(
            () => words.HasMore && words.Word() == "trial" ? TimeTrialCommands.Ride(words.Word())
                : LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext()), stop));
        Driver.Add("leave", "leave", _ => Running().ExitOutOfGame());
        Driver.Add("travel", "travel PLACE", words => Place(words.Word()).GotoFastTravelPoint());
        Driver.Add("restart", "restart", _ => RestartFlowHandler.RestartGame());
        Driver.AddState("ride", static () => GameplaySystemsManager.GetSystem<GameManager>() is { } game
            ? new
            {
                mode = $"{GameManager.GetCurrentGameMode()}", paused = game.IsGamePaused, waits = game.IsWaiting,
                location = PlayerUtils.GetCurrentLocationID(),
                ridden = s_ridden,
            }
            : null);
    }

    /// <summary>Waits for a running transition first, for example after a race.</summary>
    public static async Task<object?> Begin(Func<bool> ride, CancellationToken stop)
    {
        double end = Clock.Now + LongestWait;
        while (FlowManager.Instance.IsTransitioning && Clock.Now < end) await Loop.NextFrame(stop);
        return ride() ? null : throw new DriverException("A transition is in progress.");
    }

    static void CountDistance(float metres) => s_ridden += metres;

    static GameManager Running() => GameplaySystemsManager.GetSystem<GameManager>() ?? throw new DriverException("No ride is running.");

    static FastTravelPoint Place(string id)
    {
        foreach (var point in SpawnPointManager.Instance.FastTravelPoints)
            if (point.ID == id) return point;
        throw new DriverException($"There are {string.Join(", ", SpawnPointManager.Instance.FastTravelPoints.Select(point => point.ID))}.");
    }

    [AtStart]
    static void Reset() => s_ridden = 0;
}
