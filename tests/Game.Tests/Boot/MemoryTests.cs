using Quorvik.Assets;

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
}
