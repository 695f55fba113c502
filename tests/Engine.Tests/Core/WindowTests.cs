/*
 * Tests the window and the player's folder: pausing while minimised, the size at opening, and the
 * move of saved games to a renamed folder. The first test drives a PictureApp and waits for the
 * window's events; the size test needs just stored settings and a display size. The folder tests
 * create a temporary home directory and call Folders.PlayerFolder, which may rename the old folder
 * as a side effect, so the order of their calls matters.
 */
namespace Engine.Tests;

public class WindowTests
{
    [PictureFact]
    public void A_minimised_window_reports_it_and_draws_nothing_until_it_is_restored()
    {
        using var app = new PictureApp();
        Scenes.Active.Add(new("Eye") { new Camera { OnScreen = true } });
        Scenes.Active.Add(new("Sheet", at: new(0, 0, 4))
        {
            new MeshRenderer { Mesh = PaintTests.Sheet(-1, 1), Materials = { new("Standard") } },
        });
        var told = new List<string>();
        void RunUntil(string expected)
        {
            // Window events arrive in their own time, so frames run with short sleeps, for at
            // least ten seconds before giving up. The assertions after each call then fail instead
            // of the test hanging.
            for (int i = 0; i < 2000 && !told.Contains(expected); i++)
            {
                App.Frame();
                Thread.Sleep(5);
            }
        }
        App.PauseChanged += paused => told.Add(paused ? "away" : "back");
        App.Frame(5);
        int draws = FrameCost.Draws;
        Assert.NotEqual(0, draws);
        App.Minimise();
        RunUntil("away");
        Assert.Equal(0, FrameCost.Draws);
        App.Restore();
        RunUntil("back");
        Assert.Equal(["away", "back"], told);
        App.Frame();
        Assert.Equal(draws, FrameCost.Draws);
    }

    /// <param name="stored">Width and height, as in the settings file.</param>
    /// <param name="room">The usable size of the display.</param>
    [Theory]
    [InlineData("", "1920x1040", 1, "1280x720")]
    [InlineData("", "3840x2080", 2, "2560x1440")]
    [InlineData("", "1024x728", 1, "1008x688")]
    [InlineData("1600x900", "1920x1040", 1, "1600x900")]
    [InlineData("1600x900", "3840x2080", 2, "3200x1800")]
    // Invalid settings must not prevent the window from opening.
    [InlineData("-5x99999999", "1920x1040", 1, "600x1000")]
    [InlineData("NaNx0", "1920x1040", 1, "1280x400")]
    public void The_window_opens_in_its_last_size_as_far_as_the_display_has_room(string stored, string room, float scale, string expected)
    {
        using var app = new TestApp();
        // An empty string splits into one part, so nothing is stored and the default size applies.
        if (stored.Split('x') is [var width, var height])
        {
            Prefs.Set("window.width", width);
            Prefs.Set("window.height", height);
        }
        var area = room.Split('x').Select(float.Parse).ToArray();
        // Sizes are stored without the display scale: 1600x900 at scale 2 opens as 3200x1800. The
        // room is reduced by 16 and 40, so 1024x728 allows 1008x688. Widths below 600 and heights
        // below 400 are raised to these, and NaN falls back to the default of 1280.
        var size = WindowSize.Remembered(scale, new(area[0], area[1]));
        Assert.Equal(expected, $"{size.X}x{size.Y}");
    }

    [Fact]
    public void Saved_games_move_from_the_old_folder_to_the_new_one_unless_a_game_uses_them()
    {
        string home = Directory.CreateTempSubdirectory("hx-test-").FullName;
        string old = Path.Combine(home, "hx"), now = Path.Combine(home, "A Game");
        var options = new AppOptions("hx", "1") { Title = "A Game" };
        Assert.Equal(now, Folders.PlayerFolder(home, options));
        Directory.CreateDirectory(old);
        File.WriteAllText(Path.Combine(old, "save"), "mine");
        // Until the game has used this folder, it belongs to another program.
        Assert.Equal(now, Folders.PlayerFolder(home, options));
        Assert.True(Directory.Exists(old));
        // While the old folder is held open as by a running game it stays in use. Once released,
        // it counts as used by this game and the next call moves it.
        using (SecondStart.Open(old)) Assert.Equal(old, Folders.PlayerFolder(home, options));
        Assert.Equal(now, Folders.PlayerFolder(home, options));
        Assert.Equal("mine", File.ReadAllText(Path.Combine(now, "save")));
    }

    [Fact]
    public void Two_starts_at_once_find_the_same_renamed_folder()
    {
        var options = new AppOptions("hx", "1") { Title = "A Game" };
        for (int i = 0; i < 20; i++)
        {
            string home = Directory.CreateTempSubdirectory("hx-test-").FullName;
            // Opening and releasing the folder marks it as used by the game; without this it would
            // not be moved.
            SecondStart.Open(Directory.CreateDirectory(Path.Combine(home, "hx")).FullName).Dispose();
            var found = new string[4];
            // One of the four callers can rename the folder, and the others must cope with it
            // vanishing under them. Twenty rounds make an unlucky timing more likely to occur.
            Parallel.For(0, found.Length, start => found[start] = Folders.PlayerFolder(home, options));
            Assert.All(found, folder => Assert.Equal(Path.Combine(home, "A Game"), folder));
        }
    }
}
