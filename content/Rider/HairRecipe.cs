namespace Content;

/// <summary>Bakes every hairstyle twice: normally and under a hat.</summary>
sealed class HairRecipe() : AWardrobeRecipe("hair")
{
    protected override AWardrobe For(RiderBody body) => new Hairstyles(body, Head, hat: false);

    public override void Bake(BundleWriter into)
    {
        var body = new RiderBody(default, Head);
        AddAll(into, "Hair/", new Hairstyles(body, Head, hat: false));
        AddAll(into, "UnderHat/", new Hairstyles(body, Head, hat: true));
    }
}
