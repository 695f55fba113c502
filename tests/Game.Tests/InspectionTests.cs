using Quorvik.UI;

public class InspectionTests
{
    [Fact]
    public void What_no_window_should_show_is_found()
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
            new Box("Above", Pin.At(Align.Centre, 100, 50)) { new Button() },
            new Box("Below", Pin.At(Align.Centre, 100, 50)) { new Button() },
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
            "keys and pad can't reach Page/Below",
        ], Inspection.Faults(page));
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
