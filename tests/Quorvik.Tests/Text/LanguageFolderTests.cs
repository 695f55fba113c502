using Quorvik.Localisation;

public class LanguageFolderTests
{
    [Fact]
    public void The_bundles_in_the_folder_determine_the_supported_languages()
    {
        using var app = new TestApp();
        foreach (string file in (string[])["loc.english.bundle", "loc.german.bundle", "loc.mumbling.bundle", "horse.bundle"])
            File.WriteAllText(Path.Combine(app.Folder, file), "");
        Assert.Equal(["english", "german"], new LocalisationAssetManifest(app.Folder).SupportedLanguages.Order());
    }
}
