/// <summary>Lets the driver ride a race of any kind.</summary>
static class RaceCommands
{
    /// <summary>Seconds, and metres beyond the reach of a gate.</summary>
    const float LongestSeconds = 360, Clear = 3.5f;

    static IScriptedRace? Race => ((IScriptedRace?[])[GameplaySystemsManager.GetSystem<BarrelRacingToyManager>(),
        GameplaySystemsManager.GetSystem<TimeTrialToyManager>(), GameplaySystemsManager.GetSystem<FlagChaseToyManager>()])
        .FirstOrDefault(static race => race is { IsReady: true });

    public static void Add()
    {
        Driver.Add("race", "race steady|keen|clumsy|astray [SECONDS], race again", Ride);
        // Traits would make the times of one horse those of no other.
        Driver.Add("plain-horse", "plain-horse", static _ =>
        {
            var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
            horse.Traits.Clear();
            MissionTasksManager.Instance.RemoveTraitLevelUpTasks(horse.ID);
        });
    }

    /// <summary>
    /// To the end of the race, or for so many seconds. A clumsy rider stops after the first barrel has fallen, one who strays when he has
    /// missed something; the others turn back to it.
    /// </summary>
    static async Task<object?> Ride(DriverWords words, CancellationToken stop)
    {
        if (Race is not { } race) throw new DriverException("There is no race.");
        string manner = words.Word();
        if (manner == "again")
        {
            await race.Again();
            return null;
        }
        if (!Enum.TryParse(manner, ignoreCase: true, out RaceRider.Style style))
            throw new DriverException("He rides steady, keen, clumsy or astray.");
        await Loop.Until(() => race.Running, stop);
        bool isClumsy = style == RaceRider.Style.Clumsy, isAstray = style == RaceRider.Style.Astray;
        Vector3? turnedAt = null;
        var rider = new SceneObject("Scripted rider")
        {
            new RaceRider { Manner = style, Line = race.Line, Progress = () => race.Progress, Lure = Lure,
                Aside = isAstray ? race.Reach + Clear : 0 },
        };
        ((Component)race).Owner.Add(rider);
        try
        {
            double until = Clock.Time + words.NumberOr(LongestSeconds);
            while (race.Running && Clock.Time < until && !(isClumsy && race.Lure == null) && !(isAstray && race.WayBack != null))
                await Loop.NextFrame(stop);
        }
        finally { rider.Destroy(); }
        return race.Told;

        Vector3? Lure()
        {
            const float there = 4;
            if (isClumsy) return race.Lure;
            if (isAstray || race.WayBack is not { } place || place == turnedAt) return null;
            if (Vector3.Distance(place, PlayerUtils.GetCurrentPosition() ?? place) < there) turnedAt = place;
            return place;
        }
    }
}
