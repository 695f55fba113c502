using Content.Valley;
using SkiaSharp;

namespace Content.Courses;

/// <summary>Draws a flag chase from above: the ground, all ways and the flags.</summary>
static class FlagPicture
{
    const float Margin = 32;

    static readonly SKColor s_other = new(0xFF, 0xF7, 0xE8, 0xC0), s_paper = new(0xFF, 0xF7, 0xE8), s_red = new(0xCE, 0x4A, 0x3A),
        s_line = new(0xD9, 0x56, 0x7F), s_ink = new(0x33, 0x26, 0x1D);

    public static Texture Draw(FlagCourseLayout layout, PlacedThings crowd)
    {
        var view = new CourseView([.. layout.Line.Select(point => new Vector2(point.Position.X, point.Position.Z))], Margin);
        return CoursePicture.Draw(canvas =>
        {
            foreach (var spot in crowd.Spots)
                CoursePicture.DrawThing(canvas, PlacedThings.ThingAt(spot), view.On(spot.Place), spot.Heading, spot.Scale * view.Scale);
            foreach (var way in layout.Stretches.SelectMany(static stretch => stretch.Ways.Skip(1))) DrawOtherWay(canvas, way, view);
            CoursePicture.DrawCourseLine(canvas, [.. layout.Line.Select(point => view.On(point.Position))], view.Scale);
            Start(canvas, view.On(layout.Line[0].Position));
            foreach (var post in layout.Posts) Flag(canvas, view.On(post.Pose.Place), post == layout.Posts[^1]);
        }, bitmap => CoursePicture.PaintGround(bitmap, crowd.Land, view.PlaceOf));
    }

    static void DrawOtherWay(SKCanvas canvas, Vector3[] way, CourseView view)
    {
        using var outline = new SKPathBuilder();
        outline.AddPoly([.. way.Select(at => view.On(at))], close: false);
        using var path = outline.Detach();
        using var dashes = SKPathEffect.CreateDash([9, 9], 0);
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, Color = s_other, StrokeWidth = 5,
            PathEffect = dashes,
        };
        canvas.DrawPath(path, paint);
    }

    static void Start(SKCanvas canvas, SKPoint at)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = s_paper };
        canvas.DrawCircle(at, 16.5f, paint);
        paint.Color = s_line;
        canvas.DrawCircle(at, 13, paint);
    }

    /// <summary>Draws a flag; the last one is chequered.</summary>
    static void Flag(SKCanvas canvas, SKPoint at, bool isLast)
    {
        const float high = 40, wide = 27, deep = 18;
        using var paint = new SKPaint { IsAntialias = true, Color = s_paper };
        canvas.DrawRect(at.X - 4, at.Y - high - 3, 8, high + 7, paint);
        canvas.DrawRect(at.X - 4, at.Y - high - 3, wide + 9, deep + 7, paint);
        paint.Color = s_ink;
        canvas.DrawRect(at.X - 1.5f, at.Y - high, 3, high, paint);
        paint.Color = isLast ? s_ink : s_red;
        for (int i = 0; i < 6; i++)
            if (!isLast || (i % 3 + i / 3) % 2 == 0)
                canvas.DrawRect(at.X + 1.5f + i % 3 * wide / 3, at.Y - high + i / 3 * deep / 2, wide / 3 + 0.5f, deep / 2 + 0.5f, paint);
    }
}
