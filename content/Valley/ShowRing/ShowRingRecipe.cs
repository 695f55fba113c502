namespace Content.Valley;

/// <summary>Bakes the show ring of Littlebell, and the backgrounds of the pictures on Vessa's board.</summary>
sealed class ShowRingRecipe() : ARecipe(ShowRing.BundleName)
{
    public override void Bake(BundleWriter into)
    {
        into.Add("ShowRing/Patterns", Patterns.Built());
        into.Add("ShowRing/Things", ShowRingModel.Things().ToMesh());
        into.Add("ShowRing/Table", ShowRingModel.Table().ToMesh());
        into.Add("ShowRing/View", Backdrops.All().First(backdrop => backdrop.Name == "meadow").Picture);
        foreach (var (theme, picture) in ThemePapers.All())
        {
            picture.Name = $"{DressUpCompUIDatabase.PaperOf(theme)}/Texture";
            into.Add(picture.Name, picture);
            into.Add(DressUpCompUIDatabase.PaperOf(theme), new Sprite { Texture = picture });
        }
    }
}
