using Quorvik.UI;

/// <summary>The panel for the results of races, on the left of the screen.</summary>
static class ResultsSheet
{
    const float Width = 640, Ribbon = 54;
    public const float StarSize = 84;

    /// <param name="title">Shown in cream.</param>
    public static Box Build(Box title, params IEnumerable<SceneObject> contents) => new("Sheet",
        Pin.At(Align.Left, Width, 0, Gap.Margin) with { KeepsSides = true })
    {
        Ui.Paper(), new SizeFitter { Fits = Axis.Height },
        new Column
        {
            Padding = new(Gap.Roomy, Gap.Roomy, Gap.Roomy, 2 * Gap.Roomy), Spacing = Gap.Base,
            Alignment = Align.Top, Expands = Axis.Width,
        },
        new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Left, Pace.PageTurn) },
        new Box("Title", Pin.Along(Side.Top, Ribbon) with { Position = new(0, Ribbon / 2) })
        {
            new LayoutElement { LeaveOut = true }, new Row { Alignment = Align.Centre }, Ui.Ribbon(title),
        },
        contents,
    };

    public static Box WayOn(params IEnumerable<SceneObject> buttons) => new("Way on")
    {
        new Row { Spacing = Gap.Base, Alignment = Align.Centre }, new LayoutElement { Min = new(-1, 64) }, buttons,
    };

    public static Box Praise(string text, string icon) => new(text, active: false)
    {
        Skin.Surface("mat", "legendaryMat"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
        new TweenAnimator { AutoPlay = TweenAnimator.AutoPlayMode.PlayWhenEnabled, EntrySequence = Moves.PopIn() },
        Ui.Icon(icon, 36), Ui.Label(Words.Of(text)),
    };
}
