namespace Content.Valley;

/// <summary>The areas in which a ride can begin.</summary>
sealed partial class MapMaker
{
    public static OpenGround FindOpenGround(PlacedThings crowd) => new MapMaker(crowd, new(crowd, isGapOpen: false)).FindOpenGround();

    OpenGround FindOpenGround()
    {
        const float room = 2.2f, slimmest = 0.7f, trunk = 1, stride = 1.4f;
        var open = new bool[OpenGround.Side * OpenGround.Side];
        Parallel.For(0, OpenGround.Side, row =>
        {
            for (int column = 0; column < OpenGround.Side; column++)
            {
                float x = column * OpenGround.Cell - OpenGround.Half, z = row * OpenGround.Cell - OpenGround.Half;
                open[row * OpenGround.Side + column] = m_ridable.Reaches(x, z, stride) && m_land.DepthAt(x, z) == 0;
            }
        });
        foreach (var spot in m_crowd.Spots)
        {
            var thing = PlacedThings.ThingAt(spot);
            // Things without shadows are as low as grass.
            if (!thing.Shadows) continue;
            var turn = Angles.Yaw(spot.Heading);
            Close(spot.Place, room + (thing.IsTree ? trunk : MathF.Max(thing.Shade.Reach, slimmest)) * spot.Scale);
            // The posts of gates and arches are far from the middle.
            foreach (var solid in thing.Solids)
                if (solid.Kind == SolidKind.Post)
                    Close(spot.Place + Vector3.Transform(solid.Centre * spot.Scale, turn), room + solid.Size.X * spot.Scale);
        }
        return new(open);

        void Close(Vector3 place, float reach)
        {
            for (float z = place.Z - reach; z <= place.Z + reach; z += OpenGround.Cell / 2)
                for (float x = place.X - reach; x <= place.X + reach; x += OpenGround.Cell / 2)
                    if (Vector2.Distance(new(x, z), new(place.X, place.Z)) < reach) open[OpenGround.Index(x, z)] = false;
        }
    }
}
