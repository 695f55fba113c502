/*
 * Checks that settings outlive a game and survive a damaged prefs.json. A TestApp opened on the
 * folder of an earlier one acts as a restart, and the static Prefs then answers with what that
 * start loaded. Ending a game stores its settings, so the file is overwritten between two blocks
 * and not inside one.
 */
namespace Engine.Tests;

public class PrefsTests
{
    [Fact]
    public void Settings_are_stored_and_a_damaged_file_is_renamed()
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
        Assert.Single(Directory.GetFiles(folder, "prefs.json.damaged-*"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("{\"volume\":\"0.")]
    [InlineData("{\"volume\":null,\"language\":\"fr\"}", "fr")]
    [InlineData("{\"volume\":[0.7],\"language\":\"\\ud800\"}")]
    public void Settings_lost_in_a_damaged_file_are_restored_from_the_previous_one(string damaged, string language = "de")
    {
        string folder;
        using (var game = new TestApp())
        {
            folder = game.Folder;
            Prefs.Set("volume", 0.7f);
            Prefs.Set("language", "de");
            Prefs.Save();
            // Save has stored "de" and the end of the game stores "en", so an expected "de" must
            // come from the older file.
            Prefs.Set("language", "en");
        }
        // Repair works per setting: a null volume comes back as 0.7, while the readable "fr"
        // beside it stays.
        File.WriteAllText(Path.Combine(folder, "prefs.json"), damaged);
        // The second start reads the setting from the new file.
        foreach (int _ in (int[])[1, 2])
            using (new TestApp(folder)) Assert.Equal((0.7f, language), (Prefs.Get("volume", 1f), Prefs.Get("language", "")));
    }
}
