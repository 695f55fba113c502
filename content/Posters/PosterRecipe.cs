namespace Content;

/// <summary>Bakes poses and backgrounds for portraits and posters.</summary>
sealed class PosterRecipe() : ARecipe("poster")
{
    public override void Bake(BundleWriter into)
    {
        into.Add("Poster/HorsePoses", HorsePoses.Record());
        into.Add("Poster/RiderPoses", RiderPoses.Record());
        foreach (var set in PosterPlaces.All().Values.Concat(PosterPoses.All().Values))
            into.Add(set.AssetName, Prefab.Named(set.AssetName)!);
        foreach (var (name, picture) in Backdrops.All()) into.Add($"Poster/Backdrop/{name}", picture);
    }
}
