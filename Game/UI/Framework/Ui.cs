using Game;

/// <summary>What the framework's own windows are made of; the one place to change when the skin or the labels do.</summary>
static class Ui
{
    public static readonly Colour Dark = Pieces.Ink with { A = 0.55f };

    public static Box Heading(string text, float size = 52) => Pieces.Heading(text, size);
    public static Box Text(string text, float size = 30, Align place = Align.Centre) => Pieces.Text(text, size, place);

    /// <summary>Broken into lines of about so many letters.</summary>
    public static Box Paragraph(string text, int letters = 52, float size = 30) => new("Paragraph")
    {
        new Column { Spacing = 6, Alignment = Align.Centre },
        Lines(text, letters).Select(line => Text(line, size)),
    };

    /// <summary>The thing most players want next.</summary>
    public static Box MainButton(string text, Action clicked, string? name = null) => Button(name ?? text, text, Pieces.Leather, Pieces.Cream, clicked);
    public static Box Button(string text, Action clicked, string? name = null) => Button(name ?? text, text, Pieces.Milk, Pieces.Ink, clicked);

    /// <summary>A page that stands above the rest.</summary>
    public static Image Paper() => Pieces.Card(Pieces.Paper);

    /// <summary>Keeps presses away from what is below.</summary>
    public static Image Veil() => new() { Colour = Dark };

    static Box Button(string name, string text, Colour colour, Colour ink, Action clicked) => new(name)
    {
        Pieces.Card(colour).As(out var face),
        new Row { Padding = new(40, 18), Alignment = Align.Centre },
        new LayoutElement { Min = new(200, 72) },
        Pieces.Ring(out var ring),
        Pieces.Text(text, 30, ink),
        new LookOfState(face, ring),
        new HxButton { Clicked = clicked },
    };

    static IEnumerable<string> Lines(string text, int letters)
    {
        foreach (string part in text.Split('\n'))
        {
            string line = "";
            foreach (string word in part.Split(' '))
            {
                if (line.Length > 0 && line.Length + word.Length >= letters)
                {
                    yield return line;
                    line = "";
                }
                line += line.Length == 0 ? word : " " + word;
            }
            yield return line;
        }
    }
}
