/// <summary>Room between things and around them; nothing else is needed on a screen.</summary>
static class Gap
{
    public const int Hair = 5, Tight = 10, Base = 20, Roomy = 30, Wide = 40;

    /// <summary>From the edge of a screen.</summary>
    public const int Margin = 48;
}
