namespace Content.Tests;

public class ExampleTests
{
    [Fact]
    public void What_a_recipe_bakes_can_be_loaded()
    {
        using var app = new TestApp();
        Assert.True(new Baker(app.Folder, app.Folder).Bake([new PebbleRecipe()]));
        App.Wait(Bundle.Open(Path.Combine(app.Folder, "pebbles.bundle")));
        var pebble = Bundle.Get<Mesh>("Pebble");
        Assert.Equal(120 * 3, pebble.Indices.Length);
        Assert.InRange(pebble.Bounds.Size.X, 0.09f, 0.11f);
        Assert.Equal([0.5f, 1, 1.7f], Bundle.Get<float[]>("PebbleSizes"));
    }

    // The same example is in docs/content.md.
    sealed class PebbleRecipe() : ARecipe("pebbles", "tables/PebbleTable.json")
    {
        static float Pebble(Vector3 p) => Sdf.Ellipsoid(p, default, new(0.05f, 0.03f, 0.04f)) + 0.004f * Noise.Smooth(p * 60);

        public override void Bake(BundleWriter into)
        {
            var pebble = Reduce.To(Nets.Whole(Pebble, new(new(-0.07f), new(0.07f), 0.004f)), triangles: 120);
            pebble.FindNormals(Pebble);
            into.Add("Pebble", pebble.ToMesh());
            into.Add("PebbleSizes", new[] { 0.5f, 1, 1.7f });
        }
    }
}
