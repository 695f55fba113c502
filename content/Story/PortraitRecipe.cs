using Game;

namespace Content;

/// <summary>
/// The people of the dale as they look in conversations: bodies in two stances, and faces and eyes to lay over them. Each sprite fills
/// the same
/// frame, so layers need no places of their own.
/// </summary>
sealed class PortraitRecipe() : ARecipe("portraits", "Story/Portrait*.cs", "Story/Darkroom.cs", "Story/Sittings.cs", "shaders/Rider/*")
{
    /// <summary>Code of the second process, which is not followed there.</summary>
    static readonly Type[] s_alsoMadeBy = [typeof(PortraitMoods), typeof(Mood), typeof(FaceMoods), typeof(ValleyPeople)];

    public override IReadOnlyList<string> BuildsOn { get; } = [.. RiderBundles.All, RiderBundles.Wardrobe];

    public override void Bake(BundleWriter into)
    {
        _ = s_alsoMadeBy;
        using var prints = new Prints("portraits");
        if (prints.Missing is { } why)
        {
            Postpone(why);
            return;
        }
        Parallel.ForEach(prints.Names, print =>
        {
            var (name, border) = PortraitPrint.Read(print);
            using var taken = prints.Read(print);
            var picture = Picture.Of(taken).ToTexture();
            (picture.Name, picture.Wrap) = ($"{name}/Picture", Wrap.Clamp);
            into.Add(picture.Name, picture);
            into.Add(name, new Sprite { Texture = picture, Padding = border });
        });
    }
}
