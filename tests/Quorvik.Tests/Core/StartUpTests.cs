using Quorvik.Core;

public class StartUpTests
{
    interface IFirst;
    sealed class First : ISingletonInitialiser, IFirst
    {
        public Task<bool> Result = Task.FromResult(true);
        public Task<bool> Initialise() => Result;
    }

    sealed class Second : ISingletonInitialiser<IFirst>
    {
        public IFirst? Given;
        public Task<bool> Initialise(IFirst first)
        {
            Given = first;
            return Task.FromResult(true);
        }
    }

    [Fact]
    public async Task Entries_without_waiting_are_ready_at_once_and_receive_their_dependencies()
    {
        using var app = new TestApp();
        var (first, second, reports) = (new First(), new Second(), new List<float>());
        var table = new SingletonDependencyInitialiser();
        table.AddSingletonWithDependentCallbacks(second, "Step");
        table.AddCallbackWithDependentCallbacks<Second>("After", given => Task.FromResult(given == second));
        table.AddCallback("Step", () => Task.FromResult(true));
        table.AddSingleton(first);
        var run = table.Run((progress, running) => reports.Add(progress));
        Assert.True(run.IsCompleted);
        Assert.True(await run);
        Assert.Same(first, second.Given);
        Assert.Equal([1], reports);
    }

    [Fact]
    public async Task An_entry_starts_in_the_frame_in_which_its_last_dependency_is_ready()
    {
        using var app = new TestApp();
        var (slow, names) = (new TaskCompletionSource<bool>(), "");
        var table = new SingletonDependencyInitialiser();
        var second = new Second();
        table.AddSingleton(new First { Result = slow.Task });
        table.AddSingleton(second);
        var run = table.Run((progress, running) => names += string.Join("+", running) + ";");
        App.Frame(3);
        Assert.Null(second.Given);
        slow.SetResult(true);
        App.Frame();
        Assert.NotNull(second.Given);
        Assert.True(run.IsCompleted && await run);
        Assert.Equal("StartUpTests+First;;", names);
    }

    [Fact]
    public async Task A_failed_entry_ends_the_start_and_is_reported()
    {
        using var app = new TestApp();
        Assert.False(await RunOf(table => table.AddSingleton(new First { Result = Task.FromResult(false) })));
        Assert.False(await RunOf(table =>
        {
            table.AddCallbackWithDependentCallbacks("A", () => Task.FromResult(true), "B");
            table.AddCallbackWithDependentCallbacks("B", () => Task.FromResult(true), "A");
        }));
        Assert.Contains(app.Lines, line => line.Text.Contains("wait for each other: A, B"));
        var missing = await Assert.ThrowsAsync<InvalidOperationException>(() => RunOf(table => table.AddSingleton(new Second())));
        Assert.Contains("IFirst", missing.Message);
        await Assert.ThrowsAsync<TimeoutException>(() => RunOf(table => table.AddCallback("C", () => throw new TimeoutException())));
    }

    static Task<bool> RunOf(Action<SingletonDependencyInitialiser> fill)
    {
        var table = new SingletonDependencyInitialiser();
        fill(table);
        return table.Run();
    }
}
