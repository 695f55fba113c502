/*
 * Tests single tweens, repeated tweens and sequences by advancing simulated frames and comparing
 * the values their setters received. Variables often start at -1, a value no tween here writes, so
 * an untouched variable can be told from one set to 0. Frame lengths of 0.0625 s are used where
 * exact positions matter, because sixteenths add up without rounding errors.
 */
namespace Engine.Tests;

public class TweenTests
{
    [Fact]
    public void A_tween_reads_its_start_value_when_it_begins_and_ends_exactly_at_its_target()
    {
        using var game = new TestApp();
        float value = 5;
        // Null until OnEnd is called, which keeps "not ended" apart from "ended incomplete".
        bool? complete = null;
        Tween.To(() => value, to => value = to, 0.3f, 0.5f).Delay(0.5f).OnEnd(done => complete = done);
        App.Frame(5, 0.05);
        // At 0.25 s the delay of 0.5 s is still running, so the tween has yet to read its start
        // value. At 0.75 s it is halfway, and at 1.25 s it is past its end at 1 s.
        value = 10;
        App.Frame(10, 0.05);
        Assert.InRange(value, 0.31f, 9.9f);
        App.Frame(10, 0.05);
        Assert.Equal((0.3f, true), (value, complete));
    }

    [Theory]
    [InlineData(LoopKind.Restart, 1.25, 0.25)]
    [InlineData(LoopKind.Yoyo, 1.25, 0.75)]
    [InlineData(LoopKind.Yoyo, 2, 0)]
    [InlineData(LoopKind.Incremental, 1.25, 1.25)]
    [InlineData(LoopKind.Incremental, 2, 2)]
    public void Repeated_tweens_restart_or_turn_back_depending_on_their_type(LoopKind kind, double time, double expected)
    {
        using var game = new TestApp();
        float value = -1;
        int rounds = 0;
        Tween.Run(1, share => value = share).With(Ease.Linear).Loops(2, kind).OnLoop(() => rounds++);
        // A time of 1.25 gives 20 frames and ends a quarter into the second round: Restart shows
        // 0.25, Yoyo runs back to 0.75 and Incremental adds the first round to reach 1.25.
        App.Frame((int)(time / 0.0625), 0.0625);
        Assert.Equal(expected, value, 4);
        // At time 2 both rounds count, so OnLoop is also called at the end of the last one.
        Assert.Equal((int)time, rounds);
    }

    [Fact]
    public void A_sequence_runs_its_tweens_and_calls_in_order_in_every_round()
    {
        using var game = new TestApp();
        var log = new List<string>();
        float a = 0, b = 0;
        Tween.Sequence()
            .At(0, () => log.Add("begin"))
            .At(0.25f, Tween.Run(0.25f, share => a = share).OnEnd(_ => log.Add("a")))
            .At(0.5f, () => log.Add("half"))
            .At(0.5f, Tween.Run(0.5f, share => b = share))
            .Loops(2, LoopKind.Restart)
            .OnEnd(done => log.Add($"end {done}"));
        // A round lasts 1 s, as the last tween starts at 0.5 and takes 0.5. At 0.7 s the first
        // tween has ended and the second is under way; 2.7 s in total cover both rounds.
        App.Frame(7, 0.1);
        Assert.Equal(1, a);
        Assert.InRange(b, 0.1f, 0.99f);
        App.Frame(20, 0.1);
        Assert.Equal(["begin", "a", "half", "begin", "a", "half", "end True"], log);
        Assert.Equal((1f, 1f), (a, b));
    }

    [Theory]
    [InlineData(LoopKind.Restart, "0 a 1 0 a 1", 1)]
    [InlineData(LoopKind.Yoyo, "0 a 1 a 0", 0)]
    [InlineData(LoopKind.Incremental, "0 a 1 0 a 1", 2)]
    public void Long_frames_skip_no_call_between_two_rounds(LoopKind kind, string calls, float end)
    {
        // A round lasts 0.2 s, so 0.1 lands on its borders and 0.07 jumps across them. With Yoyo
        // the call at the turning point is expected once, not once per direction.
        foreach (double frame in (ReadOnlySpan<double>)[0.01, 0.07, 0.1])
        {
            using var game = new TestApp();
            var log = new List<string>();
            float value = -1;
            Tween.Sequence()
                .At(0, () => log.Add("0"))
                .At(0.05f, () => log.Add("a"))
                .At(0.1f, Tween.Run(0.1f, share => value = share))
                .At(0.2f, () => log.Add("1"))
                .Loops(2, kind);
            App.Frame((int)(0.5 / frame) + 1, frame);
            Assert.Equal((calls, end), (string.Join(' ', log), value));
        }
    }

    [Fact]
    public void Sequences_inside_sequences_can_run_back_and_forth()
    {
        using var game = new TestApp();
        float inner = -1, after = -1;
        int rounds = 0;
        // Its two rounds fill the first 2 s of the sequence, and the other tween fills the third.
        // The sequence turns at 3 s, so at 4.5 s it stands at 1.5 again: swing is half through its
        // second round and the later tween is back at 0.
        var swing = Tween.Run(1, share => inner = share).With(Ease.Linear).Loops(2, LoopKind.Restart).OnLoop(() => rounds++);
        var sequence = Tween.Sequence().At(0, swing).At(2, Tween.Run(1, share => after = share).With(Ease.Linear)).Loops(2, LoopKind.Yoyo);
        var expected = new (double Time, float Inner, float After)[]
        {
            (0.5, 0.5f, -1), (1.25, 0.25f, -1), (2.5, 1, 0.5f), (3.25, 1, 0.75f), (4.5, 0.5f, 0), (5.25, 0.75f, 0), (6, 0, 0),
        };
        double time = 0;
        foreach (var (until, first, second) in expected)
        {
            for (; time < until; time += 0.0625) App.Frame(1, 0.0625);
            Assert.Equal((first, second), (inner, after));
        }
        // The count stays at two although swing is passed in both directions.
        Assert.Equal((2, false), (rounds, sequence.IsRunning));
    }

    [Fact]
    public void An_endless_tween_can_be_part_of_a_sequence()
    {
        using var game = new TestApp();
        float value = -1;
        Tween.Sequence().At(0.5f, Tween.Run(1, share => value = share).With(Ease.Linear).Loops(-1, LoopKind.Restart));
        // 36 frames make 2.25 s. The tween begins at 0.5, so it has run 1.75 s and stands at 0.75
        // of its second round.
        for (int i = 0; i < 36; i++) App.Frame(1, 0.0625);
        Assert.Equal(0.75f, value);
    }

    [Fact]
    public void Waiting_for_a_tween_ends_when_its_owner_is_destroyed()
    {
        using var game = new TestApp();
        var owner = new SceneObject("Owner");
        Scenes.Active.Add(owner);
        var tween = Tween.Run(10, _ => { }).OwnedBy(owner);
        var wait = tween.Wait();
        // A paused tween cannot finish by itself, so the wait can end only through its owner. It
        // must end as a success, not as a cancellation.
        tween.Pause();
        App.Frame();
        owner.Destroy();
        App.Frame();
        Assert.True(wait.IsCompletedSuccessfully);
    }
}
