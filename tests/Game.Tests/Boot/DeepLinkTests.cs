public class DeepLinkTests
{
    [Theory]
    [InlineData("quorvik-hx://trigger?StablesScreen&horseID=42&k=v=w&k2&=x", "StablesScreen", "horseID=42 k=v=w")]
    [InlineData("quorvik-hx://trigger?MainHubScreen", "MainHubScreen", "")]
    [InlineData("quorvik-hx://trigger?", null, "")]
    [InlineData("https://trigger?MainHubScreen", null, "")]
    [InlineData("quorvik-hx://other?MainHubScreen", null, "")]
    public void Only_links_with_the_games_scheme_are_read(string url, string? trigger, string arguments)
    {
        var link = DeepLink.Read(url);
        Assert.Equal(trigger, link?.Trigger);
        Assert.Equal(arguments, string.Join(' ', link?.Arguments.Select(one => $"{one.Key}={one.Value}") ?? []));
    }

    [Fact]
    public void Only_registered_screens_can_be_opened_by_links_one_at_a_time()
    {
        using var app = new TestApp();
        var links = HxDeepLinkManager.Instance;
        links.Initialise();
        Assert.False(links.ParseDeepLinkReceived("quorvik-hx://trigger?Reload"));
        string store = HxDeepLinkManager.BuildContextTrigger("StoreScreen", ("tab", "Offers"));
        Assert.True(links.ParseDeepLinkReceived(store));
        Assert.False(links.ParseDeepLinkReceived(store));
        App.Frame(10, 1);
        Assert.True(links.ParseDeepLinkReceived(store));
    }

    [Fact]
    public void A_ride_that_is_still_loading_is_paused_below_the_screen_of_a_link()
    {
        using var game = new TestGame();
        TestGame.KeepHubQuiet();
        Assert.True(LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext()));
        App.Frame(2);
        Assert.True(HxDeepLinkManager.Instance.ParseDeepLinkReceived("quorvik-hx://trigger?MainHubScreen"));
        TestGame.Until(() => GameplaySystemsManager.GetSystem<GameManager>() != null);
        TestGame.Reach("MainHubScreen");
        Assert.True(GameplaySystemsManager.GetSystem<GameManager>()!.IsGamePaused);
    }
}
