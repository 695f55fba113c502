using Quorvik.Assets;
using Quorvik.TreeFlowManager;

public class MemoryTests
{
    [Fact]
    public void Memory_is_cleaned_up_after_a_minimum_interval()
    {
        using var app = new TestApp();
        App.Wait(AssetBundleManager.Initialise());
        var handler = new LowMemoryTriggerHandler();
        Scenes.Kept.Add(new SceneObject("Memory") { handler });
        int Cleaned() => app.Lines.Count(line => line.Text.EndsWith("[Memory] Cleanup Complete."));
        foreach (var (seconds, expected) in ((double, int)[])[(11, 1), (6, 1), (6, 2)])
        {
            App.Frame(1, seconds);
            handler.OnLowMemory();
            handler.OnLowMemory();
            TestGame.Until(() => Cleaned() >= expected);
            Assert.Equal(expected, Cleaned());
        }
    }

    [Fact]
    public void Memory_is_freed_behind_the_fade_before_the_next_screen_loads()
    {
        using var game = new TestGame();
        var flow = FlowManager.Instance;
        flow.Trigger("StablesScreen", true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        var freedIn = new HashSet<FlowManager.TransitionState>();
        TestGame.Until(() =>
        {
            if (AssetBundleManager.Instance.IsUnloadingUnused) freedIn.Add(flow.CurrentTransitionState);
            return !flow.IsTransitioning;
        });
        Assert.Equal([FlowManager.TransitionState.ShowingLoading], freedIn);
    }
}
