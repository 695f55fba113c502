public class BenchmarkTests
{
    [Fact]
    public void The_graphics_benchmark_runs_once_for_a_new_game()
    {
        string folder;
        using (var game = new TestGame())
        {
            folder = game.Folder;
            Assert.Equal(1, HxAutoQualityPicker.Runs);
        }
        using (new TestGame(folder: folder)) Assert.Equal(0, HxAutoQualityPicker.Runs);
    }
}
