using Xunit.Abstractions;

/// <summary>Ends the game at any moment of a purchase, and compares the inventory with what was paid.</summary>
public class BuyingTests(ITestOutputHelper output)
{
    const int AmberBefore = 120, AmberOfPack = 20, BonusOfFirst = 20, GiftOfDay = 4, BonusOfWeek = 10;
    /// <summary>In milliseconds. The time from the click to the reward is shorter.</summary>
    const int LongestLife = 250;

    /// <summary>More rounds by hand: `PLAY_KILLS=100 dotnet test tests/Play -c Release --filter BuyingTests`.</summary>
    static readonly int s_kills = int.Parse(Environment.GetEnvironmentVariable("PLAY_KILLS") ?? "4");

    [Fact]
    public void Amber_matches_the_payments_if_the_game_ends_during_a_purchase()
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
            // Purchases that the game itself has restored were orders, too.
            int paid = game.Ask("state store").GetProperty("orders").EnumerateArray()
                .Count(order => order.GetProperty("id").GetString() == "pc_1");
            if (paid > given) output.WriteLine($"order {paid} outlived the end");
            given = paid;
            int expected = AmberBefore + paid * AmberOfPack + (paid > 0 ? BonusOfFirst : 0);
            Assert.Equal(expected, Amber(game));
            Assert.Equal(0, Open(game));
        }
    }

    /// <summary>Tests a horse with its stall, a membership with its first reward, and the rewards of the following days.</summary>
    [Fact]
    public void Horses_and_memberships_are_given_once_if_the_game_ends_during_a_purchase()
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

    /// <summary>Repeats a purchase, and ends the game during it, until the purchased item has arrived.</summary>
    static void BuyInSpiteOfAll(PlayedGame game, Random random, string product, Func<bool> hasCome)
    {
        while (!hasCome())
        {
            game.Do($"store-buys {product}");
            game.WaitFor("SystemSheet");
            game.EndWithin(random.Next(LongestLife), "click Buy");
            game.Relaunch();
            game.ComeHome();
            // A membership is given without collecting it.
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
