namespace Engine.Tests;

public class FocusTests
{
    [Fact]
    public void Arrows_go_to_the_nearest_control_and_enter_clicks_it()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(
            Button("A", -300, 200, clicked), Button("B", 300, 200, clicked),
            Button("C", -280, -200, clicked), Button("Off", 300, -200, clicked));
        screen.Root.Transform.FindDeep("Off")!.Owner.Get<Button>()!.Interactable = false;

        var way = new List<string?>();
        foreach (string key in new[] { "Return", "Right", "Right", "Down", "Up", "Return" })
        {
            screen.Key(key);
            way.Add(Focus.Selected?.Name);
        }
        Assert.Equal(["A", "B", "B", "C", "A", "A"], way);
        Assert.Equal(["A"], clicked);
    }

    [Fact]
    public void After_the_mouse_the_first_press_on_a_pad_only_shows_what_is_selected()
    {
        var clicked = new List<string>();
        var button = Button("A", 0, 0, clicked);
        button.Add(new Look());
        using var screen = new TestScreen(button);
        screen.Press(new(960, 540));
        screen.Release();
        Assert.Equal(["A"], clicked);
        for (int i = 1; i < 3; i++)
        {
            App.Send(new("pad/south", 1));
            App.Frame();
            App.Send(new("pad/south", 0));
            App.Frame();
            Assert.Equal((i, ControlState.Selected), (clicked.Count, button.Get<Button>()!.State));
        }
    }

    /// <summary>A slow machine gets several presses at once.</summary>
    [Theory]
    [InlineData("right south", "B", "B")]
    [InlineData("south right", "A", "B")]
    [InlineData("right right left south", "B", "B")]
    [InlineData("right right south left south", "C B", "B")]
    public void Presses_of_a_gamepad_within_one_frame_count_in_order(string presses, string clicked, string selected)
    {
        var done = new List<string>();
        using var screen = new TestScreen(Button("A", -300, 0, done), Button("B", 0, 0, done), Button("C", 300, 0, done));
        Focus.Select(screen.Root.Transform.FindDeep("A")!.Owner);
        foreach (string button in presses.Split(' '))
        {
            App.Send(new($"pad/{button}", 1));
            App.Send(new($"pad/{button}", 0));
        }
        App.Frame(60);
        Assert.Equal((clicked, selected), (string.Join(' ', done), Focus.Selected?.Name));
    }

    [Fact]
    public void An_arrow_held_since_the_interface_was_blocked_moves_the_selection_and_repeats()
    {
        using var screen = new TestScreen(Button("A", -300, 0, []), Button("B", 0, 0, []), Button("C", 300, 0, []));
        Focus.Select(screen.Root.Transform.FindDeep("A")!.Owner);
        using (Pointer.Hold("Test"))
        {
            App.Send(new("pad/right", 1));
            App.Frame(5);
        }
        App.Frame();
        Assert.Equal("B", Focus.Selected?.Name);
        App.Frame(30);
        Assert.Equal("C", Focus.Selected?.Name);
    }

    [Fact]
    public void A_stick_held_since_before_a_new_screen_moves_the_selection_only_after_its_release()
    {
        using var screen = new TestScreen(Button("A", -300, 0, []), Button("B", 300, 0, []));
        Focus.First = () => screen.Root.Transform.FindDeep("A")!.Owner;
        Focus.Show();
        App.Send(new("pad/left-stick", new Vector2(1, 0)));
        App.Frame();
        Focus.Begin();
        App.Frame(60);
        Assert.Equal("A", Focus.Selected?.Name);
        App.Send(new("pad/left-stick", Vector2.Zero));
        App.Frame();
        App.Send(new("pad/left-stick", new Vector2(1, 0)));
        App.Frame();
        Assert.Equal("B", Focus.Selected?.Name);
    }

    /// <summary>A mouse player who then presses Enter or Space means the main button, not the neighbour of what was clicked.</summary>
    [Theory, InlineData("Middle", 0, 2), InlineData("Next", 200, 1)]
    public void After_the_mouse_the_selection_begins_at_the_main_button(string clicked, float y, int presses)
    {
        var done = new List<string>();
        using var screen = new TestScreen(Button("Back", 0, 300, done), Button("Next", 0, 200, done), Button("Main", 0, -300, done));
        Focus.First = () => screen.Root.Transform.FindDeep("Main")!.Owner;
        Focus.Select(screen.Root.Transform.FindDeep("Next")!.Owner);
        screen.Press(new(960, 540 + y));
        screen.Release();
        if (clicked == "Next") screen.Root.Transform.FindDeep("Next")!.Owner.Destroy();
        App.Frame();
        done.Clear();
        for (int i = 0; i < 2; i++) screen.Key("Space");
        Assert.Equal(("Main", presses), (Focus.Selected?.Name, done.Count));
    }

    [Fact]
    public void After_a_text_quick_presses_do_nothing_and_a_later_one_only_selects()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(Button("A", 0, 300, clicked), Button("B", 0, 0, clicked));
        Focus.First = () => screen.Root.Transform.FindDeep("B")!.Owner;
        Focus.Show();
        Focus.Rest();
        for (int i = 0; i < 6; i++)
        {
            screen.Key("Return");
            App.Frame(20);
        }
        Assert.Null(Focus.Selected);
        App.Frame(60);
        screen.Key("Space");
        screen.Key("Return");
        Assert.Equal(("B", 0), (Focus.Selected?.Name, clicked.Count));
        App.Frame(60);
        screen.Key("Return");
        Assert.Equal(["B"], clicked);

        Focus.Rest();
        screen.Key("Up");
        Assert.Equal("B", Focus.Selected?.Name);
    }

    [Fact]
    public void After_a_text_and_a_pause_the_only_control_is_selected()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(Button("A", 0, 300, clicked), Button("B", 0, 0, clicked));
        Focus.Rest(screen.Root.Transform.FindDeep("B")!.Owner);
        screen.Key("Space");
        Assert.Equal((null, 0), (Focus.Selected?.Name, clicked.Count));
        App.Frame(60);
        Assert.Equal("B", Focus.Selected?.Name);
        screen.Key("Space");
        Assert.Equal(["B"], clicked);
    }

    [Fact]
    public void The_second_press_of_a_double_press_does_not_answer_a_question()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(Button("A", 0, 300, clicked), Button("B", 0, 0, clicked));
        screen.Key("Down");
        screen.Key("Return");
        Focus.IgnoresDoublePress = true;
        screen.Key("Return");
        Assert.Equal(["A"], clicked);
        screen.Key("Down");
        screen.Key("Return");
        Assert.Equal(["A", "B"], clicked);
        App.Frame(60);
        screen.Key("Return");
        Assert.Equal(["A", "B", "B"], clicked);
    }

    /// <summary>A player who keeps pressing quickly must still get an answer from the window.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Quick_presses_are_not_ignored_for_ever(bool isQuestion)
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(Button("A", 0, 0, clicked));
        screen.Key("Down");
        screen.Key("Return");
        clicked.Clear();
        if (isQuestion) Focus.IgnoresDoublePress = true;
        else Focus.Rest();
        for (int i = 0; i < 4; i++)
        {
            App.Frame(24);
            screen.Key("Return");
        }
        Assert.Empty(clicked);
        for (int i = 0; i < 12; i++)
        {
            App.Frame(24);
            screen.Key("Return");
        }
        Assert.NotEmpty(clicked);
    }

    /// <summary>A purchase must not be the next press of a player who presses Space through a conversation.</summary>
    [Fact]
    public void A_control_that_costs_money_is_only_selected_by_choice()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(Button("Buy", 0, 300, clicked));
        screen.Root.Transform.FindDeep("Buy")!.Owner.Get<Selectable>()!.NeedsChoice = true;
        Focus.Rest();
        for (int i = 0; i < 3; i++)
        {
            App.Frame(60);
            screen.Key("Space");
        }
        Assert.Equal((null, 0), (Focus.Selected?.Name, clicked.Count));
        screen.Key("Down");
        screen.Key("Space");
        Assert.Equal(["Buy"], clicked);
    }

    sealed class Look : Component, IControlLook
    {
        public void OnState(ControlState state, bool atOnce) { }
    }

    [Fact]
    public void A_control_straight_ahead_is_selected_before_a_diagonal_one()
    {
        using var screen = new TestScreen(Button("Corner", 195, 58), Button("From", 0, 0), Button("Ahead", 210, 0));
        Focus.Select(screen.Root.Transform.FindDeep("From")!.Owner);
        screen.Key("Right");
        Assert.Equal("Ahead", Focus.Selected?.Name);
    }

    /// <summary>The menu frame has a row of buttons at the top, and one beside the page.</summary>
    [Theory, InlineData("Back", "Purse"), InlineData("Aside", "Card")]
    public void Left_and_right_stay_outside_the_page_only_along_a_row(string from, string expected)
    {
        using var screen = new TestScreen(Button("Back", -800, 480), Button("Purse", 100, 480), Button("Aside", -800, -300),
            new Box("Page", Pin.Fill()) { Button("Tab", -500, 410), Button("Card", 700, -320) });
        Focus.Home = screen.Root.Transform.FindDeep("Page")!.Owner;
        Focus.Select(screen.Root.Transform.FindDeep(from)!.Owner);
        screen.Key("Right");
        Assert.Equal(expected, Focus.Selected?.Name);
    }

    [Theory, InlineData(false, "Near Far"), InlineData(true, "Far Near")]
    public void Given_neighbours_are_mirrored_with_the_layout(bool keepsSides, string expected)
    {
        using var screen = new TestScreen(
            new Box("Row") { new Row { KeepsSides = keepsSides }, Button("From", 0, 0), Button("Near", 0, 0) }, Button("Far", 0, -300));
        var at = screen.Root.Transform;
        var from = at.FindDeep("From")!.Owner;
        from.Get<Button>()!.Right = at.FindDeep("Far")!.Owner.Get<Button>();
        from.Get<Button>()!.Left = at.FindDeep("Near")!.Owner.Get<Button>();
        LayoutGroup.BeginsAtRight = true;
        App.Frame();
        var way = new List<string?>();
        foreach (string key in new[] { "Right", "Left" })
        {
            Focus.Select(from);
            screen.Key(key);
            way.Add(Focus.Selected?.Name);
        }
        Assert.Equal(expected, string.Join(' ', way));
    }

    [Fact]
    public void The_selection_stays_inside_a_popup_and_is_restored_when_it_closes()
    {
        using var screen = new TestScreen(Button("A", 0, 300), Button("B", 0, -300));
        screen.Key("Down");
        screen.Key("Down");
        Assert.Equal("B", Focus.Selected?.Name);

        var popup = new Box("Popup") { new Canvas { Layer = 1 }, new Area(), Button("Yes", 0, 50), Button("No", 0, -50) };
        Scenes.Kept.Add(popup);
        App.Frame();
        Assert.Equal("Yes", Focus.Selected?.Name);
        foreach (string key in new[] { "Down", "Down", "Left", "Down" }) screen.Key(key);
        Assert.Equal("No", Focus.Selected?.Name);

        popup.Destroy();
        App.Frame();
        Assert.Equal("B", Focus.Selected?.Name);
    }

    [Fact]
    public void The_control_named_by_the_screen_is_selected_until_the_player_moves_the_selection()
    {
        using var screen = new TestScreen(Button("A", 0, 300), Button("B", 0, 0), Button("C", 0, -100));
        SceneObject Named(string name) => screen.Root.Transform.FindDeep(name)!.Owner;
        var first = Named("B");
        Focus.First = () => first;
        Focus.Begin();
        Assert.Equal("B", Focus.Selected?.Name);
        first = Named("C");
        first.Transform.LocalScale = new(0.9f);
        App.Frame(3);
        Assert.Equal("C", Focus.Selected?.Name);
        screen.Key("Up");
        first.Transform.LocalScale = new(1);
        App.Frame(3);
        Assert.Equal("B", Focus.Selected?.Name);
        foreach (string key in new[] { "Tab", "Tab" }) screen.Key(key);
        Assert.Equal("A", Focus.Selected?.Name);
    }

    [Fact]
    public void If_the_selected_control_disappears_the_nearest_one_is_selected()
    {
        using var screen = new TestScreen(Button("A", 0, 300), Button("B", 0, 0), Button("C", 0, -100));
        screen.Key("Down");
        screen.Key("Down");
        Assert.Equal("B", Focus.Selected?.Name);
        Focus.Selected!.Destroy();
        App.Frame();
        Assert.Equal("C", Focus.Selected?.Name);
        Focus.Selected!.Get<Button>()!.Interactable = false;
        App.Frame();
        Assert.Equal("A", Focus.Selected?.Name);
    }

    [Fact]
    public void Controls_for_pointers_only_are_skipped_by_keys()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(Button("Far", 0, 400), Button("Near", 300, 0, clicked), Button("Door", 0, 0, clicked));
        var door = screen.Root.Transform.FindDeep("Door")!.Owner.Get<Button>()!;
        door.ForPointersOnly = true;
        screen.Press(door.Transform.OnScreen.Centre);
        screen.Release();
        screen.Key("Return");
        Assert.Equal("Near", Focus.Selected?.Name);
        Assert.Equal(["Door"], clicked);
    }

    [Fact]
    public void Arrow_keys_reach_the_end_of_a_list_before_they_leave_it()
    {
        using var screen = new TestScreen(
            new Box("View", Pin.At(Align.Centre, 400, 300))
            {
                new Box("Rows", Pin.Along(Side.Top, 600)) { new Column(), Row("A"), Row("B"), Row("C"),
                    Row("D"), Row("E"), Row("F") }.As(out var rows),
                new ScrollView { Content = rows.Transform },
            },
            Button("Foot", 0, -200));
        var way = new List<string?>();
        for (int i = 0; i < 8; i++)
        {
            screen.Key("Down");
            way.Add(Focus.Selected?.Name);
        }
        Assert.Equal(["A", "B", "C", "D", "E", "F", "Foot", "Foot"], way);
        App.Frame(60);
        Assert.Equal(0, screen.Root.GetBelow<ScrollView>()!.Position.Y, 0.01f);

        // When focus comes from outside the list, only visible items count.
        screen.Key("Up");
        Assert.Equal("F", Focus.Selected?.Name);
    }

    [Fact]
    public void An_arrow_key_leads_from_a_list_to_its_tabs_even_if_another_control_is_nearer()
    {
        using var screen = new TestScreen(
            new Box("View", Pin.At(Align.Centre, 400, 300))
            {
                new Box("Rows", Pin.Along(Side.Top, 300)) { new Column(), Row("A"), Row("B"), Row("C") }.As(out var rows),
                new ScrollView { Content = rows.Transform },
            },
            new Box("Tabs", Pin.At(Align.Centre, 200, 200, -400, 300)) { Button("Hair", 0, 50), Button("Face", 0, -50) },
            Button("Start over", -400, -100));
        Focus.Select(screen.Root.Transform.FindDeep("C")!.Owner);
        screen.Key("Left");
        Assert.Equal("Start over", Focus.Selected?.Name);
        screen.Root.GetBelow<ScrollView>()!.Beside = screen.Root.Transform.FindDeep("Tabs")!.Owner;
        Focus.Select(screen.Root.Transform.FindDeep("C")!.Owner);
        screen.Key("Left");
        Assert.Equal("Face", Focus.Selected?.Name);
    }

    /// <summary>A text without controls has nothing to select, so only Page Up and Page Down can show its end.</summary>
    [Fact]
    public void Page_keys_scroll_a_text_without_controls()
    {
        using var screen = new TestScreen(
            new Box("View", Pin.At(Align.Centre, 400, 300))
            {
                new Box("Text", Pin.Along(Side.Top, 600)).As(out var text), new ScrollView { Content = text.Transform },
            },
            Button("Foot", 0, -200));
        screen.Key("Down");
        App.Send(new("key/PageDown", 1));
        App.Frame(60);
        App.Send(new("key/PageDown", 0));
        Assert.Equal(0, screen.Root.GetBelow<ScrollView>()!.Position.Y, 0.01f);
        Assert.Equal("Foot", Focus.Selected?.Name);
    }

    static Box Row(string name) => new(name, Pin.At(Align.Centre, 300, 100)) { new Image(), new Button() };

    [Fact]
    public void Typed_letters_arrive_after_their_keys_and_only_while_the_field_is_edited()
    {
        var field = new Field();
        using var screen = new TestScreen(new Box("Field", Pin.At(Align.Centre, 300, 50)) { new Image(), new Selectable(), field });
        screen.Press(new(960, 540));
        screen.Release();
        App.Send(new("key/Shift", 1));
        App.Send(new("key/A", 1));
        App.Send(new("text", default, 0, "Ä"));
        App.Send(new("key/A", 2));
        App.Send(new("key/Return", 1));
        App.Send(new("key/B", 1));
        App.Send(new("text", default, 0, "B"));
        App.Frame();
        Assert.Equal(["Shift", "A", "Ä", "A again", "Return \n"], field.Heard);
    }

    [Fact]
    public void Space_presses_the_selected_control_like_Enter_unless_an_action_uses_it()
    {
        var clicked = new List<string>();
        using var screen = new TestScreen(Button("A", 0, 0, clicked));
        var map = new InputMap("Test", new InputAction("Jump", "key/Space")) { On = false };
        Input.Add(map);
        Focus.Select(screen.Root.GetBelow<Button>()!.Owner);
        screen.Key("Space");
        screen.Key("Return");
        Assert.Equal(["A", "A"], clicked);
        map.On = true;
        screen.Key("Space");
        Assert.Equal(2, clicked.Count);
    }

    [Fact]
    public void Locking_a_group_does_not_change_its_controls_own_settings()
    {
        using var screen = new TestScreen(new Box("Window") { new CanvasGroup().As(out var group), Button("A", 0, 0) });
        var button = screen.Root.GetBelow<Button>()!;
        group.Interactable = false;
        Assert.Equal((ControlState.Disabled, true), (button.State, button.Interactable));
        group.Interactable = true;
        Assert.Equal(ControlState.Normal, button.State);
    }

    [Fact]
    public void A_slider_reports_only_real_changes()
    {
        var told = new List<float>();
        using var screen = new TestScreen(new Box("Slider", Pin.At(Align.Centre, 100, 20))
        {
            new Image(),
            new Slider { Value = 7, Changed = told.Add, Max = 10, Whole = true }.As(out var slider),
        });
        Assert.Equal(7, slider.Value);
        slider.Value = 7.2f;
        slider.SetSilently(3);
        screen.Press(new(960 + 31, 540));
        screen.Move(new(960 + 33, 540));
        screen.Move(new(5000, 540));
        screen.Release();
        screen.Key("Right");
        screen.Key("Left");
        Assert.Equal([8, 10, 9], told);
    }

    static Box Button(string name, float x, float y, List<string>? clicked = null) => new(name, Pin.At(Align.Centre, 200, 60, x, y))
    {
        new Image(),
        new Button { Clicked = () => clicked?.Add(name) },
    };

    sealed class Area : Component
    {
        protected override void OnEnable() => WhileOn(Focus.Within(Owner));
    }

    sealed class Field : Component, IKey
    {
        public List<string> Heard { get; } = [];

        public void OnKey(in KeyEvent key)
        {
            string letter = key.Letter == '\n' ? " \n" : key.Letter == 0 ? "" : $"{key.Letter}";
            Heard.Add($"{(key.Key == Engine.Key.None ? "" : key.Key)}{(key.Repeat ? " again" : "")}{letter}");
            if (key.Key == Engine.Key.Return) Focus.Select(null);
        }
    }
}
