public class NoticeTests
{
    [Fact]
    public void Toasts_are_shown_one_after_another_and_can_be_paused()
    {
        using var app = new TestApp();
        App.Wait(TextLook.Load());
        var toasts = ToastsOverlay.Instance;
        foreach (string title in (string[])["core.free", "core.free", "core.leave"]) toasts.Show(new("apple", title));
        Seconds(1);
        // Visible toasts don't count as waiting.
        Assert.Equal(1, Shown());
        toasts.PauseAndHideAllToasts();
        Seconds(10);
        Assert.Equal(0, Shown());
        toasts.PauseToasts(false);
        Seconds(1);
        Assert.Equal(1, Shown());
        Seconds(20);
        Assert.Equal(0, Shown());

        int Shown()
        {
            var root = toasts.Owner.Transform[0][0];
            return Enumerable.Range(0, root.Count).Count(i => root[i].Owner is { Name: "Toast", IsActive: true });
        }
    }

    [Fact]
    public void Each_note_waits_until_it_was_read()
    {
        using var app = new TestApp();
        App.Wait(TextLook.Load());
        var toasts = ToastsOverlay.Instance;
        toasts.SkipCurrentSequentialContextualNote();
        var read = toasts.ShowFTUESequentialContextualNotes(["core.free", "core.leave"]);
        Seconds(0.5);
        toasts.SkipCurrentSequentialContextualNote();
        Seconds(0.5);
        Assert.False(read.IsCompleted);
        toasts.SkipCurrentSequentialContextualNote();
        Seconds(0.5);
        Assert.True(read.IsCompleted);
    }

    [Fact]
    public void Stars_are_filled_in_fifths_and_a_second_time_for_a_bonus()
    {
        // Below the filled stars there are the glow, the empty star, and the target of a challenge.
        const int Gold = 4, Pink = 5;
        using var app = new TestApp();
        var row = StarGroupUI.Build(out var stars);
        Scenes.Kept.Add(new Box("Screen") { new Canvas(), row });
        App.Frame();
        stars.Show(32, animate: false);
        Assert.Equal([1, 1, 1, 1, 1], Layer(Gold));
        Assert.Equal([1, 0.4f, 0, 0, 0], Layer(Pink));
        Assert.Equal([true, false, false, false, false], Enumerable.Range(0, 5).Select(i => row.Transform[i][0].Owner.Active));
        bool isFinished = false;
        stars.OnAnimationFinished = () => isFinished = true;
        stars.Show(12, animate: true);
        Seconds(0.7);
        Assert.Equal([1, 0, 0, 0, 0], Layer(Gold));
        Seconds(2);
        Assert.Equal([1, 1, 0.4f, 0, 0], Layer(Gold));
        Assert.True(isFinished);

        float[] Layer(int number) => Enumerable.Range(0, 5).Select(i => row.Transform[i][number].Owner.Get<Image>()!.Share).ToArray();
    }

    [Fact]
    public void A_model_can_be_rotated_slightly_beyond_its_limit_and_springs_back()
    {
        using var app = new TestApp();
        var model = new SceneObject("Model");
        var controls = new UITouchCameraControls { DefaultSetup = new() { TargetTransform = model.Transform,
            VerticalRotPerDragUnit = 1, HorizontalRotPerDragUnit = 1 } };
        Scenes.Kept.Add(model);
        Scenes.Kept.Add(new Box("Screen") { new Canvas(), new Box("Area") { new Image(), controls } });
        App.Frame();
        controls.CaptureStartingRotation();
        var finger = new PointerEvent { Id = 1 };
        Pointer.Send<IPointerDown>(controls.Owner, finger);
        Drag(new(30, -40));
        Assert.Equal(40, Pitch(), 0.01f);
        // Half of the range is used up, so the movement has half the effect.
        Drag(new(0, -4));
        Assert.Equal(42, Pitch(), 0.01f);
        Pointer.Send<IPointerUp>(controls.Owner, finger);
        Seconds(2);
        Assert.Equal(35, Pitch(), 0.1f);
        controls.Owner.Active = false;
        Assert.Equal(0, Angles.Between(Quaternion.Identity, model.Transform.Rotation), 0.01f);

        void Drag(Vector2 way)
        {
            finger.Delta = way;
            Pointer.Send<IDrag>(controls.Owner, finger);
        }

        float Pitch() => Angles.ToEuler(model.Transform.Rotation).X;
    }

    static void Seconds(double seconds) => App.Frame((int)Math.Round(seconds * 20), 0.05);
}
