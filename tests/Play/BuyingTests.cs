using Xunit.Abstractions;

/// <summary>Ends the game at any moment of a purchase, and compares the purse with what was paid.</summary>
public class BuyingTests(ITestOutputHelper output)
{
    const int AmberBefore = 120, AmberOfPack = 20, BonusOfFirst = 20, GiftOfDay = 4, BonusOfWeek = 10;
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
            game.ComeHome();
            game.Do("store-buys pc_1");
            game.WaitFor("SystemSheet");
            game.EndWithin(random.Next(LongestLife), "click Buy");
            game.Relaunch();
            game.ComeHome();
            if (Open(game) > 0) Collect(game);
            // The gift of those who could not wait is an order, too.
            int paid = game.Ask("state store").GetProperty("orders").EnumerateArray()
                .Count(order => order.GetProperty("id").GetString() == "pc_1");
            if (paid > given) output.WriteLine($"order {paid} outlived the end");
            given = paid;
            int expected = AmberBefore + paid * AmberOfPack + (paid > 0 ? BonusOfFirst : 0);
            Assert.Equal(expected, Amber(game));
            Assert.Equal(0, Open(game));
        }
    }

    /// <summary>A horse with her stall, a membership with its first gift, and a gift for each day after it.</summary>
    [Fact]
    public void Horses_and_memberships_come_once_whenever_the_game_ends()
    {
        using var game = new PlayedGame("--headless", "--scene", "Practice");
        var random = new Random(8);
        game.ComeHome();
        int horses = Horses(game);
        BuyInSpiteOfAll(game, random, "gift_kasimir", () => Horses(game) > horses);
        Assert.Equal(horses + 1, Horses(game));
        BuyInSpiteOfAll(game, random, "sub_04_weekly", () => Amber(game) > AmberBefore);
        int first = AmberBefore + GiftOfDay + BonusOfWeek;
        Assert.Equal(first, Amber(game));

        for (int day = 1; day <= s_kills; day++)
        {
            game.Do("skip 86400");
            game.Quit();
            game.Relaunch();
            game.ComeHome();
            game.EndWithin(random.Next(LongestLife), "collect-days");
            game.Relaunch();
            game.ComeHome();
            game.Do("collect-days");
            game.Do($"expect currencies.Premium = {first + GiftOfDay * day}");
        }
    }

    /// <summary>Ends the game again and again, until what was paid has come.</summary>
    static void BuyInSpiteOfAll(PlayedGame game, Random random, string product, Func<bool> hasCome)
    {
        while (!hasCome())
        {
            game.Do($"store-buys {product}");
            game.WaitFor("SystemSheet");
            game.EndWithin(random.Next(LongestLife), "click Buy");
            game.Relaunch();
            game.ComeHome();
            // A membership is handed over by itself.
            if (Open(game) > 0) game.Do($"store-buys {product}");
            game.Do("expect store.open = 0");
        }
    }

    static int Horses(PlayedGame game) => game.Ask("state horses").GetArrayLength();
    static int Amber(PlayedGame game) => game.Ask("state currencies").GetProperty("Premium").GetInt32();
    static int Open(PlayedGame game) => game.Ask("state store").GetProperty("open").GetInt32();

    static void Collect(PlayedGame game)
    {
        game.Do("store-buys pc_1");
        game.WaitFor("GenericRewardsPopup");
        game.Do("click Continue");
        game.Do("expect store.open = 0");
    }
}
