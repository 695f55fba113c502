using System.Diagnostics;
using System.Globalization;
using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>
/// The whole game at the hub, without a window, at a given date and for the player that a test needs:
/// `using var game = new TestGame(state => state.PlayerXP.PlayerLevel = 5, "2027-12-24 18:00")`. `PracticeGame.AddShares` makes the player
/// of the practice game.
/// </summary>
sealed class TestGame : IDisposable
{
    /// <summary>Seconds; a busy machine may need a minute.</summary>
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
                // Nobody is interrupted by an offer, unless she wants to.
                state.OffersModel.HasFTOBeenRun = state.OffersModel.HasFTOBeenPurchased = true;
                prepare(state);
                // Nor by the calendar, or by letters.
                if (hasCalendar) return;
                long nextYear = Clock.Machine.GetUtcNow().AddYears(1).ToUnixTimeSeconds();
                state.DailyCalendarsProgress.Rest(nextYear);
                state.Diary.LastLetterTime = nextYear;
            }));
        else KnownPlayer.Introduce();
        if (isNewPlayer) KnownPlayer.HasLearned = false;
        try
        {
            App.Wait(Scenes.Load("Start"));
            Reach(reach);
        }
        catch
        {
            // Left open, it would stand in the way of all that come after it.
            Dispose();
            throw;
        }
    }

    /// <summary>Given to another game, it goes on with this one.</summary>
    public string Folder => m_app.Folder;
    public IReadOnlyList<JournalLine> Lines => m_app.Lines;

    /// <summary>As if the player had been away for so long.</summary>
    public static void Skip(TimeSpan time) => App.Wait(DrivenClock.Skip(time.TotalSeconds));

    /// <summary>From now on the calendar interrupts nobody who comes home.</summary>
    public static void RestCalendar() =>
        GameState.Instance.DailyCalendarsProgress.Rest(Clock.Machine.GetUtcNow().AddYears(1).ToUnixTimeSeconds());

    /// <summary>Until the flow rests in this state.</summary>
    public static void Reach(string state) =>
        Until(() => !FlowManager.Instance.IsTransitioning && FlowManager.Instance.ActiveState?.Name == state);

    public static T Result<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.Result;
    }

    public static void Until(Func<bool> test)
    {
        // In real time: files are read on other threads, however quick the frames are.
        long begin = Stopwatch.GetTimestamp();
        App.Wait(Loop.Until(() => test() || Stopwatch.GetElapsedTime(begin).TotalSeconds > LongestStart).AsTask());
        Assert.True(test(), $"The flow is at {FlowManager.Instance.ActiveState?.Name}" +
            $"{(FlowManager.Instance.IsTransitioning ? ", on its way" : "")}, under {HxWindow.Focused?.GetType().Name}");
    }

    public void Dispose() => m_app.Dispose();
}
