using Game;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>What the framework's own windows are made of; the one place to change when the skin or the labels do.</summary>
static class Ui
{
    public static readonly Colour Dark = Pieces.Ink with { A = 0.55f };

    public static Box Heading(string text, float size = 52) => Pieces.Heading(text, size);
    public static Box Heading(LocalisedValue text, float size = 52) => Say(text, Heading("", size));
    public static Box Text(string text, float size = 30, Align place = Align.Centre) => Pieces.Text(text, size, place);
    public static Box Text(LocalisedValue text, float size = 30, Align place = Align.Centre) => Say(text, Text("", size, place));

    /// <summary>The thing most players want next.</summary>
    public static Box MainButton(string text, Action clicked, string? name = null) => Button(name ?? text, Text(text), Pieces.Leather, Pieces.Cream, clicked);
    public static Box MainButton(LocalisedValue text, Action clicked, string? name = null) => Button(name ?? text.Key, Text(text), Pieces.Leather, Pieces.Cream, clicked);
    public static Box Button(string text, Action clicked, string? name = null) => Button(name ?? text, Text(text), Pieces.Milk, Pieces.Ink, clicked);
    public static Box Button(LocalisedValue text, Action clicked, string? name = null) => Button(name ?? text.Key, Text(text), Pieces.Milk, Pieces.Ink, clicked);

    /// <summary>A page that stands above the rest.</summary>
    public static Image Paper() => Pieces.Card(Pieces.Paper);

    /// <summary>Keeps presses away from what is below.</summary>
    public static Image Veil() => new() { Colour = Dark };

    /// <summary>The label follows the player's language.</summary>
    static Box Say(LocalisedValue text, Box label)
    {
        label.Add(new LocaliseSmartText { Key = text.Key, Parameters = text.Params });
        return label;
    }

    static Box Button(string name, Box label, Colour colour, Colour ink, Action clicked) => new(name)
    {
        Pieces.Card(colour).As(out var face),
        new Row { Padding = new(40, 18), Alignment = Align.Centre },
        new LayoutElement { Min = new(200, 72) },
        Pieces.Ring(out var ring),
        Coloured(label, ink),
        new LookOfState(face, ring),
        new HxButton { Clicked = clicked },
    };

    static Box Coloured(Box label, Colour ink)
    {
        label.Get<SmartTextPro>()!.Colour = ink;
        return label;
    }
}
