/// <summary>How long movements of the interface take, in seconds, and how they go.</summary>
static class Pace
{
    public const float
        Press = 0.06f, Hover = 0.11f,
        PanelIn = 0.24f, PanelOut = 0.14f, PageTurn = 0.32f,
        ToastIn = 0.28f, ToastHold = 3,
        CountUp = 0.7f, BarFill = 0.45f;

    /// <summary>Between cards that come in one after the other.</summary>
    public const float Cascade = 0.035f;

    /// <summary>What comes overshoots a little, what leaves hurries, what answers to the hand is there at once.</summary>
    public const Ease In = Ease.OutBack, Out = Ease.InQuad, Answer = Ease.OutCubic;
}
