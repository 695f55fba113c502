namespace Content;

/// <summary>
/// Bakes the characters as they look in conversations: bodies in two poses, and layers for faces and eyes. All sprites have the size of the
/// same frame, so that layers need no positions.
/// </summary>
sealed class PortraitRecipe() : ARecipe("portraits", "Story/Portrait*.cs", "Story/Darkroom.cs", "Story/Sittings.cs", "shaders/Rider/*")
{
    /// <summary>Types that the second process uses. They are listed here so that their code is part of this recipe's hash.</summary>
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
