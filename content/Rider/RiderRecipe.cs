namespace Content;

/// <summary>Bakes the naked body and all faces.</summary>
sealed class RiderRecipe() : AWardrobeRecipe("rider")
{
    protected override AWardrobe For(RiderBody body) => new Bare(body, Head);

    public override void Bake(BundleWriter into)
    {
        into.Needs.AddRange(RiderBundles.All.Where(bundle => bundle != Name));
        base.Bake(into);
        BodyCage.Add(into, Head);
        Parallel.ForEach(Faces.All, face => AddFace(into, face.Name, face.Face));
    }

    static void AddFace(BundleWriter into, string name, Features features)
    {
        var head = new RiderHead(features);
        var face = new RiderFace(new(default, head), head, features.Beard);
        Add(into, $"Face/{name}", new(-1, BodyArea.None, face.Pieces), (level, seamstress) =>
        {
            foreach (var move in Enum.GetValues<FaceMove>()) into.Add($"{level}/{move}", seamstress.Moved(p => face.Moves.Of(move, p)));
            into.Add($"{level}/Lids", seamstress.Moved(face.Moves.Shut));
        });
        var (blood, marks) = FacePaint.Draw(head, features);
        into.Add($"Rider/Face/{name}/Blood", blood.ToTexture(linear: true));
        into.Add($"Rider/Face/{name}/Marks", marks.ToTexture(linear: true));
    }
}
