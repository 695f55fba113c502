/// <summary>The line around what is chosen or focused. Its gap tells the two apart, and both can be seen at once.</summary>
static class RingLook
{
    public const float Width = 4, GapOfFocus = 4, GapOfChosen = 0;

    /// <summary>How far a list must show what lies beyond its edges, or it would cut the line.</summary>
    public static Insets Room => -(Width + GapOfFocus);
}
