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
    public static Box MainButton(string text, Action clicked, string? name = null) => MainButton(name ?? text, Text(text), clicked);
    public static Box MainButton(LocalisedValue text, Action clicked, string? name = null) =>
        MainButton(name ?? text.Key, Text(text), clicked);
    public static Box Button(string text, Action clicked, string? name = null) => Button(name ?? text, Text(text), clicked);
    public static Box Button(LocalisedValue text, Action clicked, string? name = null) => Button(name ?? text.Key, Text(text), clicked);

    /// <summary>To type into; it begins with a text, and shows another one while it is empty.</summary>
    public static Box TextField(string text, LocalisedValue placeholder, out SmartTextInputField field, int limit = 0,
        ContentType type = ContentType.Standard) => new("Field")
    {
        Pieces.Card(Pieces.Milk).As(out var face),
        new LayoutElement { Preferred = new(520, 84) },
        Pieces.Ring(out var ring),
        new Box("View", Pin.Fill(new(28, 12)))
        {
            new RectMask(),
            Text(placeholder, 34, Align.Left).As(out var hint),
            Text("", 34, Align.Left).As(out var typed),
        }.As(out var view),
        new LookOfState(face, ring),
        new SmartTextInputField
        {
            TextViewport = view.Transform, TextComponent = typed.Get<SmartTextPro>()!, Placeholder = Faint(hint.Get<SmartTextPro>()!),
            CharacterLimit = limit, ContentType = type, Text = text,
        }.As(out field),
    };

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

    static Box MainButton(string name, Box label, Action clicked) => Button(name, label, Pieces.Leather, Pieces.Cream, clicked);
    static Box Button(string name, Box label, Action clicked) => Button(name, label, Pieces.Milk, Pieces.Ink, clicked);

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

    static SmartTextPro Faint(SmartTextPro label)
    {
        label.Colour = Pieces.Ink with { A = 0.5f };
        return label;
    }

    static Box Coloured(Box label, Colour ink)
    {
        label.Get<SmartTextPro>()!.Colour = ink;
        return label;
    }
}
