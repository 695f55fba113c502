namespace Engine.Tests;

public class TweenTests
{
    [Fact]
    public void Values_are_read_when_movement_begins_and_end_exactly()
    {
        using var game = new TestApp();
        float value = 5;
        bool? complete = null;
        Tween.To(() => value, to => value = to, 0.3f, 0.5f).Delay(0.5f).OnEnd(done => complete = done);
        App.Frame(5, 0.05);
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
    public void Rounds_go_on_as_their_kind_tells(LoopKind kind, double time, double expected)
    {
        using var game = new TestApp();
        float value = -1;
        int rounds = 0;
        Tween.Run(1, share => value = share).With(Ease.Linear).Loops(2, kind).OnLoop(() => rounds++);
        App.Frame((int)(time / 0.0625), 0.0625);
        Assert.Equal(expected, value, 4);
        Assert.Equal((int)time, rounds);
    }

    [Fact]
    public void A_sequence_moves_its_parts_and_calls_in_order_in_every_round()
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
        App.Frame(7, 0.1);
        Assert.Equal(1, a);
        Assert.InRange(b, 0.1f, 0.99f);
        App.Frame(20, 0.1);
        Assert.Equal(["begin", "a", "half", "begin", "a", "half", "end True"], log);
        Assert.Equal((1f, 1f), (a, b));
    }

    [Fact]
    public void A_wait_ends_with_the_owner()
    {
        using var game = new TestApp();
        var owner = new SceneObject("Owner");
        Scenes.Active.Add(owner);
        var wait = Tween.Run(10, _ => { }).OwnedBy(owner).Wait();
        App.Frame();
        owner.Destroy();
        App.Frame();
        Assert.True(wait.IsCompletedSuccessfully);
    }
}
