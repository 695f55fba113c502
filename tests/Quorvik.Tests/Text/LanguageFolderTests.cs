using Quorvik.Localisation;

public class LanguageFolderTests
{
    [Fact]
    public void The_game_speaks_every_language_that_lies_in_the_folder()
    {
        using var app = new TestApp();
        foreach (string file in (string[])["loc.english.bundle", "loc.german.bundle", "loc.mumbling.bundle", "horse.bundle"])
            File.WriteAllText(Path.Combine(app.Folder, file), "");
        Assert.Equal(["english", "german"], new LocalisationAssetManifest(app.Folder).SupportedLanguages.Order());
    }
}
