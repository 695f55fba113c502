/*
 * Tests how the frame loop treats time, physics steps, routines, waits and closing. A TestApp is
 * opened first, because the static App, Clock and Scenes act on the running game. App.Frame(count,
 * seconds) then simulates frames of a given length, so step counts do not depend on the speed of
 * the machine. Tests that count steps run one frame before they take their starting count.
 */
namespace Engine.Tests;

public class TimeTests
{
    sealed class Steps : Component
    {
        public int Count;
        protected override void OnStep() => Count++;
    }

    sealed class Scope(Action closed) : IDisposable
    {
        public void Dispose() => closed();
    }

    [Fact]
    public void Pausing_game_time_stops_physics_and_game_waits_but_not_the_interface()
    {
        using var game = new TestApp();
        var steps = new Steps();
        Scenes.Active.Add(new SceneObject("Steps") { steps });
        App.Frame();
        Clock.Scale = 0;
        int before = steps.Count;
        float shown = 0;
        var tween = Tween.Run(0.5f, share => shown = share);
        var delay = Loop.Delay(0.1, TimeKind.Game).AsTask();
        App.Frame(60);
        // The 60 frames finish the 0.5 s tween, but at a scale of 0 no step runs and the 0.1 s
        // game delay makes no progress.
        Assert.Equal((before, 1f, false, false), (steps.Count, shown, tween.IsRunning, delay.IsCompleted));
        Clock.Scale = 1;
        App.Frame(10);
        Assert.True(delay.IsCompleted);
    }

    [Fact]
    public void A_long_frame_is_shortened_for_game_time_but_not_for_real_time()
    {
        using var game = new TestApp();
        var steps = new Steps();
        Scenes.Active.Add(new SceneObject("Steps") { steps });
        App.Frame();
        steps.Count = 0;
        var delay = Loop.Delay(2, TimeKind.Real).AsTask();
        // One frame of 3 s: game time advances by its limit of 0.1 s, which gives 5 steps of 0.02
        // s, while the real delay of 2 s runs out.
        App.Frame(1, 3);
        Assert.Equal((0.1f, 5, true, 3), (Clock.Delta, steps.Count, delay.IsCompleted, Clock.FrameTime));
    }

    [Theory]
    [InlineData(1 / 30.0)]
    [InlineData(1 / 60.0)]
    [InlineData(0.02)]
    [InlineData(1 / 144.0)]
    public void The_number_of_physics_steps_matches_game_time_at_every_frame_rate(double frame)
    {
        using var game = new TestApp();
        var steps = new Steps();
        Scenes.Active.Add(new SceneObject("Steps") { steps });
        App.Frame();
        steps.Count = 0;
        // Ten seconds of game time hold 500 steps of 0.02 s, for example in 1440 frames of 1/144
        // s. Rounding may push one step across the end, hence the range.
        App.Frame((int)Math.Round(10 / frame), frame);
        Assert.InRange(steps.Count, 499, 501);
    }

    [Fact]
    public void Stopping_a_routine_disposes_its_scopes_at_once()
    {
        using var game = new TestApp();
        var thing = new SceneObject("Thing") { new Steps().As(out var owner) };
        Scenes.Active.Add(thing);
        var closed = new List<string>();
        Routine Begin(string name) => owner.Run(async stop =>
        {
            // The loop has no exit of its own, so the scope closes when the token ends the wait.
            using (new Scope(() => closed.Add(name)))
                while (true) await Loop.NextFrame(stop);
        });
        var stopped = Begin("stopped");
        var orphan = Begin("orphan");
        App.Frame(3);
        stopped.Stop();
        // No frame runs in between, so Stop itself must have disposed the scope. The routine of
        // the destroyed owner gets a frame first.
        Assert.Equal(["stopped"], closed);
        var wait = orphan.Wait();
        thing.Destroy();
        App.Frame();
        Assert.Equal(["stopped", "orphan"], closed);
        Assert.True(wait.IsCompleted);
        Assert.Empty(game.Lines);
    }

    [Fact]
    public void Waiting_every_frame_allocates_nothing()
    {
        using var game = new TestApp();
        var thing = new SceneObject("Thing") { new Steps().As(out var owner) };
        Scenes.Active.Add(thing);
        using var stop = new CancellationTokenSource();
        owner.Run(async token =>
        {
            while (true) await Loop.NextFrame(token);
        });
        Tween.Run(1, _ => { }).Loops(-1, LoopKind.Yoyo);
        // Early frames may allocate while code is compiled and buffers grow, so they run before
        // the measurement.
        App.Frame(200);
        long before = GC.GetAllocatedBytesForCurrentThread();
        App.Frame(1000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void After_work_on_another_thread_the_code_continues_on_the_main_thread()
    {
        using var game = new TestApp();
        int main = Environment.CurrentManagedThreadId, after = 0;
        async Task Work()
        {
            await Task.Run(() => Thread.Sleep(5));
            after = Environment.CurrentManagedThreadId;
        }
        App.Wait(Work());
        Assert.Equal(main, after);
    }

    [Fact]
    public void Closing_the_game_reports_the_lost_focus_once_and_runs_a_last_frame()
    {
        var told = new List<string>();
        using (new TestApp())
        {
            App.Frame();
            App.FocusChanged += async focused =>
            {
                told.Add($"focus {focused}");
                // Continues only if the end of a frame is still reached after the report, so
                // "saved" proves the last frame.
                await Loop.EndOfFrame();
                told.Add("saved");
            };
            // Keeps the closing going for 0.1 s, so that a repeated focus report would show up in
            // the list.
            App.Closing += () => Loop.Delay(0.1, TimeKind.Real).AsTask();
        }
        Assert.Equal(["focus False", "saved"], told);
    }

    [Fact]
    public void The_end_of_the_game_waits_for_the_last_save_but_not_forever()
    {
        bool saved = false;
        using (new TestApp())
        {
            App.Closing += async () =>
            {
                await Loop.Delay(1, TimeKind.Real);
                saved = true;
            };
            // This task never completes, so the game can end only if the wait for closing handlers
            // has a limit, which must leave room for the 1 s save.
            App.Closing += () => new TaskCompletionSource().Task;
        }
        Assert.True(saved);
    }
}
