namespace Content.Tests;

public class TextTests
{
    [Theory]
    [InlineData("""{"ride": "Reite <b>los</b>, {0}"}""", null)]
    [InlineData("""{"ride": "Reite <b>los, {0}"}""", "ride, text: has a tag that is not closed")]
    [InlineData("""{"ride": "Reite los, {1}"}""", "ride, text: has other places")]
    [InlineData("""{"ride": "{0}", "ride": "{0}"}""", "ride, key: is taken")]
    [InlineData("""{"rite": "los"}""", "rite, key: is no text of the game")]
    [InlineData("""{"ride" "{0}"}""", "line 1, column 9: this is no JSON")]
    public void Faults_of_a_translation_are_found(string german, string? fault)
    {
        using var app = new TestApp();
        Directory.CreateDirectory(Path.Combine(app.Folder, "texts"));
        File.WriteAllText(Path.Combine(app.Folder, "texts", "english.json"), """{"ride": "Ride out, {0}"}""");
        File.WriteAllText(Path.Combine(app.Folder, "texts", "german.json"), german);
        string found = string.Join('\n', new GermanTexts().Bake(new(), new Sources(app.Folder)));
        if (fault == null) Assert.Equal("", found);
        else Assert.Contains(fault, found);
    }

    sealed class GermanTexts() : ATextsRecipe("german");
}
