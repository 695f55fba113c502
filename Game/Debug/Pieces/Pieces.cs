using Quorvik.UI;

namespace Game;

/// <summary>The few pieces that test screens are made of.</summary>
static class Pieces
{
    public static readonly Colour
        Paper = Colour.Hex(0xFAF4E7), Milk = Colour.Hex(0xFFFCF5), Oat = Colour.Hex(0xE2D3B8), Straw = Colour.Hex(0xC9B38F),
        Ink = Colour.Hex(0x33261D), Cream = Colour.Hex(0xFFF7E8), Leather = Colour.Hex(0x8C4726), Lake = Colour.Hex(0x2B6E96);

    public static Box Heading(string text, float size) => Label(text, size, TextLook.Heading, Ink);
    public static Box Heading(string text, float size, Colour colour) => Label(text, size, TextLook.Heading, colour);
    public static Box Text(string text, float size, Align place = Align.Centre) => Text(text, size, Ink, place);
    public static Box Text(string text, float size, Colour colour, Align place = Align.Centre) =>
        Label(text, size, TextLook.Text, colour, place);

    public static Image Card(Colour colour) => new() { Sprite = Shapes.Rounded(24), Kind = ImageKind.Sliced, Colour = colour };

    public static Box Button(string text, Action clicked) => new(text)
    {
        Card(Leather).As(out var face),
        new Row { Padding = new(36, 16), Alignment = Align.Centre },
        Ring(out var ring),
        Label(text, 30, TextLook.Text, Cream),
        new LookOfState(face, ring),
        new Button { Clicked = clicked },
    };

    public static Box Slider(float value, Action<float> changed, float from = 0) => new("Slider")
    {
        new Image { Colour = Colour.Clear },
        new Box("Track", Pin.Fill(new(20, 28)))
        {
            Card(Oat),
            new Box("Bar") { Card(Leather) }.As(out var bar),
            new Box("Handle", Pin.At(Align.Centre, 44, 44))
            {
                Card(Straw).As(out var rim),
                new Box("Face", Pin.Fill(3)) { Card(Milk).As(out var face) },
                Ring(out var ring),
            }.As(out var handle),
        },
        new LookOfState(face, ring),
        new Slider { Bar = bar.Transform, Handle = handle.Transform, Min = from, Value = value, Changed = changed },
    };

    static Box Label(string text, float size, string font, Colour colour, Align place = Align.Centre) => new("Text")
    {
        new SmartTextPro
        {
            Text = text, FontSize = (int)size, GlobalFont = font, FontStyle = FontStyle.Bold, Colour = colour,
            Alignment = place, UnruntWordFit = true,
        },
    };

    /// <summary>Stands around what the keys speak to.</summary>
    public static Box Ring(out Image ring) => new("Ring", Pin.Fill(-8))
    {
        new LayoutElement { LeaveOut = true },
        new Image { Sprite = Shapes.Ring(30, 5), Kind = ImageKind.Sliced, Colour = Lake, TakesPointers = false,
            Enabled = false }.As(out ring),
    };
}
