namespace Game;

using static Pieces;

/// <summary>A question above everything; keys and pad stay inside until it is answered.</summary>
sealed class Popup : Component
{
    public static void Ask(string question, Action yes)
    {
        var popup = new Popup();
        Scenes.Kept.Add(new Box("Popup")
        {
            popup,
            new Canvas { Layer = 10 },
            new Image { Colour = Ink with { A = 0.55f } },
            new Box("Card", Pin.At(Align.Centre, 900, 420))
            {
                Card(Paper),
                new Column { Padding = 64, Spacing = 56, Alignment = Align.Centre },
                Heading(question, 52),
                new Box("Answers")
                {
                    new Row { Spacing = 24, Alignment = Align.Centre },
                    Button("Yes", () => { popup.Close(); yes(); }),
                    Button("No", popup.Close),
                },
            },
        });
    }

    protected override void OnEnable() => WhileOn(Focus.Within(Owner));

    void Close() => Owner.Destroy();
}
