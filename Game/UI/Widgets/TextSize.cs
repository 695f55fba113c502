/// <summary>Sizes of letters on the canvas. Headings are set in the heading font, all else in the one for reading.</summary>
static class TextSize
{
    public const int Display = 54, Title = 40, Figure = 32, Heading = 28, Body = 22, Label = 22, Small = 18, Tag = 16;
}
