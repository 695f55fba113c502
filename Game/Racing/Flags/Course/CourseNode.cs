/// <summary>A corner of a course that is still being laid out, and those that it is joined to.</summary>
sealed class CourseNode : Component
{
    /// <summary>Metres within which a new corner becomes one with an old one.</summary>
    public const float SNAP_RANGE = 20;

    /// <summary>In which it is drawn on a plan.</summary>
    public Colour NodeColor { get; init; } = Colour.Black;
    public List<CourseNode> Connections { get; } = [];
}
