/*
 * Sends raw mouse and touch events to the engine and checks which canvas controls react, and in
 * what order. App.Send queues an event and App.Frame handles the queue, so the events sent between
 * two frames arrive together. Touch and the methods of TestScreen wrap the usual steps, Area
 * builds a control that can be hit, and Ears turns the pointer events it receives into a line of
 * text to compare.
 */
namespace Engine.Tests;

public class PointerTests
{
    static readonly Vector2 s_middle = new(960, 540);

    /// <summary>At this height of the screen, the area of a fingertip is 90 pixels wide.</summary>
    [Theory]
    [InlineData(0, 0, "Small")]
    [InlineData(0, 40, "Small")]
    [InlineData(0, 60, "")]
    // Between two small controls, the nearer one is pressed. A direct hit always counts.
    [InlineData(28, 0, "Small")]
    [InlineData(38, 0, "Next")]
    [InlineData(-80, 0, "Large")]
    [InlineData(0, -40, "Covered by a veil")]
    public void A_finger_presses_small_controls_that_it_nearly_hits(float x, float y, string meant)
    {
        string pressed = "";
        Box Control(string name, float size, float at) => new(name, Pin.At(Align.Centre, size, size, at))
        {
            new Image(), new Button { Clicked = () => pressed = name },
        };
        // Across, Large covers -270 to -70 from the middle, Small -20 to 20 and Next 46 to 86. A
        // finger reaches a small control up to 45 from its centre, so 40 presses Small and 60
        // nothing. At 28 both small ones are in reach, but Small is 28 away and Next 38; at 38 it
        // is the other way round. At -40 the last control is hit directly, which beats Small.
        using var screen = new TestScreen(Control("Large", 200, -170), Control("Small", 40, 0), Control("Next", 40, 66),
            new Box("Covered by a veil", Pin.At(Align.Centre, 40, 40, y: -40))
            {
                new Image(), new Button { Clicked = () => pressed = "Covered by a veil" },
            });
        App.Send(new("touch/0", new Vector2(960, 540) + new Vector2(x, y)));
        App.Send(new("touch/0/down", 1));
        App.Frame();
        App.Send(new("touch/0/down", 0));
        App.Frame();
        Assert.Equal(meant, pressed);
    }

    [Fact]
    public void Releasing_outside_a_control_raises_up_but_no_click()
    {
        var ears = new Ears();
        using var screen = new TestScreen(Area("Area", 200, 200, ears));
        screen.Press(s_middle);
        // The area covers 860 to 1060 across, so this leaves it. The up still goes to the control
        // that was pressed.
        screen.Move(new(100, 100));
        screen.Release();
        Assert.Equal("enter down exit up", ears.Heard);
    }

    [Theory]
    [InlineData("focus")]
    [InlineData("hold")]
    [InlineData("gone")]
    public void Removing_a_pressed_control_cancels_the_press_once(string how)
    {
        var ears = new Ears();
        using var screen = new TestScreen(Area("Area", 200, 200, ears));
        screen.Press(s_middle);
        // A using variable may be null; then nothing is disposed. The hold lasts to the end of the
        // test, so the release below happens under it.
        using var hold = how == "hold" ? Pointer.Hold("test") : null;
        if (how == "focus") App.Focus(false);
        if (how == "gone") ears.Owner.Destroy();
        // No frame runs before this check, so the cancellation has to arrive within the call that
        // causes it.
        Assert.Equal("enter down up(cancelled) exit", ears.Heard);

        screen.Release();
        // Looks only at what follows the cancellation, since the text before it already contains
        // an up.
        Assert.DoesNotContain("up", ears.Heard["enter down up(cancelled) exit".Length..]);
    }

    [Fact]
    public void The_mouse_lets_go_when_the_player_uses_a_finger_and_returns_when_it_moves()
    {
        var ears = new Ears();
        using var screen = new TestScreen(Area("Area", 200, 200, ears));
        screen.Press(s_middle);
        // The finger is 500 pixels to the right and the area ends at 100, so every word heard
        // comes from the mouse.
        Touch(0, 500, 0, down: 1);
        Touch(0, 500, 0, down: 0);
        screen.Release();
        Assert.Equal("enter down up(cancelled) exit", ears.Heard);

        screen.Move(s_middle + new Vector2(20, 0));
        Assert.EndsWith("exit enter", ears.Heard);
    }

    [Fact]
    public void A_hold_also_drops_events_that_are_already_queued()
    {
        var ears = new Ears();
        IDisposable? hold = null;
        using var screen = new TestScreen(Area("Area", 200, 200, ears, new Button { Clicked = () => hold = Pointer.Hold("test") }));
        // Both clicks are sent before a single frame runs. When the first one opens the hold, the
        // events of the second are already waiting; they are dropped, not kept until the hold
        // ends.
        App.Send(new("mouse/position", s_middle));
        for (int click = 0; click < 2; click++)
        {
            App.Send(new("mouse/left", 1));
            App.Send(new("mouse/left", 0));
        }
        App.Frame();
        Assert.Equal("enter down up click exit", ears.Heard);

        hold!.Dispose();
        App.Frame();
        Assert.Equal("enter down up click exit enter", ears.Heard);
    }

    /// <summary>A double click on a card that opens a screen must not press something on that screen.</summary>
    [Theory]
    [InlineData(true, 0, 6, 0)]
    [InlineData(true, 0, 30, 1)]
    [InlineData(true, 40, 6, 1)]
    [InlineData(false, 0, 6, 1)]
    public void The_second_press_of_a_double_click_does_not_reach_what_the_first_has_opened(
        bool opens, float away, int frames, int clicks)
    {
        int clicked = 0;
        using var screen = new TestScreen(new Box("Card", Pin.At(Align.Centre, 200, 200))
        {
            new Image(), new Button { Clicked = () => clicked++ },
        });
        screen.Press(s_middle);
        screen.Release();
        // The hold ends at once, but a press that follows soon and near the last one is still
        // ignored.
        if (opens) Pointer.Hold("a screen opens").Dispose();
        clicked = 0;
        App.Frame(frames);
        // After 6 frames in the same place the press is swallowed; after 30 frames, or 40 pixels
        // away, it counts. The card reaches 100 pixels to each side, so both places lie on it.
        screen.Press(s_middle + new Vector2(away, 0));
        screen.Release();
        Assert.Equal(clicks, clicked);
    }

    [Fact]
    public void An_ignored_press_of_a_finger_highlights_nothing()
    {
        var ears = new Ears();
        using var screen = new TestScreen(Area("Area", 200, 200, ears));
        Touch(0, 0, 0, down: 1);
        Touch(0, 0, 0, down: 0);
        Pointer.Hold("a screen opens").Dispose();
        Touch(0, 0, 0, down: 1);
        Touch(0, 0, 0, down: 0);
        // All these words come from the first tap. The second one is ignored as a whole, without
        // even an enter or exit.
        Assert.Equal("enter down up click exit", ears.Heard);
    }

    [Fact]
    public void Dragging_a_button_in_a_list_scrolls_the_list_and_does_not_click()
    {
        int clicks = 0;
        var ears = new Ears();
        using var screen = new TestScreen(new Box("View", Pin.At(Align.Centre, 400, 400))
        {
            new Image(),
            new Box("Content", Pin.Along(Side.Top, 1000))
            {
                new Box("Button", Pin.Fill()) { new Image(), ears, new Button { Clicked = () => clicks++ } },
            }.As(out var content),
            new ScrollView { Content = content.Transform },
        });
        screen.Press(s_middle);
        screen.Move(s_middle + new Vector2(0, 4));
        screen.Release();
        Assert.Equal(1, clicks);
        Assert.Equal(Vector2.Zero, content.Transform.AnchoredPosition);

        screen.Press(s_middle);
        screen.Move(s_middle + new Vector2(0, 100));
        // The first 10 pixels only tell a drag from a click and do not scroll: 100 - 10 = 90. The
        // 4 pixels above stayed below that.
        Assert.Equal(90, content.Transform.AnchoredPosition.Y, 0.01f);
        // The button gets its up when the list takes over the drag, before the mouse is released,
        // so the release raises no click.
        Assert.EndsWith("down up", ears.Heard);
        screen.Release();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_list_scrolls_by_wheel_and_by_dragging_its_gaps_and_springs_back()
    {
        using var screen = new TestScreen(new Box("View", Pin.At(Align.Centre, 400, 400))
        {
            new Box("Content", Pin.Along(Side.Top, 1000)).As(out var content),
            new ScrollView { Content = content.Transform }.As(out var list),
        });
        Assert.Equal(1, list.Position.Y);
        screen.Move(s_middle);
        App.Send(new("mouse/wheel", new Vector2(0, -1)));
        App.Frame(60);
        Assert.Equal(120, content.Transform.AnchoredPosition.Y, 0.5f);

        screen.Press(s_middle);
        screen.Move(s_middle - new Vector2(0, 400));
        // From 120, a pull of 400 pixels the other way would lead to about -270. Beyond its end
        // the list follows less than the pointer, hence a range and not an exact value.
        Assert.InRange(content.Transform.AnchoredPosition.Y, -200, -50);
        screen.Release();
        App.Frame(120);
        Assert.Equal(0, content.Transform.AnchoredPosition.Y, 0.5f);

        list.Position = new(0, 0.5f);
        // The content is 1000 high and the view 400, so the list can travel 600; Position.Y is 1
        // at the top, and 0.5 is half of the way.
        Assert.Equal(300, content.Transform.AnchoredPosition.Y, 0.5f);
    }

    [Fact]
    public void A_list_stops_when_it_has_reached_a_row_at_its_side()
    {
        using var screen = new TestScreen(new Box("View", Pin.At(Align.Centre, 400, 400))
        {
            new Box("Content", Pin.Along(Side.Top, 1000)) { new Box("Last", Pin.At(Align.BottomLeft, 100, 100)).As(out var last) }
                .As(out var content),
            new ScrollView { Content = content.Transform }.As(out var list),
        });
        list.Show(last.Transform);
        App.Frame(60);
        // The row ends at 1000, and the view shows the last 400 pixels of the content at 600,
        // which is as far as the list can go.
        Assert.Equal(600, content.Transform.AnchoredPosition.Y, 0.5f);
        Assert.False(list.IsOnItsWay);
    }

    [Fact]
    public void A_new_finger_raises_enter_before_down_and_exit_after_click()
    {
        var ears = new Ears();
        using var screen = new TestScreen(Area("Area", 200, 200, ears));
        App.Send(new("touch/0", s_middle));
        App.Send(new("touch/0/down", 1));
        // Press and release arrive in the same frame and are still handled one after the other.
        App.Send(new("touch/0/down", 0));
        App.Frame();
        Assert.Equal("enter down up click exit", ears.Heard);
    }

    [Fact]
    public void A_pointer_finds_the_topmost_object_that_accepts_it()
    {
        // Later siblings lie on top, so Touch comes before Low. Veiled is shut out by its group,
        // Clipped reaches the middle but is cut to the mask at the left edge, and Label refuses
        // pointers itself.
        using var screen = new TestScreen(
            Area("Low", 400, 400, new Image()),
            new Box("Locked") { new CanvasGroup { TakesPointers = false }, Area("Veiled", 400, 400, new Image()) },
            new Box("Mask", Pin.At(Align.Left, 100, 100)) { new RectMask(), Area("Clipped", 3000, 3000, new Image()) },
            Area("Touch", 100, 100, new GestureArea()),
            Area("Label", 400, 400, new Image { TakesPointers = false }));
        var found = new List<SceneObject>();
        Pointer.At(s_middle, found);
        Assert.Equal(["Touch", "Low"], found.Select(thing => thing.Name));
    }

    [Fact]
    public void Canvases_in_the_world_are_found_below_every_screen()
    {
        using var screen = new TestScreen(Area("Hud", 100, 100, new Image()));
        Scenes.Kept.Add(new("Eye", at: new(0, 0, -2)) { new Camera().As(out var eye) });
        // At a scale of 0.01 the sign is 2 by 1 units large, seen from 2 units away. Its layer
        // does not lift it above the canvas of the screen.
        var sign = Area("Sign", 200, 100, new Canvas { Kind = CanvasKind.World, Camera = eye, Layer = 5 });
        sign.Transform.LocalScale = new(0.01f);
        Scenes.Kept.Add(sign);
        App.Frame();

        var found = new List<SceneObject>();
        Pointer.At(s_middle, found);
        Assert.Equal(["Hud", "Sign"], found.Select(thing => thing.Name));
        // Pointer.At replaces the content of the list, so it can be passed again. The Hud ends 50
        // pixels from the middle, while the sign is still there at 400 to the side, but not at 400
        // along its shorter direction.
        Pointer.At(s_middle + new Vector2(400, 0), found);
        Assert.Equal(["Sign"], found.Select(thing => thing.Name));
        Pointer.At(s_middle + new Vector2(0, 400), found);
        Assert.Empty(found);
    }

    [Fact]
    public void When_the_number_of_fingers_changes_one_gesture_ends_before_the_next_begins()
    {
        var heard = new List<string>();
        using var screen = new TestScreen(Area("Area", 1000, 1000, new GestureArea
        {
            DragStarted = at => heard.Add($"drag {at.X - 960}"), DragEnded = () => heard.Add("drag end"),
            PinchStarted = _ => heard.Add("pinch"), PinchEnded = () => heard.Add("pinch end"),
            Pinched = pinch => heard.Add($"{pinch.Ratio:0.##} {pinch.Degrees:0}"),
        }));

        // Ratio and angle are measured against the start of the pinch, when the fingers are 100
        // apart: 200 / 100 gives 2, and the same distance along the other axis gives 2 and 90
        // degrees. With both fingers in one place the ratio is 0.1, not 0. When finger 0 lifts,
        // the remaining one starts a new drag.
        Touch(0, 0, 0, down: 1);
        Touch(1, 100, 0, down: 1);
        Touch(1, 200, 0);
        Touch(1, 0, 200);
        Touch(1, 0, 0);
        Touch(0, 0, 0, down: 0);
        Touch(1, 0, 0, down: 0);
        Assert.Equal(["drag 0", "drag end", "pinch", "2 0", "2 90", "0.1 0", "pinch end", "drag 0", "drag end"], heard);
    }

    [Fact]
    public void Two_fingers_on_the_signs_of_a_map_zoom_it_without_pressing_them()
    {
        var heard = new List<string>();
        using var screen = new TestScreen(new Box("Map")
        {
            new GestureArea { PinchStarted = _ => heard.Add("pinch"), Pinched = pinch => heard.Add($"{pinch.Ratio:0.##}") },
            Area("Sign", 50, 50, new Button { Clicked = () => heard.Add("click") }),
        });

        // The first finger rests on the sign, while the second one moves.
        Touch(0, 0, 0, down: 1);
        Touch(1, 200, 0, down: 1);
        Touch(1, 400, 0);
        Touch(0, 0, 0, down: 0);
        // The second finger comes to the sign.
        Touch(0, 0, 0, down: 1);
        // This pinch starts at a distance of 400, so the move gives 200 / 400 = 0.5.
        Touch(0, 200, 0);
        // Touch sends the position before the release, so the finger first returns to the sign and
        // the pinch reports 400 / 400 = 1.
        Touch(0, 0, 0, down: 0);
        Touch(1, 0, 0, down: 0);
        // A single finger presses it.
        Touch(0, 0, 0, down: 1);
        Touch(0, 5, 0);
        Touch(0, 0, 0, down: 0);
        Assert.Equal(["pinch", "2", "pinch", "0.5", "1", "click"], heard);
    }

    /// <summary>
    /// Moves a finger to an offset from the middle, presses it for 1, lifts it for 0 or leaves it
    /// as it is for null, and runs one frame. The position goes first, so that a press or release
    /// happens at the new place.
    /// </summary>
    static void Touch(int finger, float x, float y, int? down = null)
    {
        App.Send(new($"touch/{finger}", s_middle + new Vector2(x, y)));
        if (down is { } way) App.Send(new($"touch/{finger}/down", way));
        App.Frame();
    }

    /// <summary>
    /// Adds an Image unless the parts bring a Graphic of their own. Label relies on this: a second
    /// image would take the pointers that its own one refuses.
    /// </summary>
    static Box Area(string name, float width, float height, params Component[] parts)
    {
        var box = new Box(name, Pin.At(Align.Centre, width, height));
        if (!parts.Any(part => part is Graphic)) box.Add(new Image());
        foreach (var part in parts) box.Add(part);
        return box;
    }

    /// <summary>
    /// Keeps one word for each event, in order of arrival. A cancelled up has a word of its own, so
    /// that EndsWith can tell it from a plain one.
    /// </summary>
    sealed class Ears : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
    {
        readonly List<string> m_heard = [];

        public string Heard => string.Join(' ', m_heard);
        public void OnPointerEnter(PointerEvent e) => m_heard.Add("enter");
        public void OnPointerExit(PointerEvent e) => m_heard.Add("exit");
        public void OnPointerDown(PointerEvent e) => m_heard.Add("down");
        public void OnPointerUp(PointerEvent e) => m_heard.Add(e.Cancelled ? "up(cancelled)" : "up");
        public void OnPointerClick(PointerEvent e) => m_heard.Add("click");
    }
}
