using Quorvik.UI;
using Quorvik.UI.Timers;

namespace Quorvik.Tests.Ui;

public class SmallPartsTests
{
    [Fact]
    public void Timers_can_be_added_and_removed_during_an_update()
    {
        using var screen = new TestScreen();
        var timers = TimerManager.Instance;
        var ticks = new List<string>();
        object first = new(), second = new(), late = new();
        // The last one is called first.
        timers.RegisterTimer(second, () => Tick("second", true));
        timers.RegisterTimer(first, () =>
        {
            ticks.Add("first");
            timers.UnregisterTimer(second);
            timers.RegisterTimer(late, () => Tick("late", false));
            return true;
        });
        timers.RegisterTimer(first, () => Tick("ignored", true));
        WaitForTick(1);
        Assert.Equal(["first"], ticks);
        WaitForTick(3);
        Assert.Equal(["first", "first", "late"], ticks);

        bool Tick(string name, bool goesOn)
        {
            ticks.Add(name);
            return goesOn;
        }

        void WaitForTick(int count)
        {
            for (int i = 0; i < 300 && ticks.Count < count; i++)
            {
                Thread.Sleep(10);
                App.Frame();
            }
        }
    }

    [Fact]
    public void A_composite_passes_its_item_only_to_its_own_views()
    {
        using var screen = new TestScreen();
        var (outer, inner) = (new NameCard(), new NameCard());
        var (own, hidden, others) = (new NameView(), new NameView(), new NameView());
        screen.Root.Add(new Box("Outer")
        {
            outer, own, new Box("Hidden", active: false) { hidden }, new Box("Inner") { inner, new Box("View") { others } },
        });
        outer.Show("Willow");
        inner.Show("Hazel");
        Assert.Equal(["Willow", "Willow", "Hazel"], new[] { own.Shown, hidden.Shown, others.Shown });
    }

    [Fact]
    public void Children_are_arranged_in_rows_and_slide_to_new_positions()
    {
        using var screen = new TestScreen();
        var things = Enumerable.Range(0, 3).Select(i => new Box($"{i}", Pin.At(Align.TopLeft, 100, 40))).ToArray();
        var flow = new Box("Flow", Pin.At(Align.Centre, 300, 200)) {
            new AnimatedFlowLayoutGroup { SpacingX = 10, SpacingY = 5 }, things };
        screen.Root.Add(flow);
        TestScreen.Seconds(0.5);
        Assert.Equal([new(0, 0), new(110, 0), new(0, -45)], things.Select(Place));
        things[0].Active = false;
        App.Frame(2, 0.1);
        Assert.InRange(Place(things[2]).X, 1, 109);
        // The object turns around while it moves.
        things[0].Active = true;
        App.Frame();
        Assert.InRange(Place(things[2]).X, 1, 109);
        TestScreen.Seconds(0.5);
        Assert.Equal([new(0, 0), new(110, 0), new(0, -45)], things.Select(Place));

        static Vector2 Place(Box thing) => thing.Transform.AnchoredPosition;
    }

    [Fact]
    public void Rows_can_be_filled_from_the_bottom()
    {
        using var screen = new TestScreen();
        var things = Enumerable.Range(0, 3).Select(i => new Box($"{i}", Pin.At(Align.TopLeft, 100, 40))).ToArray();
        screen.Root.Add(new Box("Flow", Pin.At(Align.Centre, 300, 200))
        {
            new AnimatedFlowLayoutGroup { SpacingX = 10, SpacingY = 5, Alignment = Align.BottomLeft, ChildForceExpandWidth = true }, things,
        });
        TestScreen.Seconds(0.5);
        Assert.Equal([new(0, 115, 300, 40), new(0, 160, 145, 40), new(155, 160, 145, 40)], things.Select(thing =>
        {
            var place = thing.Transform.In((RectTransform)thing.Transform.Parent!);
            return new Rect(place.X + 150, 100 - place.Max.Y, place.Width, place.Height);
        }));
    }

    [Theory]
    [InlineData(false, false, false, 0, 60, 40)]
    [InlineData(false, false, true, 40, 0, 40)]
    [InlineData(false, true, false, 0, 160, 40)]
    [InlineData(true, true, false, 0, 160, 140)]
    public void Children_of_a_row_are_aligned_spread_or_stretched(
        bool controls, bool expands, bool reversed, float first, float second, float width)
    {
        using var screen = new TestScreen();
        var things = new[] { 60, 40 }.Select(width => new Box("Thing", Pin.At(Align.TopLeft, width, 40))).ToArray();
        screen.Root.Add(new Box("Row", Pin.At(Align.Centre, 300, 40))
        {
            new AnimatedHorizontalLayoutGroup
            {
                ChildControlWidth = controls, ChildForceExpandWidth = expands, ReverseArrangement = reversed,
            },
            things,
        });
        TestScreen.Seconds(0.5);
        Assert.Equal([first, second], things.Select(thing => thing.Transform.AnchoredPosition.X));
        Assert.Equal(width, things[1].Transform.Rect.Width);
    }

    [Fact]
    public void The_maximum_width_of_a_label_is_respected()
    {
        using var screen = new TestScreen();
        var (small, large) = (Limited(120), Limited(500));
        screen.Root.Add(new Box("Row", Pin.At(Align.Centre, 900, 100)) { new Row { Alignment = Align.Left }, small, large });
        App.Frame();
        Assert.Equal((120, 200), (small.Transform.Rect.Width, large.Transform.Rect.Width));

        static Box Limited(float width) => new("Label") { new Wanted(), new MaxSizeLayoutElement(maxWidth: width) };
    }

    sealed class Wanted : CanvasPart, ILayoutElement
    {
        float ILayoutElement.Preferred(Axis axis) => 200;
    }

    sealed class NameCard : AInformationComposite<string>;

    sealed class NameView : Component, IInformationView<string>
    {
        public string Shown = "";
        public void Show(string data) => Shown = data;
    }
}
