/*
 * Tests the animator by building small motion sets on a puppet skeleton and reading back bone
 * angles, values, markers and the state from Now. Puppet.Nod makes a clip that turns the neck from
 * one angle to another over its length, so expected angles can be worked out by hand. App.Frame
 * runs the whole game loop, while animator.Advance moves a single animator on by an exact time.
 * Motion sets can be exchanged at runtime, and values set on the animator outlive the exchange.
 */
namespace Engine.Tests;

public class AnimatorTests
{
    /// <summary>
    /// A power of two, so sums of this frame length are exact.
    /// </summary>
    const float Frame = 1 / 64f;

    [Fact]
    public void Gaits_are_blended_in_phase_and_without_jumps()
    {
        using var app = new TestApp();
        // The neck swings to +swing at a quarter of the length, to -swing at three quarters and
        // back to 0, so gaits of different length match when compared by phase.
        Clip Gait(string name, float length, float swing) => new()
        {
            Name = name, Length = length, Loops = true,
            Bones = { new("Hips/Neck", Rotation: new([0, length / 4, length * 3 / 4, length],
                [Puppet.Pitch(0), Puppet.Pitch(swing), Puppet.Pitch(-swing), Puppet.Pitch(0)])) },
        };
        var blend = new Blend("Speed") { { 0, Gait("Stand", 4, 2) }, { 1.6f, Gait("Walk", 1.1f, 15) }, { 3.6f, Gait("Trot", 0.74f, 25) },
            { 5.5f, Gait("Canter", 0.59f, 30) }, { 9, Gait("Gallop", 0.46f, 30) } };
        var puppet = Puppet.New(Puppet.Set(new MotionState("Move", blend)), out var animator);
        App.Frame();
        float last = Puppet.PitchOf(puppet);
        for (float speed = 0; speed <= 9; speed += 0.03f)
        {
            animator.SetValue("Speed", speed);
            App.Frame(1, Frame);
            float now = Puppet.PitchOf(puppet);
            // The gallop covers 60 degrees in 0.23 s, on average about 4 per frame. A change of
            // more than 20 means that the phase or the blend has jumped.
            Assert.InRange(MathF.Abs(now - last), 0, 20);
            last = now;
        }
        animator.SetValue("Speed", 2.6f);
        // 2.6 lies midway between Walk at 1.6 and Trot at 3.6, so the blended length is the mean
        // of theirs, 0.92 s.
        Assert.Equal((1.1f + 0.74f) / 2, animator.Now().Length, 4);
    }

    [Fact]
    public void A_short_peak_of_a_value_between_two_frames_is_noticed_once()
    {
        using var app = new TestApp();
        var clip = Puppet.Nod("Walk", 1, 0, 10);
        // The curve reaches 1 only at 0.4 s, which frames of 0.043 s hardly ever hit exactly. The
        // animator must still report the full peak in one frame.
        clip.Curves.Add(("Hoof", new((0.4f - 1 / 30f, 0f), (0.4f, 1f), (0.4f + 1 / 30f, 0f))));
        Puppet.New(Puppet.Set(new MotionState("Walk", clip)), out var animator);
        int beats = 0;
        animator.Owner.Add(new Late(() => beats += animator.Get("Hoof") == 1 ? 1 : 0));
        // 70 frames make 3.01 s and pass the peaks at 0.4, 1.4 and 2.4 s, hence three beats.
        App.Frame(70, 0.043);
        Assert.Equal(3, beats);
        Assert.True(animator.Has("Hoof"));
    }

    [Fact]
    public void An_exchanged_skeleton_is_animated_in_the_next_frame()
    {
        using var app = new TestApp();
        var puppet = Puppet.New(Puppet.Set(new MotionState("Nod", Puppet.Nod("Nod", 1, 10, 20))), out _);
        App.Frame();
        // The new bones have the same names but are other objects, so the animator must find them
        // again; a neck left alone would not show an angle from 10 to 20.
        puppet.Transform.Find("Hips")!.Owner.Destroy();
        puppet.Add(Puppet.Body());
        App.Frame();
        Assert.InRange(Puppet.PitchOf(puppet), 10, 20);
    }

    [Fact]
    public void Another_motion_set_keeps_the_values_and_restoring_the_first_one_continues_it()
    {
        using var app = new TestApp();
        var riding = Puppet.Set(new MotionState("Ride",
            new Blend("Speed") { { 0, Puppet.Nod("Stand", 1, 0, 0) }, { 10, Puppet.Nod("Run", 1, 20, 20) } }));
        riding.Starts["Rate"] = 1;
        var menu = Puppet.Set(new MotionState("Pose", Puppet.Nod("Pose", 1, -5, -5)) { Speed = "Rate" });
        var puppet = Puppet.New(riding, out var animator);
        // Halfway between the blend's entries at 0 and 10, which gives half of 20 degrees.
        animator.SetValue("Speed", 5);
        App.Frame();
        animator.Set = menu;
        App.Frame();
        Assert.Equal(-5, Puppet.PitchOf(puppet), 2);
        animator.Set = riding;
        App.Frame();
        Assert.Equal(10, Puppet.PitchOf(puppet), 2);
        // The menu set does not mention Speed, yet its value must survive the time spent there.
        Assert.Equal(5, animator.Get("Speed"));
    }

    [Fact]
    public void Flags_unknown_to_the_current_set_are_kept_and_unknown_triggers_are_not()
    {
        using var app = new TestApp();
        Puppet.New(Puppet.Set(new MotionState("Stand", Puppet.Nod("Stand", 1, 0, 0))), out var animator);
        animator.SetValue("Tired", true);
        // The current set knows neither name. If this trigger were kept, the change to Jump,
        // listed first below, would win over Rest.
        animator.Fire("Jump");
        App.Frame();
        animator.Set = Puppet.Set(
            new MotionState("Stand", Puppet.Nod("Stand", 1, 0, 0))
            {
                Changes = { new("Jump", 0, When.Fired("Jump")), new("Rest", 0, When.Is("Tired")) },
            },
            new MotionState("Jump", Puppet.Nod("Jump", 1, 0, 0)), new MotionState("Rest", Puppet.Nod("Rest", 1, 0, 0)));
        App.Frame();
        Assert.Equal("Rest", animator.Now().State);
    }

    [Fact]
    public void A_held_pose_is_kept_while_the_animator_is_disabled()
    {
        using var app = new TestApp();
        var puppet = Puppet.New(Puppet.Set(new MotionState("Stand", Puppet.Nod("Stand", 1, 0, 0))), out var animator);
        App.Frame();
        animator.Hold(new AnimationPoseLayer(Puppet.Nod("Pose", 24 / 30f, 0, 24, loops: false), 40));
        // No frame has run since Hold, so the pose must be written at once.
        Assert.Equal(24, Puppet.PitchOf(puppet), 2);
        puppet.Active = false;
        App.Frame();
        puppet.Active = true;
        // Several frames pass after enabling, so Stand would have pulled the neck back to 0 if the
        // hold had been lost.
        App.Frame(5);
        Assert.Equal(24, Puppet.PitchOf(puppet), 2);
        animator.LetGo();
        App.Frame();
        Assert.Equal(0, Puppet.PitchOf(puppet), 2);
    }

    [Fact]
    public void A_loop_keeps_its_phase_for_half_a_day()
    {
        using var app = new TestApp();
        Puppet.New(Puppet.Set(new MotionState("Walk", Puppet.Nod("Walk", 0.7f, 0, 10))), out var animator);
        // Nearly 1.4 million small steps: a plain float sum of seconds would lose precision long
        // before the end.
        for (int i = 0; i < 12 * 3600 * 32; i++) animator.Advance(1 / 32f);
        // Uses the float length as the clip stores it. After some 61714 rounds the difference to
        // 0.7 has grown to about 0.001, which would show in the third decimal of the phase.
        double rounds = 12 * 3600 / (double)0.7f;
        Assert.Equal((int)rounds, animator.Now().Rounds);
        Assert.Equal(rounds - Math.Floor(rounds), animator.Now().Phase, 3);
    }

    [Fact]
    public void Markers_are_reported_once_and_in_order_however_long_the_frame()
    {
        using var app = new TestApp();
        var clip = Puppet.Nod("Walk", 0.5f, 0, 10);
        // Added out of order on purpose of the check: reports must follow the time in the clip,
        // not the list.
        clip.Markers.AddRange([(0.4f, "B"), (0, "A")]);
        Puppet.New(Puppet.Set(new MotionState("Walk", clip)), out var animator);
        string heard = "";
        animator.Marker = name => heard += name;
        animator.Advance(0.25f);
        Assert.Equal("A", heard);
        // This step spans 2.5 rounds, from 0.25 to 1.5 s, but each marker is reported once,
        // beginning with B, the next one due.
        animator.Advance(1.25f);
        Assert.Equal("ABA", heard);
        // A marker exactly at the end of a step belongs to the next one. The A at 1.5 s is
        // therefore heard now, followed by B at 1.9 s, and the A at 2 s is left for later.
        animator.Advance(0.5f);
        Assert.Equal("ABAAB", heard);
    }

    [Fact]
    public void A_clip_plays_the_same_after_it_was_stored_in_a_bundle()
    {
        using var app = new TestApp();
        var clip = Puppet.Nod("Walk", 1, 0, 40);
        clip.Curves.Add(("Hoof", new((0, 0f), (1, 2f))));
        clip.Markers.Add((0.5f, "Step"));
        // Reuses the times of the rotation track, so the hips rise by 1 over the same second as
        // the neck turns.
        clip.Bones.Add(new("Hips", Position: new(clip.Bones[0].Rotation!.Times, [Vector3.Zero, Vector3.UnitY])));
        string path = Path.Combine(app.Folder, "clips.bundle");
        var writer = new BundleWriter();
        writer.Add("Walk", clip);
        writer.Save(path);
        App.Wait(Bundle.Open(path));

        var read = Bundle.Get<Clip>("Walk");
        var puppet = Puppet.New(Puppet.Set(new MotionState("Walk", read)), out var animator);
        string heard = "";
        animator.Marker = name => heard += name;
        // At 0.75 of the clip the curve from 0 to 2 gives 1.5, the hips stand at 0.75, the neck at
        // 30 of 40 degrees, and the marker at 0.5 has been passed.
        animator.Advance(0.75f);
        Assert.Equal((1.5f, "Step", 0.75f), (animator.Get("Hoof"), heard, puppet.Transform.Find("Hips")!.LocalPosition.Y));
        Assert.Equal(30, Puppet.PitchOf(puppet), 0.2f);
    }

    /// <summary>
    /// A new transition must start from the pose that was shown last. With poses 40 degrees apart and 0.2 s, no frame may jump.
    /// </summary>
    [Fact]
    public void An_interrupted_fade_continues_from_the_current_pose()
    {
        using var app = new TestApp();
        var puppet = Puppet.New(Puppet.Set(new MotionState("Low", Puppet.Nod("Low", 1, -20, -20)),
            new MotionState("High", Puppet.Nod("High", 1, 20, 20))), out var animator);
        App.Frame();
        float last = Puppet.PitchOf(puppet);
        for (int i = 0; i < 60; i++)
        {
            // Seven frames take about 0.11 s, so each change interrupts a fade of 0.2 s. Multiples
            // of 7 alternate between even and odd, which switches the pose each time.
            if (i % 7 == 0) animator.Play(i % 2 == 0 ? "High" : "Low", fade: 0.2f);
            App.Frame(1, Frame);
            float now = Puppet.PitchOf(puppet);
            // A fade over 40 degrees in 12.8 frames averages about 3 per frame; 6 allows for an
            // uneven fade but not for a restart from a full pose.
            Assert.InRange(MathF.Abs(now - last), 0, 6);
            last = now;
        }
    }

    [Fact]
    public void Layers_replace_masked_bones_or_add_to_them()
    {
        using var app = new TestApp();
        var set = Puppet.Set(new MotionState("Stand", new Code(10)));
        // Half the weight takes the tail from 10 to 20, midway to 30. The motion also turns the
        // neck, but the mask keeps that out.
        set.Layers.Add(new("Tail") { Mask = new("Hips/Tail"), Weight = 0.5f, States = { new("Up", new Code(30)) } });
        // An adding layer contributes the change since the clip's start. After 2 s the clip rests
        // at its end, so 12 - 7 = 5 degrees are added to the neck's 10.
        set.Layers.Add(new("Nod") { Adds = true, States = { new("Nod", Puppet.Nod("Nod", 1, 7, 12, loops: false)) } });
        var puppet = Puppet.New(set, out var animator);
        animator.Advance(2);
        Assert.Equal(15, Puppet.PitchOf(puppet), 2);
        Assert.Equal(20, Puppet.PitchOf(puppet, "Hips/Tail"), 2);
    }

    [Fact]
    public void Animating_allocates_nothing()
    {
        using var app = new TestApp();
        var set = Puppet.Set(new MotionState("Move", new Blend("Speed") { { 0, Puppet.Nod("Stand", 1, 0, 5) }, { 5, new Code(10) } }));
        for (int i = 0; i < 10; i++) Puppet.New(set, out var animator);
        App.Frame(100);
        // The static lambda captures nothing, so the measured call needs no closure. The 100
        // frames before it let first-time allocations happen outside the measurement.
        Assert.Equal(0, TestApp.BytesFor(static () => App.Frame(1000)));
    }

    sealed class Late(Action call) : Component
    {
        /// <summary>
        /// Runs in the late update so that a test can look at the animator's values once in each
        /// frame.
        /// </summary>
        protected override void OnLateUpdate() => call();
    }

    /// <summary>A motion in code that keeps neck and tail at one angle.</summary>
    sealed class Code(float degrees) : IMotion
    {
        static readonly BoneId s_neck = "Hips/Neck", s_tail = "Hips/Tail";

        public MotionPlayer New(Animator on) => new Player(degrees);

        sealed class Player(float degrees) : MotionPlayer
        {
            /// <summary>
            /// Ignores phase and time, so a test can expect the same angle however far the animator
            /// has advanced.
            /// </summary>
            public override void Write(PoseWriter into, float phase, float seconds)
            {
                into.Turn(s_neck, Puppet.Pitch(degrees));
                into.Turn(s_tail, Puppet.Pitch(degrees));
            }
        }
    }
}
