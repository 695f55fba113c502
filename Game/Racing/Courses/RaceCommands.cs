/// <summary>Driver commands that ride any type of race.</summary>
static class RaceCommands
{
    const float LongestSeconds = 360;
    /// <summary>How many metres outside the reach of a target the straying rider passes it.</summary>
    const float Clear = 3.5f;
    /// <summary>The rider has reached a place when it is nearer than this, in metres.</summary>
    const float There = 4;

    public static void Add()
    {
        Driver.Add("race", "race steady|keen|beginner|clumsy|astray [SECONDS], race again", Ride);
        // Removes the traits of the horse, so that times can be compared.
        Driver.Add("plain-horse", "plain-horse", static _ =>
        {
            var horse = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
            horse.Traits.Clear();
            MissionTasksManager.Instance.RemoveTraitLevelUpTasks(horse.ID);
        });
    }

    /// <summary>
    /// Rides to the end of the race, or for a number of seconds. The clumsy rider stops after knocking over the first barrel, the straying
    /// one after missing a target; the others turn back for missed targets.
    /// </summary>
    static async Task<object?> Ride(DriverWords words, CancellationToken stop)
    {
        if (ARaceToyManager.Current is not { } race) throw new DriverException("No race is running.");
        string manner = words.Word();
        if (manner == "again")
        {
            await race.Restart();
            return null;
        }
        if (!Enum.TryParse(manner, ignoreCase: true, out RaceRider.Style style))
            throw new DriverException("The scripted rider rides steady, keen, beginner, clumsy or astray.");
        await Loop.Until(() => race.Running, stop);
        bool isClumsy = style == RaceRider.Style.Clumsy, isAstray = style == RaceRider.Style.Astray;
        int turnedBack = 0;
        var rider = new SceneObject("Scripted rider")
        {
            new RaceRider { Manner = style, Line = race.Line, Progress = () => race.Progress, Lure = Lure,
                Aside = isAstray ? race.Reach + Clear : 0 },
        };
        race.Owner.Add(rider);
        try
        {
            double until = Clock.Time + words.NumberOr(LongestSeconds);
            while (race.Running && Clock.Time < until && !(isClumsy && race.Lure == null) && !(isAstray && race.Misses > 0))
                await Loop.NextFrame(stop);
        }
        finally { rider.Destroy(); }
        return race.State;

        Vector3? Lure()
        {
            if (isClumsy) return race.Lure;
            if (race.Misses == 0) turnedBack = 0;
            if (isAstray || race.Misses <= turnedBack || race.Target is not { } target) return null;
            var place = PlaceBefore(target, race);
            if (Vector3.Distance(place, PlayerUtils.GetCurrentPosition() ?? place) < There) turnedBack = race.Misses;
            return place;
        }
    }

    /// <summary>After a miss, the rider goes back to this place shortly before the target and then follows the line again.</summary>
    static Vector3 PlaceBefore(Vector3 target, ARaceToyManager race)
    {
        const float before = 7;
        float end = race.Line.Where(point => point.Dist <= race.Progress + There)
            .MinBy(point => Vector3.Distance(point.Position, target)).Dist;
        return race.Line.Last(point => point.Dist <= MathF.Max(end - before, 0)).Position;
    }
}
