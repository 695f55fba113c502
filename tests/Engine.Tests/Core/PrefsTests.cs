namespace Engine.Tests;

public class PrefsTests
{
    [Fact]
    public void Values_outlive_the_application_and_a_damaged_file_is_put_aside()
    {
        string folder;
        using (var game = new TestApp())
        {
            folder = game.Folder;
            Prefs.Set("volume", 0.7f);
            Prefs.Set("language", "de");
        }
        using (new TestApp(folder))
            Assert.Equal((0.7f, "de", 3), (Prefs.Get("volume", 1f), Prefs.Get("language", ""), Prefs.Get("none", 3)));
        File.WriteAllText(Path.Combine(folder, "prefs.json"), "{ \"volume\": ");
        using (new TestApp(folder)) Assert.Equal(1f, Prefs.Get("volume", 1f));
        Assert.True(File.Exists(Path.Combine(folder, "prefs.json.damaged")));
    }
}
