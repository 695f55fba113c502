/// <summary>
/// The outline of a chosen or focused element. The two have different distances from the element, so that both can be visible at once.
/// </summary>
static class RingLook
{
    public const float Width = 4, GapOfFocus = 4, GapOfChosen = 0;

    /// <summary>How far a list must be drawn beyond its edges so that the outline isn't cut off.</summary>
    public static Insets Room => -(Width + GapOfFocus);
}
