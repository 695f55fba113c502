namespace Engine.Tests;

/// <summary>On a screen of this height, the tip of a finger is 90 pixels wide.</summary>
public class FingerRoomTests
{
    const float Tip = 90;

    [Fact]
    public void Small_buttons_move_apart_for_touch_and_back_for_the_mouse()
    {
        Box row = new("Row") { new Row { Spacing = 10, Alignment = Align.Centre }, Button("A"), Button("B"), Button("C") };
        using var screen = new TestScreen(row);
        Assert.Equal(50, Apart(row, 0, 1));
        App.Send(new("touch/0", new Vector2(5)));
        App.Send(new("touch/0/down", 1));
        App.Frame();
        Assert.Equal(50, Apart(row, 0, 1));
        App.Send(new("touch/0/down", 0));
        App.Frame();
        Assert.Equal((Tip, Tip), (Apart(row, 0, 1), Apart(row, 1, 2)));
        // What comes later has the same room, and what no longer needs it gives it back.
        row.Add(Button("D"));
        App.Frame();
        Assert.Equal(Tip, Apart(row, 2, 3), 0.1f);
        for (int i = 0; i < 4; i++) row.Transform[i].Owner.Add(new LayoutElement { Min = new(100, 100) });
        App.Frame();
        Assert.Equal(110, Apart(row, 0, 1), 0.1f);
        screen.Move(new(100, 100));
        App.Frame();
        Assert.Equal(110, Apart(row, 0, 1), 0.1f);
    }

    [Fact]
    public void Small_buttons_in_columns_and_beside_lists_move_apart_too()
    {
        Box Row(string name) => new(name) { new Row { Spacing = 100 }, Button($"{name} 1"), Button($"{name} 2") };
        Box cells = new("Cells", Pin.Along(Side.Top, 0)) { new Column { Spacing = 60 }, new SizeFitter { Fits = Axis.Height } };
        for (int i = 0; i < 9; i++) cells.Add(Button($"Cell {i}"));
        Box list = new("List") { new LayoutElement { Min = new(200, 200) }, new ScrollView { Content = cells.Transform }, cells };
        Box column = new("Column")
        {
            new Column { Spacing = 10, Alignment = Align.Top }, Row("One"), Row("Two"), list, Button("Below"),
        };
        using var screen = new TestScreen(column);
        App.Send(new("touch/0", new Vector2(5)));
        App.Frame(2);
        Assert.Equal(Tip, Apart(column, 0, 1), 0.1f);
        // A cell at the lower edge of the list is half a button away from it.
        Assert.Equal(Tip, Apart(column, 2, 3) - list.Transform.Rect.Height / 2 + 20, 0.1f);
    }

    /// <summary>Buttons that share a fixed width only get smaller when the spacing grows.</summary>
    [Fact]
    public void A_row_with_a_fixed_width_keeps_its_spacing()
    {
        Box row = new("Row", Pin.At(Align.Centre, 150, 40)) { new Row { Spacing = 10, Expands = Axis.Width } };
        for (int i = 0; i < 3; i++) row.Add(new Box($"{i}") { new Image(), new Button() });
        using var screen = new TestScreen(row);
        App.Send(new("touch/0", new Vector2(5)));
        App.Frame(3);
        Assert.Equal((150 - 20) / 3f, ((RectTransform)row.Transform[0]).Rect.Width, 0.1f);
    }

    static Box Button(string name) => new(name, Pin.At(Align.Centre, 40, 40)) { new Image(), new Button() };

    static float Apart(Box group, int one, int other) =>
        Vector2.Distance(((RectTransform)group.Transform[one]).OnScreen.Centre, ((RectTransform)group.Transform[other]).OnScreen.Centre);
}
