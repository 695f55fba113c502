/// <summary>The standard distances between and around elements; no others should be used.</summary>
static class Gap
{
    public const int Hair = 5, Tight = 10, Base = 20, Roomy = 30, Wide = 40;

    /// <summary>Distance from the edge of the screen.</summary>
    public const int Margin = 48;
}
