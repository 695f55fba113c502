/// <summary>The line around what is chosen or focused. Its gap tells the two apart, and both can be seen at once.</summary>
static class RingLook
{
    public const float Width = 4, GapOfFocus = 4, GapOfChosen = 0;
}
