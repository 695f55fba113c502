using Quorvik.UI;

public class InspectionTests
{
    [Fact]
    public void The_inspection_of_a_window_finds_all_kinds_of_errors()
    {
        using var app = new TestApp();
        Display.Size = new(1920, 1080);
        App.Wait(TextLook.Load());
        var page = new Box("Page")
        {
            new Canvas(),
            Text("Good", 0),
            Text("#stables.title", 1),
            Text("Far too long for a box as small as this", 2),
            Text("Unbroken", 3, size: 60, wraps: false),
            Text("Tiny", 4, size: 12),
            Text("Astray", 0, x: 1800),
        };
        Scenes.Kept.Add(page);
        App.Frame(2);
        Assert.Equal(
        [
            "\"#stables.title\" has no text",
            "\"Far too long for a box as small as this\" is cut",
            "\"Unbroken\" is 91 pixels wider than its box",
            "\"Tiny\" has letters of 8.9 pixels",
            "\"Astray\" leaves the screen",
        ], Inspection.Faults(page));
    }

    /// <summary>A slider uses two of the arrow keys, so a control beside it can't be reached.</summary>
    [Fact]
    public void The_inspection_of_the_selection_finds_controls_that_can_not_be_reached()
    {
        using var app = new TestApp();
        Display.Size = new(1920, 1080);
        var page = new Box("Page")
        {
            new Canvas(),
            new Box("Volume", Pin.At(Align.Centre, 200, 50)) { new Slider { Value = 0.5f }.As(out var volume), new Look() },
            new Box("Mute", Pin.At(Align.Centre, 50, 50, 200)) { new Button(), new Look() },
            new Box("Plain", Pin.At(Align.Centre, 200, 50, y: -300)) { new Button() },
            new Box("Main", Pin.At(Align.Centre, 200, 50, y: -400)) { new Button(), new Look() }.As(out var main),
        };
        Scenes.Kept.Add(page);
        Focus.First = null;
        App.Frame(2);
        Assert.Equal(
        [
            "the selection begins on Page/Volume, not on Page/Main",
            "keys and pad can't reach Page/Mute",
            "nothing shows that Page/Plain is selected",
        ], SelectionInspection.Faults(page, main));
        Assert.Equal(0.5f, volume.Value);
    }

    sealed class Look : Component, IControlLook
    {
        public void OnState(ControlState state, bool atOnce) { }
    }

    static Box Text(string text, int row, int size = 22, float x = 100, bool wraps = true) =>
        new(text, Pin.At(Align.TopLeft, 180, 60, x, -100 * row))
    {
        new SmartTextPro
        {
            Text = text, FontSize = size, VerticalOverflow = VerticalWrapMode.Truncate,
            HorizontalOverflow = wraps ? HorizontalWrapMode.Wrap : HorizontalWrapMode.Overflow,
        },
    };
}
