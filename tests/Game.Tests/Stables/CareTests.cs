using Quorvik.TreeFlowManager;
using Quorvik.UI;
using static HorseCareMinigameManager;

/// <summary>Tests the care games: hands touch the horse's coat, and each game counts once.</summary>
public class CareTests
{
    static StablesCareMiniGameScreen Screen => HxWindow.Open.OfType<StablesCareMiniGameScreen>().Single();

    /// <summary>Holds for the smallest pony and the tallest horse, also while the horse leans towards the hand.</summary>
    [Theory, InlineData(13), InlineData(17)]
    public void The_hand_touches_the_coat_and_reaches_every_stroke(float hands)
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var place = Open(hands).Place;
        place.Horse.Animator!.SetValue("Scritches_SweetSpot", true);
        TestGame.Until(() => place.Horse.Initialised);
        App.Frame(90);
        for (float z = -0.7f; z < 0.95f; z += 0.11f)
            for (float y = 1; y < 1.8f; y += 0.13f)
            {
                var (at, normal) = place.Touch.Locate(place.Touch.Near(new(-0.3f, y, z)));
                Assert.True(place.Touch.Find(new(at + normal * 0.2f, -normal), out var hit), $"There is no skin at {y:0.0}, {z:0.0}.");
                Assert.InRange(hit.Distance, 0.15f, 0.25f);
            }

        Start(CareMiniGameType.Brushing);
        var brushing = Assert.IsType<HorseCareMinigameBrushing>(Screen.MinigameManager.CurrentMinigame);
        foreach (var stroke in brushing.BrushTargets)
        {
            foreach (var other in brushing.BrushTargets) other.Owner.Active = other == stroke;
            App.Frame(2);
            foreach (var end in (SceneObject[])[stroke.BrushStartPoint, stroke.BrushEndPoint])
            {
                var at = place.Eye.ToScreen(end.Transform.Position);
                Assert.True(at.X > 0 && at.X < Display.Size.X && at.Y > 0 && at.Y < Display.Size.Y, $"{stroke.Owner.Name} is out of view.");
                Assert.True(BrushTargetGroup.IsHit(end, place.Eye.Ray(new(at.X, at.Y))), $"{stroke.Owner.Name} can't be begun or ended.");
            }
        }
    }

    /// <summary>The task "Groom a horse" leads there, so it must not lead to a clean horse while another one is dirty.</summary>
    [Fact]
    public void A_horse_to_groom_is_the_ridden_one_until_it_is_clean()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var ridden = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
        Assert.Same(ridden, BondingManager.Instance.FindHorseToGroom());
        Clean(ridden);
        Assert.NotSame(ridden, BondingManager.Instance.FindHorseToGroom());
        foreach (var horse in PlayerHorseManager.Instance.GetOwnedHorses().Values) Clean(horse);
        Assert.Null(BondingManager.Instance.FindHorseToGroom());

        static void Clean(PlayerHorseModel horse)
        {
            foreach (var activity in (ReadOnlySpan<BondingActivity>)[BondingActivity.Cleaning, BondingActivity.Brushing])
                horse.SetBondActivityLastCompleteTime((int)activity, HxTimeKeeper.Instance.GetReliableTimeSinceEpoch());
        }
    }

    /// <summary>A hand that reaches the end between two frames counts as well.</summary>
    [Fact]
    public void A_quick_stroke_counts_and_a_completed_game_counts_once()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        int before = Screen.Horse.XPTowardsNextBondLevel, told = 0;
        OnCareCompleted += () => told++;
        Start(CareMiniGameType.Brushing);
        Screen.HandleCancelButton();
        TestGame.Until(() => !manager.TransitionActive);
        Assert.Equal((before, 0), (Screen.Horse.XPTowardsNextBondLevel, told));

        Screen.StartBrushMiniGame();
        // While the camera moves, the player can't go back.
        Screen.HandleCancelButton();
        TestGame.Until(() => manager.CurrentMinigame != null);
        var brushing = (HorseCareMinigameBrushing)manager.CurrentMinigame!;
        for (int strokes = 0; brushing.CurrentBrushTarget is { } target && strokes < 20; strokes++)
        {
            App.Frame(2);
            Vector2 from = On(target.BrushStartPoint), to = On(target.BrushEndPoint), beyond = to + (to - from) * 0.8f;
            brushing.OnPointerDown(new() { Id = -1, Position = from });
            brushing.OnDrag(new() { Id = -1, Position = beyond, Delta = beyond - from });
            brushing.OnPointerUp(new() { Id = -1, Position = beyond });
        }
        Assert.Equal(1, brushing.Progress);
        // The player leaves during the celebration.
        Screen.HandleCancelButton();
        Screen.HandleCancelButton();
        TestGame.Until(() => !manager.TransitionActive && !manager.MinigameActive);
        Assert.Equal((350, 1), (Screen.Horse.XPTowardsNextBondLevel, told));

        Vector2 On(SceneObject point) => manager.Place.Eye.ToScreen(point.Transform.Position) is var at ? new(at.X, at.Y) : default;
    }

    /// <summary>The same distance cleans as much in a few large movements as in many small ones.</summary>
    [Fact]
    public void Rubbing_cleans_as_fast_at_a_low_frame_rate()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        Start(CareMiniGameType.Currying);
        var currying = (HorseCareMinigameCurrying)manager.CurrentMinigame!;
        var patch = currying.ActivePatches[0];
        float smooth = Rub(4), rough = Rub(1);
        Assert.True(smooth > 0.05f);
        Assert.InRange(rough / smooth, 0.85f, 1.15f);

        float Rub(int steps)
        {
            float before = patch.CleaningProgress;
            var at = manager.Place.Eye.ToScreen(patch.Transform.Position);
            Vector2 middle = new(at.X, at.Y), way = new(60, 0);
            currying.OnPointerDown(new() { Id = 3, Position = middle - way / 2 });
            for (int round = 0; round < 4; round++, way = -way)
                for (int i = 1; i <= steps; i++)
                    currying.OnDrag(new() { Id = 3, Position = middle + way * (i / (float)steps - 0.5f), Delta = way / steps });
            currying.OnPointerUp(new() { Id = 3 });
            return patch.CleaningProgress - before;
        }
    }

    /// <summary>The circles go around the middle of the dirt, so large ones never touch it.</summary>
    [Theory, InlineData(25, 250), InlineData(80, 200), InlineData(80, 600)]
    public void Circles_of_any_size_get_the_dirt_off(float radius, float pixelsPerSecond)
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        Start(CareMiniGameType.Currying);
        var currying = (HorseCareMinigameCurrying)manager.CurrentMinigame!;
        float turn = 0, longest = 60 * 15;
        var last = Hand();
        currying.OnPointerDown(new() { Id = 3, Position = last });
        for (int frame = 0; currying.Progress < 1; frame++)
        {
            Assert.True(frame < longest, $"The horse is still dirty: {currying.Progress}");
            App.Frame();
            turn += pixelsPerSecond / 60 / radius;
            var now = Hand();
            currying.OnDrag(new() { Id = 3, Position = now, Delta = now - last });
            last = now;
        }

        Vector2 Hand()
        {
            var patch = currying.ActivePatches.First(static patch => patch.CleaningProgress < 1);
            var at = manager.Place.Eye.ToScreen(patch.Transform.Position);
            return new Vector2(at.X, at.Y) + new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * radius;
        }
    }

    [Fact]
    public void A_horse_looks_dirty_until_it_is_groomed()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var ridden = PlayerHorseManager.Instance.GetCurrentRidingHorse()!;
        var body = Horses.Build(out Horse3DInstanceUI horse);
        body.Add(new DirtyCoat(horse));
        Scenes.Kept.Add(body);
        horse.Init(ridden);
        TestGame.Until(() => horse.Initialised);
        App.Frame(2);
        Assert.Equal(CoatDirt.FromOutside, horse.Figure.Dirt);

        ridden.SetBondActivityLastCompleteTime((int)BondingActivity.Cleaning, HxTimeKeeper.Instance.GetReliableTimeSinceEpoch());
        Assert.Equal(default, LookAgain());
        // The tack room shows a copy.
        Assert.Equal(default, DirtyCoat.Of(new HorseCosmeticEquipSession(ridden).GetHorseModelForCurrentSelections()));

        // In the yard, it only gets dusty, and slowly.
        TestGame.Skip(TimeSpan.FromMinutes(11));
        Assert.InRange(LookAgain().Dust, 0, 0.02f);
        TestGame.Skip(TimeSpan.FromHours(1));
        Assert.Equal(CoatDirt.FromYard, LookAgain());
        ridden.SetBondActivityLastCompleteTime((int)BondingActivity.Riding, HxTimeKeeper.Instance.GetReliableTimeSinceEpoch());
        Assert.Equal(CoatDirt.FromOutside, LookAgain());

        CoatDirt LookAgain()
        {
            (body.Active, body.Active) = (false, true);
            App.Frame();
            return horse.Figure.Dirt;
        }
    }

    /// <summary>In the stables the horse has no patches, so it must have none before the game begins either.</summary>
    [Fact]
    public void Patches_of_dirt_are_only_visible_while_they_can_be_rubbed_off()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        var patches = new List<CurryingDirtPatchGroup>();
        manager.Place.Owner.GetAllBelow(patches);
        Assert.Equal(CoatDirt.FromOutside, manager.HorseUI.Figure.Dirt);
        Assert.DoesNotContain(patches, static patch => patch.Owner.Active);
        Start(CareMiniGameType.Currying);
        Assert.Equal(3, patches.Count(static patch => patch.Owner.Active));
        Assert.All(patches.Where(static patch => patch.Owner.Active), static patch => Assert.True(patch.Kind is "Mud" or "Dust"));
    }

    /// <summary>Otherwise it would be clean in rehab and dirty in the stables, where the player takes it next.</summary>
    [Fact]
    public void A_horse_that_recovers_without_being_groomed_is_still_dirty()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var rehab = OpenRehab(out var figure);
        RehabManager.Instance.OverrideRehabLength(rehab.CurrentHorse!.ID, 0);
        App.Frame(150);
        Assert.Contains("Fit and well", VisibleTexts.All());
        Assert.Equal(CoatDirt.FromOutside, figure.Dirt);
    }

    [Fact]
    public void Patting_takes_the_dirt_off_unless_the_player_leaves_early()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var rehab = OpenRehab(out var figure);
        var (manager, place) = (rehab.MinigameManager, rehab.MinigameManager.Place);
        manager.StartMiniGames(rehab.CurrentHorse!, [CareMiniGameType.Patting], static () => { });
        TestGame.Until(() => manager.CurrentMinigame != null);
        var coat = place.Eye.ToScreen(place.Touch.Locate(place.Touch.Near(new(-0.13f, 1.5f, 0.75f))).Place);
        manager.CurrentMinigame!.OnPointerDown(new() { Position = new(coat.X, coat.Y) });
        Assert.InRange(figure.Dirt.Mud, 0.6f, 0.7f);
        rehab.ExitMinigameOnClick();
        Assert.Equal(CoatDirt.FromOutside, figure.Dirt);
    }

    /// <summary>With keys, the hand is visible before it presses, and the horse turns to the same side as with the buttons.</summary>
    [Fact]
    public void The_hand_is_visible_when_it_is_moved_by_keys()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        Start(CareMiniGameType.FavouritePat);
        var search = (HorseCareMinigameFavouritePat)manager.CurrentMinigame!;
        var picture = search.PatDragImage.Picture;
        Press("key/D", 4);
        var before = picture.Transform.Position;
        Assert.True(picture.Colour.A > 0.5f);
        Press("key/D", 4);
        Assert.True(picture.Transform.Position.X > before.X);
        Press("key/A", 8);

        App.Send(new("key/Space", 1));
        App.Frame(3);
        Assert.NotEqual(HorseCareMinigameFavouritePat.PatProximityState.None, search.ProximityState);
        // Another window comes to the front before the key is released.
        App.Minimise();
        App.Restore();
        App.Frame(2);
        Assert.Equal(HorseCareMinigameFavouritePat.PatProximityState.None, search.ProximityState);

        float Heading() => Angles.Heading(manager.HorseBody.Forward);
        float start = Heading();
        Press("key/Q", 10);
        float byKey = Angles.Between(start, Heading());
        App.Frame(60);
        var arrow = search.TurnButtons.Transform.FindDeep("arrow-left")!.Owner.GetBelow<HeldButton>()!.Transform.Position;
        App.Send(new("mouse/position", new Vector2(arrow.X, arrow.Y)));
        App.Frame();
        App.Send(new("mouse/left", 1));
        start = Heading();
        App.Frame(10);
        Assert.InRange(byKey / Angles.Between(start, Heading()), 0.5f, 2);
        // It only turns as long as the button is held.
        App.Send(new("mouse/left", 0));
        App.Frame(2);
        float turned = Heading();
        App.Frame(60);
        Assert.Equal(turned, Heading(), 0.1f);

        App.Send(new("mouse/position", new Vector2(300, 200)));
        App.Frame(2);
        Assert.Equal(0, picture.Colour.A);

        static void Press(string key, int frames)
        {
            App.Send(new(key, 1));
            App.Frame(frames);
            App.Send(new(key, 0));
            App.Frame();
        }
    }

    /// <summary>The player sees where the itch is, scratches there, and looks again when the horse has turned.</summary>
    [Fact]
    public void Scratching_where_the_itch_is_drawn_leads_to_the_favourite_spot()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        foreach (string id in new FavouritePatSpotDatabase().PatSpotsData.Keys)
        {
            Screen.Horse.FavouritePatSpotID = id;
            Start(CareMiniGameType.FavouritePat);
            var search = (HorseCareMinigameFavouritePat)manager.CurrentMinigame!;
            var parts = search.Owner.GetBelow<FavouritePatItchVFX>()!.Parts;
            ComeNear(search);
            App.Frame(60);
            for (int look = 0; look < 20 && search.Progress < 1; look++)
            {
                search.OnPointerUp(new() { Id = 3 });
                search.OnPointerDown(new() { Id = 3, Position = Itch() });
                App.Frame(30);
            }
            Assert.True(search.Progress >= 1, $"{id}: {search.Progress}");
            search.OnPointerUp(new() { Id = 3 });
            Screen.HandleCancelButton();
            TestGame.Until(() => !manager.TransitionActive && !manager.MinigameActive);

            Vector2 Itch() => parts.Last(static part => part.Active).Transform.Position is var at ? new(at.X, at.Y) : default;
        }
    }

    /// <summary>The player finds the spot by the hearts, which fill on the way to it.</summary>
    [Fact]
    public void The_hand_gets_warmer_from_the_belly_to_the_favourite_spot()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        foreach (string id in (string[])["croup_left", "croup_right", "chest_left", "chest_right", "crest_left"])
        {
            Screen.Horse.FavouritePatSpotID = id;
            Start(CareMiniGameType.FavouritePat);
            var search = (HorseCareMinigameFavouritePat)manager.CurrentMinigame!;
            float warmth = 0;
            search.OnPatProximityChanged += share => warmth = share;
            if (!search.IsSpotInView)
            {
                Touch(0);
                Assert.Equal(0, warmth);
                search.OnPointerUp(new() { Id = 3 });
                TurnToSpot(search);
            }
            float last = 0.1f;
            foreach (float way in (float[])[0, 0.3f, 0.6f, 0.9f])
            {
                Touch(way);
                Assert.True(warmth >= last, $"{id}: {warmth} after {last}");
                last = warmth;
            }
            Assert.True(last > 0.9f, $"{id}: {last}");
            search.OnPointerUp(new() { Id = 3 });
            Screen.HandleCancelButton();
            TestGame.Until(() => !manager.TransitionActive && !manager.MinigameActive);

            void Touch(float way)
            {
                var belly = manager.Place.Eye.ToScreen(manager.HorseBody.Position + new Vector3(0, 1.15f, 0));
                var hand = Vector2.Lerp(new(belly.X, belly.Y), Spot(search), way);
                search.OnPointerDown(new() { Id = 3, Position = hand });
                search.OnDrag(new() { Id = 3, Position = hand });
                App.Frame();
            }
        }
    }

    /// <summary>The horse turns and the camera moves closer, but the spot stays below the hand.</summary>
    [Fact]
    public void A_hand_that_stays_at_the_found_spot_scratches_to_the_end()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var manager = Open(15);
        foreach (string id in new FavouritePatSpotDatabase().PatSpotsData.Keys)
        {
            Screen.Horse.FavouritePatSpotID = id;
            Start(CareMiniGameType.FavouritePat);
            var search = (HorseCareMinigameFavouritePat)manager.CurrentMinigame!;
            var hand = ComeNear(search);
            float farthest = 0;
            for (int frame = 0; frame < 400 && search.Progress < 1; frame++)
            {
                App.Frame();
                farthest = MathF.Max(farthest, Vector2.Distance(hand, Spot(search)));
            }
            Assert.True(search.Progress >= 1, $"{id}: {search.Progress}");
            Assert.True(farthest < Display.Size.Y * 0.08f, $"{id} slides {farthest} pixels away.");
            search.OnPointerUp(new() { Id = 3 });
            Screen.HandleCancelButton();
            TestGame.Until(() => !manager.TransitionActive && !manager.MinigameActive);
        }
    }

    [Fact]
    public void Skipping_the_result_of_care_ends_the_countdown_and_lets_the_film_play_to_its_end()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        FlowManager.Instance.ReliableTrigger("HorseRehabScreen");
        TestGame.Until(static () => HxWindow.Focused is HorseRehabScreen);
        var screen = (HorseRehabScreen)HxWindow.Focused!;
        int ended = 0;
        HorseRehabScreen.OnCareOptionCompleteSequenceFinished += (_, _) => ended++;
        screen.CareOptionOnClick(HorseRehabScreen.CareOption.SoftCurrency);
        App.Frame(60);
        screen.SkipCareActionResultsOnClick();
        App.Frame(60);
        Assert.Equal(0, ended);
        App.Frame(120);
        Assert.Equal(1, ended);
    }

    /// <summary>After a horse has left its stall, time must go on for the others.</summary>
    [Fact]
    public void Timers_of_other_horses_continue_when_a_stall_is_empty()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        TestGame.Skip(TimeSpan.FromMinutes(11));
        var friend = ScoutingManager.Instance.GetHorses()[0];
        friend.State = ScoutingSessionModel.ScoutedHorseState.Befriended;
        ScoutingManager.Instance.TransferHorseToRehabStall(friend);
        var healthy = HorseStallManager.Instance.GetRehabStalls(true, true).Single(stall => !stall.IsEmpty && stall.HorseID != friend.ID);
        FlowManager.Instance.ReliableTriggerWithContext("HorseRehabScreen", new HorseRehabScreen.ContextData(healthy.HorseID), false, null);
        TestGame.Until(static () => HxWindow.Focused is HorseRehabScreen);
        var screen = (HorseRehabScreen)HxWindow.Focused!;
        screen.SendToStablesOnClick();
        TestGame.Until(static () => HxWindow.Focused is HorseTransferredPopup);
        HxWindow.Focused!.HandleCancelButton();
        TestGame.Until(() => HxWindow.Focused == screen);
        Assert.Null(screen.CurrentHorse);

        App.Frame(2);
        string before = Times();
        App.Frame(150);
        Assert.NotEqual(before, Times());

        string Times()
        {
            var texts = new List<ASmartText>();
            screen.Canvas.Owner.GetBelow<RehabStallListEntry>(inactive: false)!.Owner.GetAllBelow(texts, inactive: false);
            return string.Join(' ', texts.Select(static text => text.Text));
        }
    }

    static HorseCareMinigameManager Open(float hands)
    {
        var horse = PlayerHorseManager.Instance.GetOwnedHorses().Values.First(static horse => horse.HorseName == "Benno");
        horse.HorseHeight = hands;
        (horse.BondLevel, horse.XPTowardsNextBondLevel) = (1, 0);
        FlowManager.Instance.ReliableTriggerWithContext("StableCareScreen",
            new StablesCareMiniGameScreen.ContextData(horse, [CareMiniGameType.Brushing]), false, null);
        TestGame.Reach("StableCareScreen");
        return Screen.MinigameManager;
    }

    /// <summary>Shows a horse that has just come from the wild.</summary>
    static HorseRehabScreen OpenRehab(out HorseFigure figure)
    {
        HorseRehabScreen.Launch(loadingScreen: false);
        TestGame.Reach("HorseRehabScreen");
        var rehab = (HorseRehabScreen)HxWindow.Focused!;
        var shown = figure = rehab.MinigameManager.HorseUI.Figure;
        TestGame.Until(() => shown.Dirt == CoatDirt.FromOutside);
        return rehab;
    }

    /// <summary>Turns the horse until its favourite spot is visible, and moves the hand towards it until the horse feels it.</summary>
    static Vector2 ComeNear(HorseCareMinigameFavouritePat search)
    {
        if (!search.IsSpotInView) TurnToSpot(search);
        var hand = Vector2.Zero;
        for (int away = 120; away > 0 && search.ProximityState < HorseCareMinigameFavouritePat.PatProximityState.Hot; away -= 3)
        {
            hand = Spot(search) - new Vector2(0, away);
            search.OnPointerDown(new() { Id = 3, Position = hand });
            search.OnDrag(new() { Id = 3, Position = hand });
            App.Frame();
        }
        return hand;
    }

    static void TurnToSpot(HorseCareMinigameFavouritePat search)
    {
        search.OnTurnPressedDown(1);
        TestGame.Until(() => search.IsSpotInView);
        App.Frame(30);
        search.OnTurnPressedUp();
    }

    static Vector2 Spot(HorseCareMinigameFavouritePat search) =>
        search.Manager.Place.Eye.ToScreen(search.SpotPosition) is var at ? new(at.X, at.Y) : default;

    static void Start(CareMiniGameType type)
    {
        Screen.StartMiniGame(type);
        TestGame.Until(static () => Screen.MinigameManager.CurrentMinigame != null);
        App.Frame(2);
    }
}
