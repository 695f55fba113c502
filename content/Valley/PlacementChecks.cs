namespace Content.Valley;

/// <summary>Finds manually placed things in invalid positions: outside the map, in the air, in the ground, or in deep water.</summary>
static class PlacementChecks
{
    const float MostAbove = 1.5f, MostBelow = 3, DeepestWater = 0.5f;

    /// <summary>Things that can be in water.</summary>
    static readonly HashSet<Thing> s_wet = [Things.FordStone, Things.Rock, Things.Boulder, Things.Boat, Things.Lilies,
        Things.FisherHut, Things.SteppingStones];

    public static void Check(PlacedThings crowd, Action<string, string, string, string> fault)
    {
        foreach (var (number, spot) in crowd.Spots.Take(crowd.Authored).Index())
            if (FaultOf(crowd.Land, spot) is { } what)
                fault("Valley/Growth", $"{PlacedThings.ThingAt(spot).Name} {number}", $"({spot.Place.X:0}, {spot.Place.Z:0})", what);
    }

    static string? FaultOf(Land land, in ThingSpot spot)
    {
        var (x, y, z) = (spot.Place.X, spot.Place.Y, spot.Place.Z);
        if (MathF.Max(MathF.Abs(x), MathF.Abs(z)) > Land.Half) return "lies off the map";
        float ground = land.HeightAt(x, z), depth = land.DepthAt(x, z);
        bool wet = s_wet.Contains(PlacedThings.ThingAt(spot));
        if (depth > DeepestWater && !wet) return $"stands in {depth:0.0} m of water";
        if (y > ground + (wet ? depth : 0) + MostAbove) return $"hangs {y - ground:0.0} m above the ground";
        return y < ground - MostBelow ? $"is {ground - y:0.0} m below the ground" : null;
    }
}
