using Xunit.Abstractions;

/// <summary>Ends the game at any moment of a purchase, and compares the purse with what was paid.</summary>
public class BuyingTests(ITestOutputHelper output)
{
    const int AmberBefore = 120, AmberOfPack = 20, BonusOfFirst = 20;
    /// <summary>From the press to the reward it takes less.</summary>
    const int LongestLife = 250;

    /// <summary>By hand: `PLAY_KILLS=100 dotnet test tests/Play -c Release --filter BuyingTests`.</summary>
    static readonly int s_kills = int.Parse(Environment.GetEnvironmentVariable("PLAY_KILLS") ?? "4");

    [Fact]
    public void The_purse_holds_what_was_paid_whenever_the_game_ends()
    {
        using var game = new PlayedGame("--headless", "--scene", "Practice");
        var random = new Random(7);
        int given = 0;
        for (int kill = 0; kill < s_kills; kill++)
        {
            Begin(game);
            game.Do("store-buys pc_1");
            game.WaitFor("SystemSheet");
            EndWhileItBuys(game, random.Next(LongestLife));
            game.Relaunch();
            Begin(game);
            if (Open(game) > 0) Collect(game);
            int paid = game.Ask("state store").GetProperty("orders").GetArrayLength();
            if (paid > given) output.WriteLine($"order {paid} outlived the end");
            given = paid;
            int expected = AmberBefore + paid * AmberOfPack + (paid > 0 ? BonusOfFirst : 0);
            Assert.Equal(expected, game.Ask("state currencies").GetProperty("Premium").GetInt32());
            Assert.Equal(0, Open(game));
        }
    }

    /// <summary>The store has its orders, and has closed those whose goods were saved.</summary>
    static void Begin(PlayedGame game)
    {
        game.WaitFor("MainHubScreen");
        game.Do("expect store.ready = true");
        game.Wait(1);
    }

    static int Open(PlayedGame game) => game.Ask("state store").GetProperty("open").GetInt32();

    static void Collect(PlayedGame game)
    {
        game.Do("store-buys pc_1");
        game.WaitFor("GenericRewardsPopup");
        game.Do("click Continue");
        game.Do("expect store.open = 0");
    }

    static void EndWhileItBuys(PlayedGame game, int milliseconds)
    {
        var end = Task.Run(async () =>
        {
            await Task.Delay(milliseconds);
            game.Kill();
        });
        try
        {
            game.Do("click Buy");
            while (true) game.Do("frames 1");
        }
        catch (JourneyException) when (end.Wait(TimeSpan.FromMinutes(1))) { }
    }
}
