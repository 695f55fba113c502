namespace Content.Valley;

/// <summary>
/// Bakes the pictures of clues: each landmark, drawn with pen and watercolours. Also reports an error if a table contains a place or plant
/// that doesn't exist in the valley.
/// </summary>
sealed class ClueRecipe() : ARecipe("clues", Objectives, Points, Plants)
{
    const string Objectives = $"tables/{nameof(PointOfInterestObjectiveTable)}.json",
        Points = $"tables/{nameof(PointOfInterestDefTable)}.json",
        Plants = $"tables/{nameof(CooldownIngredientDefTable)}.json";

    public override void Bake(BundleWriter into)
    {
        Check<PointOfInterestDef>(Points, row => row.ID, id => id is Barrier.RockfallPoint or DaleWater.Full or DaleWater.Low
            || DaleChanges.All.Contains(id) || Places.All.Any(place => place.Kind == PlaceKind.Interest && place.Id == id), "place");
        Check<CooldownIngredientDef>(Plants, row => row.ItemID, MapMaker.Gathered.Contains, "plant");
        var clues = Rows<PointOfInterestObjective>(Objectives).Where(row => row.ClueImage.Length > 0)
            .DistinctBy(row => row.ClueImage);
        Check<PointOfInterestObjective>(Objectives, row => row.ClueImage.Length == 0 ? "" : row.PointOfInterestID,
            id => id.Length == 0 || ClueView.All.ContainsKey(id), "picture");
        var scenery = new ClueScenery(PlacedThings.Current);
        Parallel.ForEach(clues.Where(row => ClueView.All.ContainsKey(row.PointOfInterestID)), row =>
        {
            var picture = ClueSketch.Draw(scenery, ClueView.All[row.PointOfInterestID], Places.Named(row.PointOfInterestID)).ToTexture();
            (picture.Name, picture.Wrap) = ($"{row.ClueImage}/Picture", Wrap.Clamp);
            into.Add(picture.Name, picture);
            into.Add(row.ClueImage, new Sprite { Texture = picture });
        });
    }

    T[] Rows<T>(string table) => (T[])BalancingFile.Read(Text(table), typeof(T));

    void Check<T>(string table, Func<T, string> name, Func<string, bool> isThere, string what)
    {
        foreach (var (number, row) in Rows<T>(table).Index())
            if (!isThere(name(row))) Fault(table, $"row {number + 1}", name(row), $"the valley has no such {what}");
    }
}
