/// <summary>A corner of a course in an editor, with its connections. This game doesn't use it.</summary>
sealed class CourseNode : Component
{
    /// <summary>A new corner within this distance in metres is merged with an existing one.</summary>
    public const float SNAP_RANGE = 20;

    /// <summary>The colour on a plan.</summary>
    public Colour NodeColor { get; init; } = Colour.Black;
    public List<CourseNode> Connections { get; } = [];
}
