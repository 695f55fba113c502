namespace Content.Valley;

/// <summary>Checks whether a bird can fly its rounds at a place.</summary>
static class Airspace
{
    /// <summary>Minimum height in metres above ground and roofs.</summary>
    const float Free = 2;

    /// <summary>Centre, radius and height of all buildings that are higher than a rider.</summary>
    static readonly Lazy<Vector4[]> s_roofs = new(static () =>
    [
        .. PlacedThings.Current.Spots.SelectMany(spot => PlacedThings.ThingAt(spot).Solids
            .Where(solid => solid.Kind == SolidKind.Box && solid.Centre.Y + solid.Size.Y / 2 > 3)
            .Select(solid => new Vector4(spot.Place.X, spot.Place.Z, new Vector2(solid.Size.X, solid.Size.Z).Length() / 2 * spot.Scale,
                spot.Place.Y + (solid.Centre.Y + solid.Size.Y / 2) * spot.Scale))),
    ]);

    public static bool IsFree(Vector3 home, Vector3[][] loops, Land land)
    {
        foreach (var loop in loops)
            foreach (var point in loop)
            {
                var place = home + point;
                if (place.Y < land.HeightAt(place.X, place.Z) + Free) return false;
                foreach (var roof in s_roofs.Value)
                    if (place.Y < roof.W + Free && Vector2.Distance(new(roof.X, roof.Y), new(place.X, place.Z)) < roof.Z) return false;
            }
        return true;
    }
}
