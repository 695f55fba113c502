using Content.Valley;
using SkiaSharp;

namespace Content.Courses;

/// <summary>Draws a time trial from above in two pictures: the background, and the path with its gates, which is laid over it.</summary>
static class TrialPicture
{
    const float Margin = 24;

    static readonly SKColor s_line = new(0xD9, 0x56, 0x7F), s_paper = new(0xFF, 0xF7, 0xE8), s_gold = new(0xE8, 0xA8, 0x3C),
        s_ink = new(0x33, 0x26, 0x1D);

    public static (Texture Track, Texture Trail) Draw(TrialCourseLayout layout, PlacedThings crowd)
    {
        var view = new CourseView([.. layout.Line.Select(point => new Vector2(point.Position.X, point.Position.Z))], Margin);
        var track = CoursePicture.Draw(canvas => DrawThings(canvas, view, crowd),
            bitmap => CoursePicture.PaintGround(bitmap, crowd.Land, view.PlaceOf));
        return (track, CoursePicture.Draw(canvas => DrawCourse(canvas, view, layout)));
    }

    static void DrawThings(SKCanvas canvas, CourseView view, PlacedThings crowd)
    {
        foreach (var spot in crowd.Spots)
            CoursePicture.DrawThing(canvas, PlacedThings.ThingAt(spot), view.On(spot.Place), spot.Heading, spot.Scale * view.Scale);
    }

    static void DrawCourse(SKCanvas canvas, CourseView view, TrialCourseLayout layout)
    {
        CoursePicture.DrawCourseLine(canvas, [.. layout.Line.Select(point => view.On(point.Position))], view.Scale);
        foreach (var gate in layout.Gates[..^1]) Dot(canvas, view.On(gate.Pose.Place), 8, s_gold);
        Dot(canvas, view.On(layout.Line[0].Position), 13, s_line);
        Finish(canvas, view.On(layout.Gates[^1].Pose.Place));
    }

    static void Dot(SKCanvas canvas, SKPoint at, float size, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = s_paper };
        canvas.DrawCircle(at, size + 3.5f, paint);
        paint.Color = colour;
        canvas.DrawCircle(at, size, paint);
    }

    /// <summary>Draws a small chequered flag.</summary>
    static void Finish(SKCanvas canvas, SKPoint at)
    {
        const float square = 8, high = 40;
        using var paint = new SKPaint { IsAntialias = true, Color = s_paper };
        canvas.DrawRect(at.X - 4, at.Y - high - 3, 4 * square + 9, 3 * square + 6, paint);
        canvas.DrawRect(at.X - 4, at.Y - high - 3, 8, high + 6, paint);
        paint.Color = s_ink;
        canvas.DrawRect(at.X - 1.5f, at.Y - high, 3, high, paint);
        for (int i = 0; i < 12; i++)
            if ((i % 4 + i / 4) % 2 == 0)
                canvas.DrawRect(at.X + 1.5f + i % 4 * square, at.Y - high + i / 4 * square, square, square, paint);
    }
}
