using System.Diagnostics;
using System.Globalization;
using Xunit.Abstractions;

public class WrongWayTests(ITestOutputHelper output)
{
    [Fact]
    public void Whoever_presses_anything_meets_no_fault()
    {
        string? minutes = Environment.GetEnvironmentVariable("PLAY_MINUTES");
        int seed = int.Parse(Environment.GetEnvironmentVariable("PLAY_SEED") ?? "1", CultureInfo.InvariantCulture);
        double seconds = minutes == null ? 25 : double.Parse(minutes, CultureInfo.InvariantCulture) * 60;
        Assert.True(WrongWay.Play(seed, minutes == null ? 300 : int.MaxValue, seconds, output.WriteLine));
    }
}

/// <summary>Plays the practice game without a window, pressing anything.</summary>
static class WrongWay
{
    /// <summary>So many steps, or so many seconds of the machine, whichever ends first.</summary>
    public static bool Play(int seed, int steps, double seconds, Action<string> tell)
    {
        long begin = Stopwatch.GetTimestamp();
        using var game = new PlayedGame("--scene", "Practice", "--headless", "--seed", $"{seed}");
        var player = new RandomPlayer(game, seed);
        player.Begin();
        string? fault = player.Play(steps, () => Stopwatch.GetElapsedTime(begin).TotalSeconds > seconds);
        tell(fault ?? $"seed {seed}: {player.Steps} steps without a fault");
        tell($"  in {Stopwatch.GetElapsedTime(begin).TotalSeconds:0} s: " + string.Join(", ",
            player.Windows.OrderByDescending(window => window.Value).Select(window => $"{window.Key} {window.Value}")));
        return fault == null;
    }
}
