using Quorvik.UI;
using static Quorvik.UI.TweenAnimator;

namespace Quorvik.Tests.Ui;

public class TweenAnimatorTests
{
    [Fact]
    public void An_animator_plays_its_entry_when_shown_and_stays_until_its_exit()
    {
        using var screen = new TestScreen();
        var animator = screen.Add(new TweenAnimator { EntrySequence = Moves.FadeIn(1), ExitSequence = Moves.FadeOut(1),
            DisableSelfOnExitComplete = true });
        var group = animator.Owner.Get<CanvasGroup>()!;
        TestScreen.Seconds(0.5);
        Assert.Equal(SequenceState.Entry, animator.ActiveSequence);
        Assert.InRange(group.Alpha, 0.3f, 0.7f);
        TestScreen.Seconds(1);
        Assert.Equal((SequenceState.AfterEntry, 1), (animator.ActiveSequence, group.Alpha));
        var left = animator.ExitAndWait();
        Assert.False(animator.TryExit(false));
        TestScreen.Seconds(1.2);
        Assert.True(left.IsCompleted);
        Assert.Equal((SequenceState.None, false), (animator.ActiveSequence, animator.Owner.Active));
    }

    [Fact]
    public void An_exit_during_the_entry_waits_for_its_end()
    {
        using var screen = new TestScreen();
        var idle = new List<string>();
        var animator = screen.Add(new TweenAnimator
        {
            EntrySequence = new([new TweenDelay(1), new TweenEvent(() => idle.Add("in"))]),
            AfterEntrySequence = new([new TweenEvent(() => idle.Add("idle"))]),
            ExitSequence = new([new TweenDelay(1), new TweenEvent(() => idle.Add("out"))]),
        });
        TestScreen.Seconds(0.3);
        animator.Exit();
        Assert.Equal(SequenceState.BeforeExit, animator.ActiveSequence);
        TestScreen.Seconds(2.5);
        Assert.Equal(["in", "out"], idle);
    }

    [Fact]
    public void Waiting_for_an_animator_ends_when_it_is_disabled_or_destroyed()
    {
        using var screen = new TestScreen();
        var animator = screen.Add(new TweenAnimator { AutoPlay = AutoPlayMode.ScriptInvoked, EntrySequence = Moves.FadeIn(5) });
        var stopped = animator.PlayAndWait();
        App.Frame();
        Assert.False(stopped.IsCompleted);
        animator.Owner.Active = false;
        App.Frame();
        Assert.True(stopped.IsCompleted);
        Assert.True(animator.PlayAndWait().IsCompleted);
        animator.Owner.Active = true;
        var destroyed = animator.PlayAndWait();
        animator.Owner.Destroy();
        App.Frame(2);
        Assert.True(destroyed.IsCompleted);
    }

    [Fact]
    public void Empty_sequences_end_within_the_call()
    {
        using var screen = new TestScreen();
        var animator = screen.Add(new TweenAnimator { AutoPlay = AutoPlayMode.ScriptInvoked, AutoExitOnComplete = true });
        Assert.True(animator.TryPlay());
        Assert.Equal(SequenceState.None, animator.ActiveSequence);
    }

    [Fact]
    public void An_idle_loop_ends_after_its_round_or_at_once()
    {
        using var screen = new TestScreen();
        var animator = screen.Add(new TweenAnimator { AfterEntrySequence = Moves.Pulse(1), Looping = true, LoopType = LoopKind.Yoyo,
            ExitSequence = Moves.PopOut(1) });
        TestScreen.Seconds(3.5);
        animator.Exit();
        TestScreen.Seconds(0.3);
        Assert.Equal(SequenceState.BeforeExit, animator.ActiveSequence);
        TestScreen.Seconds(0.4);
        Assert.Equal(SequenceState.Exit, animator.ActiveSequence);
        animator.Play();
        App.Frame();
        animator.Exit(immediate: true);
        Assert.Equal(SequenceState.Exit, animator.ActiveSequence);
    }

    [Fact]
    public void Layers_run_in_parallel_and_their_steps_one_after_another()
    {
        using var screen = new TestScreen();
        var calls = new List<string>();
        var box = new Box("Card", Pin.At(Align.Centre, 200, 100));
        box.Add(new TweenAnimator
        {
            EntrySequence = new(
                [new RectTransformTweenTransition(0.4f) { { "Slide", new Vector2(0, -1), Vector2.Zero } }, new TweenDelay(0.4f),
                 new TweenEvent(() => calls.Add("late"))],
                [new TweenDelay(0.2f), new TweenEvent(() => calls.Add("early")),
                 new TransformTweenTransition(0.4f) { { "Local Rotation", new Vector3(0, 0, 350), new Vector3(0, 0, 10) } }]),
        });
        screen.Root.Add(box);
        Assert.Equal(440, box.Transform.OnScreen.Centre.Y);
        TestScreen.Seconds(0.4);
        Assert.Equal(["early"], calls);
        Assert.Equal(540, box.Transform.OnScreen.Centre.Y);
        Assert.InRange(Math.Abs(Angles.Between(0, Angles.ToEuler(box.Transform.LocalRotation).Z)), 0, 10);
        TestScreen.Seconds(0.5);
        Assert.Equal(["early", "late"], calls);
    }

    [Fact]
    public void A_sliding_panel_ends_in_the_right_place_after_the_reading_direction_has_changed()
    {
        using var screen = new TestScreen();
        LayoutGroup.BeginsAtRight = true;
        var animator = new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Left, 1) };
        var panel = new Box("Panel", Pin.At(Align.Left, 200, 100, 30)) { animator };
        screen.Root.Add(panel);
        TestScreen.Seconds(0.2);
        Assert.InRange(panel.Transform.OnScreen.X, 1691, 1890);
        LayoutGroup.BeginsAtRight = false;
        TestScreen.Seconds(0.2);
        Assert.InRange(panel.Transform.OnScreen.X, -170, 29);
        TestScreen.Seconds(0.8);
        Assert.Equal(30, panel.Transform.OnScreen.X);
        animator.Play();
        TestScreen.Seconds(1.1);
        Assert.Equal(30, panel.Transform.OnScreen.X);
    }

    [Fact]
    public void An_object_can_fly_to_another_one()
    {
        using var screen = new TestScreen();
        var purse = new Box("Purse", Pin.At(Align.TopRight, 100, 100));
        var coin = new Box("Coin", Pin.At(Align.Centre, 20, 20))
        {
            new TweenAnimator
            {
                EntrySequence = new([new HxFlyToTargetTweenTransition(0.5f, purse.Transform) { { "Local Position", Vector3.Zero } }]),
            },
        };
        screen.Root.Add(purse);
        screen.Root.Add(new Box("Table", Pin.At(Align.BottomLeft, 400, 300)) { coin });
        TestScreen.Seconds(0.6);
        Assert.Equal(0, (purse.Transform.Position - coin.Transform.Position).Length(), 0.01f);
    }
}
