namespace Engine.Tests;

public class WindowTests
{
    [PictureFact]
    public void A_minimised_window_tells_of_it_and_comes_back()
    {
        using var app = new PictureApp();
        var told = new List<string>();
        void RunUntil(string expected)
        {
            for (int i = 0; i < 2000 && !told.Contains(expected); i++)
            {
                App.Frame();
                Thread.Sleep(5);
            }
        }
        App.PauseChanged += paused => told.Add(paused ? "away" : "back");
        App.Frame(5);
        App.Minimise();
        RunUntil("away");
        App.Restore();
        RunUntil("back");
        Assert.Equal(["away", "back"], told);
    }
}
