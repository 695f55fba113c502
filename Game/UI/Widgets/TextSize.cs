/// <summary>Font sizes in canvas units. Headings use the heading font, everything else the text font.</summary>
static class TextSize
{
    public const int Display = 54, Title = 40, Figure = 32, Heading = 28, Body = 22, Label = 22, Small = 18, Tag = 16;
}
