using Game;

namespace Content;

/// <summary>
/// What is seen while people talk: places, moments that nobody should miss, and small faces. All are photographs of the game's own
/// valley.
/// </summary>
sealed class StoryRecipe() : ARecipe("story", "Story/*.cs", "shaders/Valley/*", "shaders/Horse/*", "shaders/Rider/*")
{
    public override IReadOnlyList<string> BuildsOn { get; } =
        [.. RiderBundles.All, RiderBundles.Wardrobe, "horse", "tack", "poster", "tack-room", "valley"];

    public override void Bake(BundleWriter into)
    {
        using var prints = new Prints("story");
        if (prints.Missing is { } why)
        {
            Postpone(why);
            return;
        }
        foreach (string missing in StoryPictures.All.Except(prints.Names))
            Fault("Story/Paintings.cs", "all", missing, "nobody has painted it");
        Parallel.ForEach(prints.Names, name =>
        {
            using var taken = prints.Read(name);
            var picture = Picture.Of(taken).ToTexture();
            (picture.Name, picture.Wrap) = ($"{name}/Picture", Wrap.Clamp);
            into.Add(picture.Name, picture);
            into.Add(name, new Sprite { Texture = picture });
        });
    }
}
