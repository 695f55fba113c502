using Quorvik.Core;

public class AwaitableEventTests
{
    [Fact]
    public void Listeners_are_called_one_after_another_and_changes_apply_to_the_next_call()
    {
        using var app = new TestApp();
        var log = new List<string>();
        var raised = new AwaitableEventVoid<int>();
        Task Late(int n)
        {
            log.Add($"late {n}");
            return Task.CompletedTask;
        }
        async Task First(int n)
        {
            raised.RemoveListener(First);
            raised.AddListener(Late);
            await Loop.NextFrame();
            log.Add($"first {n}");
        }
        Task Second(int n)
        {
            log.Add($"second {n}");
            return Task.CompletedTask;
        }
        raised.AddListener(First);
        raised.AddListener(Second);
        Assert.False(raised.AddListener(Second));
        var task = raised.Invoke(1);
        Assert.True(raised.Invoke(9).IsFaulted);
        App.Wait(task);
        App.Wait(raised.Invoke(2));
        Assert.Equal(["first 1", "second 1", "second 2", "late 2"], log);
    }

    [Fact]
    public void A_failing_listener_leaves_the_event_usable()
    {
        using var app = new TestApp();
        var raised = new AwaitableEventVoid<int>();
        Task Fail(int n) => throw new InvalidOperationException("no");
        raised.AddListener(Fail);
        Assert.Throws<InvalidOperationException>(() => App.Wait(raised.Invoke(1)));
        Assert.True(raised.RemoveListener(Fail));
        App.Wait(raised.Invoke(2));
    }
}
