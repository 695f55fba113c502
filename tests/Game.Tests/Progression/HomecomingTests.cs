using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>Tests the events that wait for the player at the main hub.</summary>
public class HomecomingTests
{
    static MainHubPendingActionsManager Hub => MainHubPendingActionsManager.Instance;

    [Fact]
    public void At_most_one_pending_action_opens_at_a_time()
    {
        using var game = new TestGame();
        var asked = new List<string>();
        void Wait(MainHubActionType action, string name, Func<bool> act, bool once = false) => Hub.RegisterPendingAction(action, () =>
        {
            asked.Add(name);
            return act();
        }, once);

        // Removes the game's own events for today, so that only those of this test remain.
        foreach (var action in Enum.GetValues<MainHubActionType>()) Hub.RemovePendingAction(action);
        // They are registered in any order; the table defines the order in which they appear.
        Wait(MainHubActionType.RateGame, "rating", () => true);
        Wait(MainHubActionType.OfferUpsell, "offer", () => true, once: true);
        Wait(MainHubActionType.CloudSaveConflict, "conflict", () => throw new InvalidOperationException("No cloud today."));
        Wait(MainHubActionType.PurchaseRecovery, "purchase", () =>
        {
            Hub.RemovePendingAction(MainHubActionType.PurchaseRecovery);
            return false;
        });
        // Closing a window above the hub doesn't open an offer.
        Hub.ProcessPendingActionsOnMainHubEntry(isArrival: false);
        Hub.ProcessPendingActionsOnMainHubEntry();
        Hub.ProcessPendingActionsOnMainHubEntry();
        Assert.Equal(["conflict", "purchase", "conflict", "offer", "conflict", "rating"], asked);
        Assert.Equal(3, game.Lines.Count(line => line.Severity >= Severity.Error));
    }

    [Fact]
    public void Every_other_ride_brings_one_window_and_visits_to_other_screens_bring_none()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        TestGame.Until(() => !MainHubScreen.Instance!.IsGreeting);
        var shown = new List<MainHubActionType>();
        foreach (var action in Enum.GetValues<MainHubActionType>()) Hub.RemovePendingAction(action);
        foreach (var action in (MainHubActionType[])
            [MainHubActionType.DailyLoginCalendar, MainHubActionType.ClosetLevelUp, MainHubActionType.PlayerLevelUp])
            Hub.RegisterPendingAction(action, () =>
            {
                shown.Add(action);
                MainHubPendingActionsManager.OpenPopup("SettingsPopup");
                return true;
            }, removeOnInvoke: true);
        VisitStables();
        // The player opens the stables before the first window: it then waits for the next ride.
        Ride();
        VisitStables();
        Assert.Empty(shown);
        for (int windows = 1; windows <= 3; windows++)
        {
            Ride();
            // The player may be about to press a button as long as the pointer moves.
            for (int frame = 0; frame < 300; frame++)
            {
                App.Send(new("mouse/position", new Vector2(300 + frame, 200)));
                App.Frame();
            }
            Assert.IsType<MainHubScreen>(HxWindow.Focused);
            TestGame.Reach("SettingsPopup");
            HxWindow.Focused!.Close();
            TestGame.Reach("MainHubScreen");
            VisitStables();
            Assert.Equal(windows, shown.Count);
            // The next return is free.
            Ride();
            App.Frame(300);
            Assert.IsType<MainHubScreen>(HxWindow.Focused);
        }
        Assert.Equal([MainHubActionType.PlayerLevelUp, MainHubActionType.ClosetLevelUp, MainHubActionType.DailyLoginCalendar], shown);

        static void Ride()
        {
            MainHubScreen.ContinueRidingOnClick();
            TestGame.Reach("Game");
            GameHUD.Current!.GoToMainHub();
            TestGame.Reach("MainHubScreen");
        }

        static void VisitStables()
        {
            var frame = MenuFrameOverlay.Instance!;
            foreach (var leave in (Action[])[frame.MainHubOnClick, frame.BackOnClick])
            {
                StablesScreen.Launch(PlayerHorseManager.HorseCollection.CurrentRidingHorseID, loadingScreen: false);
                TestGame.Reach("StablesScreen");
                leave();
                TestGame.Reach("MainHubScreen");
                App.Frame(180);
            }
        }
    }

    /// <summary>The game may have been closed on the ride with which the first hour ends.</summary>
    [Fact]
    public void The_first_free_visit_opens_nothing_although_the_game_was_restarted()
    {
        using var game = new TestGame(static state =>
        {
            PracticeGame.AddShares(state);
            state.DailyCalendarsProgress.SetCurrentProgress("calendar_valley", 6, 0);
            state.Diary.IsFirstFreeVisitDue = true;
            state.Diary.YardPartsToCome = YardParts.All;
        }, hasCalendar: true);
        App.Frame(600);
        Assert.IsType<MainHubScreen>(HxWindow.Focused);
        Assert.Equal(YardParts.None, Buttons());
        MainHubScreen.ContinueRidingOnClick();
        TestGame.Reach("Game");
        GameHUD.Current!.GoToMainHub();
        TestGame.Reach("DailyLogInPopup");
        Assert.Equal(YardParts.Calendar | YardParts.Letters, Buttons());
        var badges = new List<BadgeUI>();
        MainHubScreen.Instance!.Owner.GetAllBelow(badges, inactive: false);
        Assert.Equal(2, badges.Count);

        static YardParts Buttons() => MainHubScreen.Instance!.LaterButtons.Where(static later => later.Button.Active)
            .Aggregate(YardParts.None, static (all, later) => all | later.Part);
    }

    /// <summary>Each row has the player's level at each return from a ride, and the parts that the return adds.</summary>
    [Theory]
    [InlineData("2: Calendar, Letters; 2: None; 3: Barrels, Ledger; 3: Errands, Bag; 3: RaceEnergy; 3: None; 4: WardrobeLevel")]
    [InlineData("3: Calendar, Letters; 3: Barrels, Ledger; 5: Errands, Bag; 5: RaceEnergy, WardrobeLevel")]
    [InlineData("9: Calendar, Letters; 9: Barrels, Ledger; 9: Errands, Bag; 9: RaceEnergy, WardrobeLevel; 9: Flags, ScoutTokens; "
        + "9: Store, Offers; 9: None")]
    public void The_yard_of_a_new_player_grows_with_each_ride(string returns)
    {
        var toCome = YardParts.All;
        foreach (string line in returns.Split("; "))
        {
            string[] words = line.Split(": ");
            int level = int.Parse(words[0]);
            var added = YardGrowth.Next(toCome, level);
            Assert.Equal(Enum.Parse<YardParts>(words[1]), added);
            toCome &= ~added;
            foreach (var part in Enum.GetValues<YardParts>().Where(part => added != 0 && part != 0 && added.HasFlag(part)))
                Assert.True(YardGrowth.Shows(part, toCome, level));
        }
    }

    [Fact]
    public void The_hub_opens_without_a_horse()
    {
        using var game = new TestGame();
        GameState.Instance.PlayerHorseCollection.OwnedHorses.Clear();
        FlowManager.Instance.Trigger("PlayerLevelPopup");
        TestGame.Reach("PlayerLevelPopup");
        App.Frame(30);
        FlowManager.Instance.Trigger("MainHubScreen");
        TestGame.Reach("MainHubScreen");
        App.Frame(30);
        Assert.DoesNotContain(game.Lines, line => line.Severity >= Severity.Warning);
    }
}
