namespace Content.Valley;

/// <summary>
/// Bakes the painted map of the valley: land, lines that stay sharp at every zoom, and symbols for everything that stands there.
/// </summary>
sealed class ChartRecipe() : ARecipe(PaintedMap.Bundle)
{
    public override void Bake(BundleWriter into)
    {
        var crowd = PlacedThings.Current;
        into.Add(PaintedMap.Washes, ChartLand.Washes(crowd));
        into.Add(PaintedMap.Shores, ChartLand.Distances((x, z) => 0.5f + crowd.Land.ShoreDistance(x, z) / (2 * PaintedMap.LineReach)));
        into.Add(PaintedMap.Trails, ChartLand.Distances((x, z) => crowd.Land.TrailDistance(x, z) / PaintedMap.LineReach));
        into.Add(PaintedMap.Signs, ChartSigns.Sheet());
        into.Add(PaintedMap.Clouds, ChartClouds.Tile());
        into.Add(PaintedMap.Rockfall, ChartThings.Rockfall());
        into.Add(PaintedMap.Hollow, ChartThings.Hollow());
        var sheets = ChartThings.Lay(crowd);
        foreach (var (i, sheet) in sheets.Index()) into.Add(PaintedMap.SheetName(i), sheet);
        into.Add(PaintedMap.SheetCount, new[] { sheets.Count });
    }
}
