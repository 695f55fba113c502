using Quorvik.Cheat;

public class DeveloperPageTests
{
    [Fact]
    public void Every_page_opens_even_without_horses()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var root = HxCheatsMenu.Build();
        Scenes.Kept.Add(root);
        var menu = root.Get<CheatSystemScreen>()!;
        menu.Show();
        OpenAll(menu);

        // Tests a horse with one trait and one temper, and then no horse at all.
        var horses = GameState.Instance.PlayerHorseCollection.OwnedHorses;
        var horse = horses.Values.First();
        horse.Traits.RemoveAt(1);
        horse.AttributeIDs.RemoveAt(1);
        OpenAll(menu);
        foreach (long id in horses.Keys.ToList()) horses.Remove(id);
        OpenAll(menu);
        Assert.DoesNotContain(game.Lines, line => line.Severity == Severity.Error && line.Text.Contains(nameof(HxCheatsMenu)));
    }

    static void OpenAll(CheatSystemScreen menu)
    {
        foreach (var page in menu.CustomCheatScreens)
        {
            menu.Open(page.FullPath);
            if (page.ValidatorKey != CheatPages.OnRide) Assert.Equal(page, menu.ShownScreen);
            App.Frame();
        }
    }
}
