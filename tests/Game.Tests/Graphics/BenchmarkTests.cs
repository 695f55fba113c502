public class BenchmarkTests
{
    [Fact]
    public void A_new_game_measures_the_machine_once()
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
