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
        Wait(MainHubActionType.OfferUpsell, "offer", () => true);
        Wait(MainHubActionType.RateGame, "rating", () => true, once: true);
        Wait(MainHubActionType.CloudSaveConflict, "conflict", () => throw new InvalidOperationException("No cloud today."));
        Wait(MainHubActionType.PurchaseRecovery, "purchase", () =>
        {
            Hub.RemovePendingAction(MainHubActionType.PurchaseRecovery);
            return false;
        });
        Hub.ProcessPendingActionsOnMainHubEntry();
        Hub.ProcessPendingActionsOnMainHubEntry();
        Assert.Equal(["conflict", "purchase", "rating", "conflict", "offer"], asked);
        Assert.Equal(2, game.Lines.Count(line => line.Severity >= Severity.Error));
    }

    [Fact]
    public void Each_return_to_the_hub_opens_the_next_window()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        TestGame.Until(() => !MainHubScreen.Instance!.IsGreeting);
        var shown = new List<MainHubActionType>();
        foreach (var action in Enum.GetValues<MainHubActionType>()) Hub.RemovePendingAction(action);
        foreach (var action in (MainHubActionType[])
            [MainHubActionType.OfferUpsell, MainHubActionType.DailyLoginCalendar, MainHubActionType.PlayerLevelUp])
            Hub.RegisterPendingAction(action, () =>
            {
                shown.Add(action);
                MainHubPendingActionsManager.OpenPopup("SettingsPopup");
                return true;
            }, removeOnInvoke: true);
        MainHubScreen.ContinueRidingOnClick();
        TestGame.Reach("Game");
        GameHUD.Current!.GoToMainHub();
        for (int windows = 1; windows <= 3; windows++)
        {
            TestGame.Reach("SettingsPopup");
            Assert.Equal(windows, shown.Count);
            HxWindow.Focused!.Close();
        }
        TestGame.Reach("MainHubScreen");
        Assert.Equal([MainHubActionType.PlayerLevelUp, MainHubActionType.DailyLoginCalendar, MainHubActionType.OfferUpsell], shown);
    }

    /// <summary>A press on a button that is visible but blocked would be in vain.</summary>
    [Fact]
    public void After_the_start_the_buttons_come_when_they_can_be_pressed()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var hub = MainHubScreen.Instance!;
        int blocked = 0;
        for (; hub.InputShield.Active; blocked++) App.Frame();
        Assert.InRange(blocked, 1, 90);
        Assert.All(hub.Buttons, static group => Assert.True(group.IsActive));
    }

    [Fact]
    public void The_hub_opens_without_a_horse()
    {
        using var game = new TestGame();
        TestGame.KeepHubQuiet();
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
