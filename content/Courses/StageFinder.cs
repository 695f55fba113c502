using Content.Valley;

namespace Content.Courses;

/// <summary>Finds where a result is shown: on level ground, with nothing before the eye.</summary>
sealed class StageFinder(Land land, Obstacles obstacles)
{
    /// <summary>Metres around one horse, and around three.</summary>
    const float Alone = 3, Together = 5;

    /// <param name="forThree">Two others stand beside the player.</param>
    public CourseStage Near(Vector2 finish, bool forThree = false)
    {
        float best = float.MaxValue, room = forThree ? Together : Alone;
        Vector3 found = default;
        for (int around = 0; around < 12; around++)
            for (float far = 5; far <= 20; far += 5)
            {
                var place = finish + Vector2.Transform(new(0, far), Matrix3x2.CreateRotation(around * MathF.Tau / 12));
                if (obstacles.Distance(place, room) < room || land.DepthAt(place.X, place.Y) > 0) continue;
                for (int heading = 0; heading < 360; heading += 30)
                    if (Unease(place, heading) + far * 0.02f is var unease && unease < best)
                        (best, found) = (unease, new(place, heading));
            }
        return forThree ? CourseBuilder.StageForThree(land, found) : CourseBuilder.StageAt(land, found);
    }

    float Unease(Vector2 place, float heading)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(heading));
        Vector2 view = new(sin, cos);
        float level = land.HeightAt(place.X, place.Y), unease = 0;
        for (float away = -9; away <= 5; away += 1)
            foreach (int side in (ReadOnlySpan<int>)[-1, 0, 1])
            {
                var at = place + view * away - CourseWay.RightOf(view) * (1.5f + side * 1.8f);
                unease += (1.3f - obstacles.Distance(at, 1.3f)) + MathF.Abs(land.HeightAt(at.X, at.Y) - level) * 0.3f
                    + (land.DepthAt(at.X, at.Y) > 0 ? 0.5f : 0);
            }
        // A slope right behind them is no view.
        var beyond = place + view * 40;
        return unease + MathF.Max(0, land.HeightAt(beyond.X, beyond.Y) - level - 2) * 0.4f;
    }
}
