using static HorseCareMinigameManager;

/// <summary>Care from outside: `care` plays the game that is running, with the mouse.</summary>
static class CareCommands
{
    const double LongestGame = 60;

    /// <summary>Of the screen that is open; null without one.</summary>
    static HorseCareMinigameManager? Running => HxWindow.Open.Select(static window => window switch
    {
        HorseRehabScreen screen => screen.MinigameManager,
        StablesCareMiniGameScreen screen => screen.MinigameManager,
        _ => null,
    }).LastOrDefault(static manager => manager != null);

    public static void Add()
    {
        Driver.Add("care", "care", Play);
        Driver.Tell("care", static () =>
        {
            var manager = Running;
            return new
            {
                game = manager?.CurrentMinigame?.GetType().Name["HorseCareMinigame".Length..],
                progress = manager?.CurrentMinigame?.Progress ?? 0,
                isPlaying = manager is { MinigameActive: true },
                isMoving = manager is { TransitionActive: true },
                motion = manager?.HorseUI.Animator?.Now("Body").State,
                spot = manager?.PlayerHorse?.FavouritePatSpotID,
            };
        });
        Driver.Tell("patients", static () => GameState.Instance.HorseRehab.Horses.Values.Select(static patient => new
        {
            name = PlayerHorseManager.HorseCollection.GetHorse(patient.HorseID)?.HorseName,
            left = RehabManager.Instance.GetRehabSecondsRemaining(patient), length = patient.RehabLength, grooms = patient.GroomActionCount,
            groomRests = RehabManager.Instance.GetReduceTimerMinigameCooldown(patient), videos = patient.RehabIVIsWatched,
        }));
    }

    static async Task<object?> Play(DriverWords words, CancellationToken stop)
    {
        var manager = Running ?? throw new DriverException("Nobody is cared for.");
        var patience = new Patience(LongestGame);
        while (manager.CurrentMinigame == null)
        {
            if (!manager.MinigameActive || patience.IsOver) throw new DriverException("No game of care has begun.");
            await patience.NextFrame(stop);
        }
        while (manager is { MinigameActive: true, CurrentMinigame: { } game })
        {
            if (patience.IsOver) throw new DriverException($"{game.GetType().Name} doesn't end; it is at {game.Progress:0.00}.");
            await (game switch
            {
                { Progress: >= 1 } => patience.NextFrame(stop).AsTask(),
                HorseCareMinigameBrushing brushing => Brush(brushing, patience, stop),
                HorseCareMinigameCurrying currying => Curry(currying, patience, stop),
                HorseCareMinigameFavouritePat search => Search(search, patience, stop),
                _ => Pat(manager, patience, stop),
            });
        }
        while (manager.TransitionActive) await patience.NextFrame(stop);
        return null;
    }

    static async Task Brush(HorseCareMinigameBrushing game, Patience patience, CancellationToken stop)
    {
        if (game.CurrentBrushTarget is not { } target)
        {
            await patience.NextFrame(stop);
            return;
        }
        var place = game.Manager.Place;
        await Hold(On(place, target.BrushStartPoint.Transform.Position), patience, stop);
        for (int i = 1; i <= 12 && game.Progress < 1 && game.CurrentBrushTarget == target; i++)
            await Move(On(place, Vector3.Lerp(target.BrushStartPoint.Transform.Position, target.BrushEndPoint.Transform.Position, i / 12f)),
                patience, stop);
        await LetGo(patience, stop);
    }

    static async Task Curry(HorseCareMinigameCurrying game, Patience patience, CancellationToken stop)
    {
        if (game.ActivePatches.FirstOrDefault(static patch => patch.CleaningProgress < 1) is not { } dirt) return;
        var place = game.Manager.Place;
        var middle = On(place, dirt.Transform.Position);
        await Hold(middle, patience, stop);
        for (int i = 0; dirt.CleaningProgress < 1 && !patience.IsOver; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 0.7f);
            await Move(On(place, dirt.Transform.Position) + new Vector2(cos, sin) * 26, patience, stop);
        }
        await LetGo(patience, stop);
    }

    static async Task Pat(HorseCareMinigameManager manager, Patience patience, CancellationToken stop)
    {
        var touch = manager.Place.Touch;
        await Hold(On(manager.Place, touch.Where(touch.Near(new(-0.13f, 1.5f, 0.75f))).Place), patience, stop);
        await LetGo(patience, stop);
    }

    /// <summary>Turns her until the side with the spot can be seen, comes near, and then leads the itch there.</summary>
    static async Task Search(HorseCareMinigameFavouritePat game, Patience patience, CancellationToken stop)
    {
        var place = game.Manager.Place;
        if (!game.IsSpotInView)
        {
            game.OnTurnPressedDown(1);
            while (!game.IsSpotInView && !patience.IsOver) await patience.NextFrame(stop);
            // A little more: what is seen from the side only is hard to touch.
            for (int i = 0; i < 20; i++) await patience.NextFrame(stop);
            game.OnTurnPressedUp();
        }
        await Hold(On(place, game.SpotPosition) + new Vector2(0, 22), patience, stop);
        while (game.Progress < 1 && !patience.IsOver) await Move(On(place, game.SpotPosition), patience, stop);
        await LetGo(patience, stop);
    }

    static Vector2 On(CarePlace place, Vector3 point)
    {
        var screen = place.Eye.ToScreen(point);
        return new(screen.X, screen.Y);
    }

    static async Task Move(Vector2 place, Patience patience, CancellationToken stop)
    {
        App.Send(new("mouse/position", place));
        await patience.NextFrame(stop);
    }

    static async Task Hold(Vector2 place, Patience patience, CancellationToken stop)
    {
        await Move(place, patience, stop);
        App.Send(new("mouse/left", 1));
        await patience.NextFrame(stop);
    }

    static async Task LetGo(Patience patience, CancellationToken stop)
    {
        App.Send(new("mouse/left", 0));
        await patience.NextFrame(stop);
    }
}
