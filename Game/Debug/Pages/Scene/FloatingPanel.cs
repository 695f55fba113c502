/// <summary>Builds a panel that can be dragged by its title.</summary>
static class FloatingPanel
{
    const float Width = 420;

    public static Box Build(string title, params IEnumerable<SceneObject> contents) =>
        new(title, Pin.At(Align.TopRight, Width, 0, -Gap.Margin, -Gap.Margin))
    {
        Skin.Surface("plate"),
        new SizeFitter { Fits = Axis.Height },
        new Column { Padding = Gap.Base, Spacing = Gap.Tight, Expands = Axis.Width },
        new Box("Handle")
        {
            new Image { Colour = Colour.Clear }, new UIDragHandle(), new Row { Alignment = Align.Centre },
            Ui.Heading(title, TextSize.Heading, Palette.Cream),
        },
        contents,
    };
}
