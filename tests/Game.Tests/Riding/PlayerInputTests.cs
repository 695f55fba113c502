public class PlayerInputTests
{
    static HxPlayerInput Make()
    {
        var input = new HxPlayerInput();
        Scenes.Kept.Add(new SceneObject("Input") { input });
        App.Wait(input.Initialise());
        input.EnableActionMap(HxInputActionMap.Gameplay_Horse, true);
        return input;
    }

    sealed class Ear : ITouchDragHandler
    {
        public string Heard = "";
        void ITouchDragHandler.OnTouchDragStart(Vector2 position) => Heard += "(";
        void ITouchDragHandler.OnTouchDrag(Vector2 position, Vector2 delta) => Heard += "-";
        void ITouchDragHandler.OnTouchDragEnd() => Heard += ")";
    }

    [Fact]
    public void All_input_actions_are_defined_and_maps_can_be_disabled_in_any_order()
    {
        using var app = new TestApp();
        var input = Make();
        Assert.DoesNotContain(app.Lines, line => line.Severity >= Severity.Warning);
        App.Send(new("key/W", 1));
        App.Frame();
        Assert.True(input.WasPressedThisFrame(HxInputAction.HorseGaitUp));
        App.Frame();
        Assert.Equal((false, true), (input.WasPressedThisFrame(HxInputAction.HorseGaitUp), input.IsHeld(HxInputAction.HorseGaitUp)));
        var first = new DisableInputActionMapsScope();
        var second = new DisableInputActionMapsScope();
        first.Dispose();
        Assert.False(input.IsHeld(HxInputAction.HorseGaitUp));
        App.Send(new("key/Escape", 1));
        App.Frame();
        Assert.True(input.WasPressedThisFrame(HxInputAction.Back_Button));
        second.Dispose();
        App.Frame();
        Assert.True(input.IsHeld(HxInputAction.HorseGaitUp));
        Assert.Equal(0, input.GetAxisValue(HxInputAction.CameraRotation));
        Assert.Contains(app.Lines, line => line.Text.Contains("Expected ControlType of 'Axis'"));
    }

    [Fact]
    public void Holding_the_right_mouse_button_steers_towards_the_view()
    {
        using var app = new TestApp();
        var input = Make();
        Scenes.Kept.Add(new SceneObject("Look") { new LookAround() });
        App.Send(new("mouse/right", 1));
        App.Send(new("mouse/move", new Vector2(8, 0)));
        App.Frame();
        Assert.Equal((new(0, 1), true), (input.GetVector2Value(HxInputAction.CameraRelativeHorseSteering), input.IsDragging));
        App.Frame(5);
        Assert.True(input.IsDragging);
        App.Send(new("mouse/right", 0));
        App.Frame();
        Assert.False(input.IsDragging);
    }

    [Fact]
    public void The_component_that_was_enabled_last_handles_the_back_button()
    {
        using var app = new TestApp();
        Make();
        string heard = "";
        var below = new OverrideStandardCancelButtonFlow { NewCancelButtonFlow = () => heard += "a" };
        var above = new OverrideStandardCancelButtonFlow { NewCancelButtonFlow = () => heard += "b" };
        Scenes.Kept.Add(new SceneObject("Screens") { below, above });
        BackButton.Listen();
        Press();
        below.Enabled = false;
        Press();
        below.Enabled = true;
        Press();
        Assert.Equal("bba", heard);

        static void Press()
        {
            App.Send(new("key/Escape", 1));
            App.Frame();
            App.Send(new("key/Escape", 0));
            App.Frame();
        }
    }

    [Fact]
    public void A_camera_that_was_disabled_while_looking_around_follows_the_horse_again()
    {
        using var app = new TestApp();
        var input = Make();
        var orbit = new Orbit { Space = OrbitSpace.Target };
        var camera = new SceneObject("Camera") { new PlayerCameraRecentering { OrbitalFollow = orbit } };
        Scenes.Kept.Add(camera);
        App.Frame();
        input.InjectTouchDragStart(default);
        Assert.Equal(OrbitSpace.World, orbit.Space);
        camera.Active = false;
        input.InjectTouchDragEnd();
        camera.Active = true;
        App.Send(new("key/D", 1));
        App.Frame();
        Assert.Equal((OrbitSpace.Target, true), (orbit.Space, orbit.Turn.Recentres));
    }

    /// <summary>A horse keeps its gait without any pressed key, so steering isn't needed.</summary>
    [Fact]
    public void The_camera_returns_behind_a_horse_that_moves_on_but_not_during_a_drag()
    {
        using var app = new TestApp();
        var input = Make();
        var orbit = new Orbit { Space = OrbitSpace.Target };
        var horse = new CapsuleMotor();
        Scenes.Kept.Add(new SceneObject("Horse") { horse });
        Scenes.Kept.Add(new SceneObject("Camera") { new PlayerCameraRecentering { OrbitalFollow = orbit, Horse = horse } });
        Assert.False(ReturnsAt(0));
        Assert.False(ReturnsAt(-2));
        Assert.True(ReturnsAt(4));
        input.InjectTouchDragStart(default);
        Assert.False(ReturnsAt(4));

        bool ReturnsAt(float speed)
        {
            horse.Velocity = horse.Forward * speed;
            App.Frame();
            return orbit.Turn.Recentres;
        }
    }

    [Fact]
    public void Changing_the_camera_during_a_drag_does_not_make_it_jump()
    {
        using var app = new TestApp();
        var input = Make();
        var axis = new CameraAxis();
        var camera = new SceneObject("Camera", active: false) { new TouchInputAxisController { Horizontal = axis, Vertical = new() } };
        Scenes.Kept.Add(camera);
        input.InjectTouchDragStart(new(900, 500));
        camera.Active = true;
        App.Frame();
        input.InjectTouchDrag(new(902, 500), new(2, 0));
        float turned = 0;
        for (int i = 0; i < 120; i++)
        {
            App.Frame();
            turned += axis.Input!();
        }
        Assert.InRange(turned, 0.1f, 10);
    }

    [Fact]
    public void Disabling_drags_ends_the_current_one_once()
    {
        using var app = new TestApp();
        var input = Make();
        var ear = new Ear();
        input.RegisterTouchDragHandler(ear);
        input.InjectTouchDragStart(default);
        input.EnableDragHandling(false);
        input.InjectTouchDragEnd();
        input.EnableDragHandling(true);
        input.InjectTouchDrag(default, default);
        input.InjectTouchDragEnd();
        Assert.Equal(("()", false), (ear.Heard, input.IsDragging));
    }

    [Fact]
    public void A_touch_outside_the_stick_counts_as_fully_pushed()
    {
        Assert.Equal(new(1, 0), OnScreenJoystick.Normalise(new(30, 0), 15));
        Assert.Equal(new(0.6f, 0.8f), OnScreenJoystick.Normalise(new(9, 12), 15));
        Assert.Equal(new(0.6f, 0), OnScreenJoystick.Normalise(new(9, 12), 15, yAxis: false));
    }
}
