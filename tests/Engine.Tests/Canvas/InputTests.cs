namespace Engine.Tests;

public sealed class InputTests : IDisposable
{
    readonly TestApp m_game = new();

    public void Dispose() => m_game.Dispose();

    [Theory]
    [InlineData("key/Space", 30)]
    [InlineData("key/Space", 144)]
    [InlineData("mouse/right", 60)]
    [InlineData("pad/up", 30)]
    [InlineData("pad/right-trigger", 60)]
    public void A_tap_between_two_frames_counts_as_pressed_for_one_frame(string control, int rate)
    {
        var jump = Added(control);
        App.Send(new(control, 1));
        App.Send(new(control, 0));

        Assert.Equal("PRESSED held, released, -, -", Frames(jump, 4, rate));
    }

    [Fact]
    public void A_half_pressed_trigger_keeps_its_value_and_a_trembling_finger_does_not_press_it_again()
    {
        var zoom = Added("pad/left-trigger");
        App.Send(new("pad/left-trigger", 0.55f));
        Assert.Equal("PRESSED held", Frames(zoom, 1));
        Assert.Equal(0.55f, zoom.Value);
        App.Send(new("pad/left-trigger", 0.45f));
        App.Send(new("pad/left-trigger", 0.55f));
        Assert.Equal("held, held", Frames(zoom, 2));
        App.Send(new("pad/left-trigger", 0.3f));
        Assert.Equal("released", Frames(zoom, 1));
        Assert.Equal(0.3f, zoom.Value);
    }

    [Fact]
    public void Releasing_and_pressing_in_one_frame_counts_as_a_new_press()
    {
        var jump = Added("key/Space");
        App.Send(new("key/Space", 1));
        App.Frame(3);
        App.Send(new("key/Space", 0));
        App.Send(new("key/Space", 1));

        Assert.Equal("released, PRESSED held, held", Frames(jump, 3));
    }

    [Fact]
    public void Input_that_is_sent_during_a_frame_counts_in_the_next_one()
    {
        var jump = Added("key/Space");
        Tween.Run(0, _ => App.Send(new("key/Space", 1)));
        Assert.Equal("-, PRESSED held", Frames(jump, 2));
    }

    [Fact]
    public void A_virtual_tap_counts_once_and_a_virtual_stick_returns_to_zero_with_its_owner()
    {
        var go = Added("virtual/go");
        using (var control = new VirtualControl("virtual/go"))
        {
            control.Tap();
            Assert.Equal("PRESSED held, released, -", Frames(go, 3));
            control.Press(true);
            control.Press(false);
            Assert.Equal("PRESSED held, released, -", Frames(go, 3));
            control.Write(new(0.3f, 0.8f));
            App.Frame();
            Assert.Equal(new(0.3f, 0.8f), go.Vector);
        }
        App.Frame();
        Assert.Equal(Vector2.Zero, go.Vector);
    }

    [Fact]
    public void Input_holds_can_end_in_any_order_and_a_key_held_meanwhile_is_no_new_press()
    {
        var ride = Added("key/W");
        var map = Input.Map("Test")!;
        var holds = new[] { map.Hold(), map.Hold(), map.Hold() };
        App.Send(new("key/W", 1));
        Assert.Equal("-", Frames(ride, 1));

        holds[0].Dispose();
        holds[2].Dispose();
        holds[2].Dispose();
        Assert.False(map.IsActive);

        holds[1].Dispose();
        Assert.True(map.IsActive);
        Assert.Equal("held", Frames(ride, 1));
    }

    [Fact]
    public void Disabling_a_map_releases_its_actions()
    {
        var ride = Added("key/W");
        App.Send(new("key/W", 1));
        App.Frame();
        using var hold = Input.Map("Test")!.Hold();

        Assert.False(ride.IsHeld);
        Assert.Equal("released, -", Frames(ride, 2));
    }

    [Theory]
    [InlineData("key/D", 1, 0)]
    [InlineData("key/W", 0, 1)]
    [InlineData("key/W key/A", -0.7071f, 0.7071f)]
    [InlineData("key/A key/D", 0, 0)]
    public void Four_keys_can_act_as_a_stick(string keys, float x, float y)
    {
        var steer = Added("key/W:key/S:key/A:key/D", "pad/left-stick");
        App.Send(new("pad/left-stick", new Vector2(0.05f, 0.05f)));
        foreach (string key in keys.Split(' ')) App.Send(new(key, 1));
        App.Frame();

        Assert.Equal(x, steer.Vector.X, 0.001f);
        Assert.Equal(y, steer.Vector.Y, 0.001f);
    }

    [Fact]
    public void Repeats_of_a_held_key_do_not_hide_that_the_player_uses_a_finger()
    {
        App.Send(new("key/W", 1));
        App.Frame();
        Assert.Equal(DeviceKind.Keyboard, Input.LastDevice);
        App.Send(new("touch/0", new Vector2(200, 100)));
        App.Send(new("key/W", 2));
        App.Frame();
        Assert.Equal(DeviceKind.Touch, Input.LastDevice);
    }

    [Fact]
    public void A_shortcut_needs_both_keys()
    {
        var save = Added("key/Control+key/S");
        App.Send(new("key/S", 1));
        Assert.Equal("-", Frames(save, 1));
        App.Send(new("key/Control", 1));
        Assert.Equal("PRESSED held", Frames(save, 1));
    }

    [Fact]
    public void Bindings_changed_by_the_player_are_stored_and_invalid_ones_are_removed()
    {
        Added("key/W").Bindings = ["key/Up", "pad/nonsense:key/A:key/B"];
        Assert.Equal("Input/Test/Act", Assert.Single(Prefs.Keys("Input/")));

        var again = Added("key/W");
        App.Send(new("key/Up", 1));
        Assert.Equal("PRESSED held", Frames(again, 1));
        Assert.Contains(m_game.Lines, line => line.Text.Contains("nonsense"));

        again.Bindings = ["key/W"];
        Assert.Empty(Prefs.Keys("Input/"));
    }

    [Fact]
    public void Keys_are_released_when_the_window_loses_the_focus()
    {
        var ride = Added("key/W");
        App.Send(new("key/W", 1));
        App.Frame();
        App.Focus(false);
        App.Frame();
        Assert.False(ride.IsHeld);
    }

    static InputAction Added(params string[] bindings)
    {
        var action = new InputAction("Act", bindings);
        Input.Add(new("Test", action));
        return action;
    }

    static string Frames(InputAction action, int count, int rate = 60)
    {
        int performed = 0;
        action.Performed = () => performed++;
        var seen = new List<string>();
        for (int i = 0; i < count; i++)
        {
            performed = 0;
            App.Frame(1, 1.0 / rate);
            Assert.Equal(action.Pressed ? 1 : 0, performed);
            string held = action.IsHeld ? "held " : "", released = action.Released ? "released" : "";
            string state = $"{(action.Pressed ? "PRESSED " : "")}{held}{released}".Trim();
            seen.Add(state == "" ? "-" : state);
        }
        return string.Join(", ", seen);
    }
}
