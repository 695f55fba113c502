using System.Diagnostics;
using System.Globalization;
using Xunit.Abstractions;

public class WrongWayTests(ITestOutputHelper output)
{
    [Fact]
    public void Random_input_causes_no_errors()
    {
        string? minutes = Environment.GetEnvironmentVariable("PLAY_MINUTES");
        int seed = int.Parse(Environment.GetEnvironmentVariable("PLAY_SEED") ?? "1", CultureInfo.InvariantCulture);
        double seconds = minutes == null ? 25 : double.Parse(minutes, CultureInfo.InvariantCulture) * 60;
        long begin = Stopwatch.GetTimestamp();
        string? fault = WrongWay.Play(seed, stays: false, output.WriteLine, player =>
            Stopwatch.GetElapsedTime(begin).TotalSeconds > seconds || minutes == null && player.Steps == 300);
        Assert.True(fault == null, fault);
    }

    /// <summary>A listener that isn't removed would be called twice, and keep a whole scene in memory.</summary>
    [Fact]
    public void A_restart_leaves_no_listeners_and_no_scenes()
    {
        using var game = new PlayedGame("--scene", "Practice", "--headless");
        game.ComeHome();
        string[] places = ["Game", "StoreScreen", "MainHubScreen"];
        foreach (string place in places) game.Do($"visit {place}");
        game.Do("restart");
        game.ComeHome();
        game.Do("restart");
        game.ComeHome();
        var left = game.Ask("leftovers");
        Assert.True(left.GetProperty("held").GetArrayLength() + left.GetProperty("doubled").GetArrayLength() == 0, left.GetRawText());
    }
}

/// <summary>Plays the practice game without a window, with random inputs.</summary>
static class WrongWay
{
    /// <summary>Returns a description of the fault, or null.</summary>
    public static string? Play(int seed, bool stays, Action<string> tell, Func<RandomPlayer, bool> isOver)
    {
        long begin = Stopwatch.GetTimestamp();
        using var game = new PlayedGame("--scene", "Practice", "--headless", "--seed", $"{seed}");
        var player = new RandomPlayer(game, seed) { Stays = stays, Tell = tell };
        player.Begin();
        string? fault = player.Play(() => isOver(player));
        tell(fault ?? $"seed {seed}: {player.Steps} steps without a fault");
        tell($"  {player.Hours:0.00} h in {Stopwatch.GetElapsedTime(begin).TotalSeconds:0} s: " + string.Join(", ",
            player.Windows.OrderByDescending(window => window.Value).Select(window => $"{window.Key} {window.Value}")));
        return fault;
    }
}
