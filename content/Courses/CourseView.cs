using SkiaSharp;

namespace Content.Courses;

/// <summary>Converts positions of a course to pixels of its picture.</summary>
readonly struct CourseView
{
    readonly Vector2 m_middle;

    /// <param name="margin">Metres between the line and the edge of the picture.</param>
    public CourseView(Vector2[] line, float margin)
    {
        var (low, high) = (line.Aggregate(Vector2.Min) - new Vector2(margin), line.Aggregate(Vector2.Max) + new Vector2(margin));
        Scale = MathF.Min(CoursePicture.Width / (high.X - low.X), CoursePicture.Height / (high.Y - low.Y));
        m_middle = (low + high) / 2;
    }

    /// <summary>Pixels per metre.</summary>
    public float Scale { get; }

    public SKPoint On(Vector2 place) =>
        new((place.X - m_middle.X) * Scale + CoursePicture.Width / 2f, CoursePicture.Height / 2f - (place.Y - m_middle.Y) * Scale);
    public SKPoint On(Vector3 place) => On(new Vector2(place.X, place.Z));
    public Vector2 PlaceOf(Vector2 point) =>
        m_middle + new Vector2(point.X - CoursePicture.Width / 2f, CoursePicture.Height / 2f - point.Y) / Scale;
}
