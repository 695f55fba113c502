namespace Content.Valley;

/// <summary>Adds the places for challengers.</summary>
sealed partial class MapMaker
{
    const int StrangersEach = 2;

    /// <summary>Returns places beside the trails of each region where a challenger doesn't block the way.</summary>
    StrangerSpot[] Strangers(CourseGround[] courses)
    {
        const float aside = 5, clear = 4, fromPlaces = 16, apart = 90;
        Vector3[] raced = [.. courses.SelectMany(course => course.Line)], places = [.. Named().Select(place => place.Position)];
        var options = new List<StrangerSpot>();
        foreach (var trail in m_land.Trails)
            for (int i = 2; i + 2 < trail.Points.Length; i++)
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    Vector2 way = trail.Direction(i), right = new(way.Y, -way.X), at = Curve.Flat(trail.Points[i]) + right * (aside * side);
                    if (!IsCalm(at.X, at.Y, 2.2f) || !IsUnderOpenSky(at.X, at.Y) || m_land.TrailDistance(at.X,
                        at.Y) < aside - 1.4f) continue;
                    var place = Stand(at.X, at.Y);
                    if (Array.Exists(raced, point => Vector3.Distance(point, place) < clear)
                        || Array.Exists(places, point => Vector3.Distance(point, place) < fromPlaces)) continue;
                    options.Add(new(Places.LocationAt(at.X, at.Y).Id, place, Angles.Heading(new(-right.X * side, 0, -right.Y * side))));
                }
        var chosen = new List<StrangerSpot>();
        foreach (var location in Of(PlaceKind.Location))
            for (int i = 0; i < StrangersEach; i++)
            {
                var own = options.Where(spot => spot.Location == location.Id).ToList();
                if (own.Count == 0) break;
                var centre = new Vector3(location.X, 0, location.Z);
                chosen.Add(own.MinBy(spot => Vector3.Distance(spot.Position with { Y = 0 }, centre)
                    + 3 * chosen.Sum(other => MathF.Max(0, apart - Vector3.Distance(other.Position, spot.Position)))));
            }
        return [.. chosen];
    }
}
