using Content.Valley;

namespace Content.Courses;

/// <summary>Finds a place for showing the result: level ground with a free view, and nothing in the picture that spoils it.</summary>
sealed class StageFinder(Land land, Obstacles obstacles)
{
    /// <summary>The free radius around a single horse, in metres.</summary>
    const float Alone = 3;
    /// <summary>The free radius around three horses, in metres.</summary>
    const float Together = 5;

    /// <param name="forThree">There must be room for two other riders.</param>
    public CourseStage Near(Vector2 finish, bool forThree = false)
    {
        float best = float.MaxValue, room = forThree ? Together : Alone;
        Vector3 found = default;
        var picture = new StagePicture(land, finish, obstacles.Posts);
        for (int around = 0; around < 12; around++)
            for (float far = 5; far <= 20; far += 5)
            {
                var place = finish + Vector2.Transform(new(0, far), Matrix3x2.CreateRotation(around * MathF.Tau / 12));
                if (obstacles.Distance(place, room) < room || land.DepthAt(place.X, place.Y) > 0) continue;
                for (int heading = 0; heading < 360; heading += 30)
                {
                    var stage = new Vector3(place, heading);
                    float unease = Penalty(place, heading, forThree) + picture.Penalty(StageOf(stage, forThree)) + far * 0.02f;
                    if (unease < best) (best, found) = (unease, stage);
                }
            }
        return StageOf(found, forThree);
    }

    CourseStage StageOf(Vector3 stage, bool forThree) =>
        forThree ? CourseBuilder.StageForThree(land, stage) : CourseBuilder.StageAt(land, stage);

    float Penalty(Vector2 place, float heading, bool forThree)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(heading));
        Vector2 view = new(sin, cos);
        float level = land.HeightAt(place.X, place.Y), unease = 0;
        foreach (var at in forThree ? BeforeThree(new(place, heading)) : BeforeOne(place, view))
            unease += (1.3f - obstacles.Distance(at, 1.3f)) + MathF.Abs(land.HeightAt(at.X, at.Y) - level) * 0.3f
                + (land.DepthAt(at.X, at.Y) > 0 ? 0.5f : 0);
        // A steep slope behind the riders is no good background.
        var beyond = place + view * 40;
        return unease + MathF.Max(0, land.HeightAt(beyond.X, beyond.Y) - level - 2) * 0.4f;
    }

    static IEnumerable<Vector2> BeforeOne(Vector2 place, Vector2 view)
    {
        for (float away = -9; away <= 5; away += 1)
            for (int side = -1; side <= 1; side++) yield return place + view * away - CourseWay.RightOf(view) * (1.5f + side * 1.8f);
    }

    /// <summary>Returns points between the camera and each rider, and a little behind the riders.</summary>
    IEnumerable<Vector2> BeforeThree(Vector3 place)
    {
        const int parts = 15;
        var stage = CourseBuilder.StageForThree(land, place);
        foreach (var rider in (CoursePose[])[stage.Player, stage.Left!.Value, stage.Right!.Value])
            for (int part = 0; part < parts; part++)
            {
                var at = Vector3.Lerp(stage.Eye, rider.Place, part * 1.3f / parts);
                yield return new(at.X, at.Z);
            }
    }
}
