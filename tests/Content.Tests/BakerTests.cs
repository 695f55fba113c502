namespace Content.Tests;

public class BakerTests
{
    [Fact]
    public void Only_what_has_changed_is_baked_again()
    {
        using var app = new TestApp();
        string sources = Path.Combine(app.Folder, "sources"), output = Path.Combine(app.Folder, "output");
        Write("tables/Hay.txt", "soft");
        Write("shaders/Grass.glsl", "green");
        Write("shaders/Old.glsl", "grey");
        TextRecipe hay = new("hay", "tables/*.txt"), oats = new("oats");
        Assert.Equal("11", Bake(hay, oats));
        Assert.Equal("11", Bake(hay, oats));

        Write("tables/Straw.txt", "yellow");
        File.Delete(Path.Combine(sources, "shaders/Old.glsl"));
        Assert.Equal("21", Bake(hay, oats));
        Assert.Equal(["shaders/Grass.glsl"], new Sources(output).Matching(["shaders/**"]));

        File.Delete(Path.Combine(output, "oats.bundle"));
        Assert.Equal("22", Bake(hay, oats));
        Bake(hay);
        Assert.Equal(["hay.bundle"], new Sources(output).Matching(["*.bundle"]));

        void Write(string file, string text)
        {
            string path = Path.Combine(sources, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }

        // Returns how often each recipe has run so far.
        string Bake(params TextRecipe[] recipes)
        {
            Assert.True(new Baker(sources, output).Bake(recipes));
            return string.Concat(recipes.Select(recipe => recipe.Rounds));
        }
    }

    [Fact]
    public void A_bundle_baked_in_one_checkout_is_reused_in_another()
    {
        using var app = new TestApp();
        string kept = Path.Combine(app.Folder, "kept");
        TextRecipe hay = new("hay"), oats = new("oats") { Mistake = true };
        Bake("first", mostBytes: 1 << 20);
        Bake("second", mostBytes: 1 << 20);
        Assert.Equal((1, 2), (hay.Rounds, oats.Rounds));
        Assert.Equal(File.ReadAllBytes(Path.Combine(app.Folder, "first/hay.bundle")),
            File.ReadAllBytes(Path.Combine(app.Folder, "second/hay.bundle")));

        // Bundles that were removed from the full cache are baked again.
        oats.Mistake = false;
        Bake("third", mostBytes: 10);
        Bake("fourth", mostBytes: 10);
        Assert.Equal(2, hay.Rounds);

        void Bake(string checkout, long mostBytes) =>
            new Baker(app.Folder, Path.Combine(app.Folder, checkout), new(kept, mostBytes)).Bake([hay, oats]);
    }

    [Fact]
    public void A_failed_recipe_keeps_the_old_bundle_and_is_reported_until_it_is_fixed()
    {
        using var app = new TestApp();
        var recipe = new TextRecipe("hay");
        Assert.True(new Baker(app.Folder, app.Folder).Bake([recipe]));
        byte[] good = File.ReadAllBytes(Path.Combine(app.Folder, "hay.bundle"));
        File.Delete(Path.Combine(app.Folder, "baked.json"));
        recipe.Mistake = true;
        for (int i = 0; i < 2; i++)
        {
            Assert.False(new Baker(app.Folder, app.Folder).Bake([recipe]));
            Assert.Equal(good, File.ReadAllBytes(Path.Combine(app.Folder, "hay.bundle")));
        }
        recipe.Mistake = false;
        Assert.True(new Baker(app.Folder, app.Folder).Bake([recipe]));
    }

    [Fact]
    public void A_bundle_that_this_machine_cannot_bake_is_skipped_and_tried_again()
    {
        using var app = new TestApp();
        var recipe = new TextRecipe("hay") { Lack = "there is no sun" };
        for (int round = 1; round <= 2; round++)
        {
            Assert.True(new Baker(app.Folder, app.Folder).Bake([recipe]));
            Assert.Equal(round, recipe.Rounds);
            Assert.False(File.Exists(Path.Combine(app.Folder, "hay.bundle")));
        }
        recipe.Lack = null;
        Assert.True(new Baker(app.Folder, app.Folder).Bake([recipe]));
        Assert.True(File.Exists(Path.Combine(app.Folder, "hay.bundle")));
    }

    /// <summary>A recipe that joins all its inputs to one text.</summary>
    sealed class TextRecipe(string name, params string[] inputs) : ARecipe(name, inputs)
    {
        public int Rounds { get; private set; }
        public bool Mistake { get; set; }
        public string? Lack { get; set; }

        public override void Bake(BundleWriter into)
        {
            Rounds++;
            if (Mistake) Fault("tables/Hay.txt", "row 1", "colour", "hay is never blue");
            if (Lack != null) Postpone(Lack);
            into.Add("Text", string.Concat(Files.Select(Text)));
        }
    }
}
