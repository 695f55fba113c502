using System.Diagnostics;
using System.Globalization;
using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>
/// Starts the complete game at the main hub, without a window, at a given date and with the save that a test needs: `using var game = new
/// TestGame(state => state.PlayerXP.PlayerLevel = 5, "2027-12-24 18:00")`. `PracticeGame.AddShares` creates the save of the practice game.
/// </summary>
sealed class TestGame : IDisposable
{
    /// <summary>In seconds; a busy computer may need a minute.</summary>
    const double LongestStart = 180;

    readonly TestApp m_app;

    public TestGame(Action<GameState>? prepare = null, string date = "2027-06-14 09:00", int seed = 1, string? folder = null,
        bool hasCalendar = false, string reach = "MainHubScreen", bool isNewPlayer = false)
    {
        m_app = new(folder);
        Chance.Seed(seed);
        DrivenClock.Start(DateTimeOffset.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal));
        if (prepare != null)
            App.Wait(PreparedGame.Make(state =>
            {
                // No offer opens by itself, unless the test wants that.
                state.OffersModel.HasFTOBeenRun = state.OffersModel.HasFTOBeenPurchased = true;
                prepare(state);
                // Neither does the calendar.
                if (!hasCalendar) state.DailyCalendarsProgress.Rest(Clock.Machine.GetUtcNow().AddYears(1).ToUnixTimeSeconds());
            }));
        else KnownPlayer.Introduce();
        if (isNewPlayer) KnownPlayer.HasLearned = false;
        try
        {
            App.Wait(Scenes.Load("Start"));
            if (folder != null) ReachOnNewComputer(reach);
            else Reach(reach);
            // The membership isn't advertised.
            GameState.Instance.SubscriptionsModel.LastSubUpsellDay = Clock.Machine.GetUtcNow().AddYears(1).ToUnixTimeSeconds();
        }
        catch
        {
            // If the game stayed open, all following tests would fail.
            Dispose();
            throw;
        }
    }

    /// <summary>The game's folder. Another game that gets it continues with this save.</summary>
    public string Folder => m_app.Folder;
    /// <summary>The log, without the warnings of each first start about items that the player receives before the consent.</summary>
    public IReadOnlyList<JournalLine> Lines =>
        [.. m_app.Lines.Where(static line => !line.Text.Contains("before Consent has been gathered", StringComparison.Ordinal))];

    /// <summary>
    /// Waits for the state. A saved game without the key of its account, as on another computer, gets a new account, and the game tells the
    /// player its number: this is answered.
    /// </summary>
    static void ReachOnNewComputer(string state) => Until(() =>
    {
        if (GenericMessagePopup.Instance is { PopupIsBusy: true } message) message.HandleCancelButton();
        return !FlowManager.Instance.IsTransitioning && FlowManager.Instance.ActiveState?.Name == state;
    });

    /// <summary>Simulates an absence of the player.</summary>
    public static void Skip(TimeSpan time) => App.Wait(DrivenClock.Skip(time.TotalSeconds));

    /// <summary>Prevents the calendar and the page about the membership from opening at the main hub.</summary>
    public static void KeepHubQuiet()
    {
        long nextYear = Clock.Machine.GetUtcNow().AddYears(1).ToUnixTimeSeconds();
        GameState.Instance.DailyCalendarsProgress.Rest(nextYear);
        GameState.Instance.SubscriptionsModel.LastSubUpsellDay = nextYear;
    }

    /// <summary>Waits until the flow has reached a state.</summary>
    public static void Reach(string state) =>
        Until(() => !FlowManager.Instance.IsTransitioning && FlowManager.Instance.ActiveState?.Name == state);

    public static T Result<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    public static void Until(Func<bool> test)
    {
        // Uses real time, because files are read on other threads, however fast the frames are.
        long begin = Stopwatch.GetTimestamp();
        App.Wait(Loop.Until(() => test() || Stopwatch.GetElapsedTime(begin).TotalSeconds > LongestStart).AsTask());
        Assert.True(test(), $"The flow is at {FlowManager.Instance.ActiveState?.Name}" +
            $"{(FlowManager.Instance.IsTransitioning ? ", on its way" : "")}, under {HxWindow.Focused?.GetType().Name}");
    }

    public void Dispose() => m_app.Dispose();
}
