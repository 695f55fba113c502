public class BlurTests
{
    [Fact]
    public void The_backdrop_is_below_the_last_window_that_requested_it()
    {
        using var app = new TestApp();
        var blur = Open();
        Canvas settings = Window("Settings", 10), question = Window("Question", 10);
        question.Order = 2;
        int first = blur.PushColor(DarkenatorColor.Dark, settings), second = blur.PushColor(DarkenatorColor.Light, question);
        Assert.Same(question, blur.Below);
        blur.RemoveColor(second);
        Assert.Same(settings, blur.Below);
        int third = blur.PushColor(DarkenatorColor.Disabled, question);
        Assert.Null(blur.Below);
        blur.RemoveColor(third);
        blur.RemoveColor(first);
        Assert.Null(blur.Below);
        blur.RemoveColor(first);
        Assert.Contains(app.Lines, line => line.Text.Contains($"blur handle {first} but it was not found"));
    }

    [Fact]
    public void The_backdrop_fades_in_with_the_first_window_and_out_with_the_last()
    {
        using var app = new TestApp();
        var blur = Open();
        blur.PushColor(DarkenatorColor.Normal, null);
        blur.InitBlurTransition();
        blur.ExecuteBlurTransition(isEnter: true, 0.2f, 0, Ease.Linear);
        Assert.True(blur.IsAnimating);
        App.Frame(4, 0.1);
        blur.ExecuteBlurTransition(isEnter: true, 0.2f, 0, Ease.Linear);
        blur.ExecuteBlurTransition(isEnter: false, 0.2f, 0, Ease.Linear);
        Assert.False(blur.IsAnimating);
        Assert.True(blur.IsShown);
        blur.ExecuteBlurTransition(isEnter: false, 0.2f, 0, Ease.Linear);
        App.Frame(4, 0.1);
        Assert.Equal((0, false), (blur.BlurCount, blur.IsShown));
    }

    [Fact]
    public void A_message_that_waited_for_another_one_also_has_a_backdrop()
    {
        using var app = new TestApp();
        var blur = Open();
        var messages = new GenericMessagePopup();
        Scenes.Kept.Add(new SceneObject("Messages") { messages });
        Task first = messages.ShowMessage(new()), second = messages.ShowMessage(new());
        foreach (var message in (Task[])[first, second])
        {
            App.Frame(60);
            Assert.Equal((1, 1), (blur.BlurCount, blur.Share));
            messages.HandleCancelButton();
            App.Wait(message);
        }
        App.Frame(60);
        Assert.Equal(0, blur.Share);
    }

    static BlurManager Open()
    {
        var blur = new BlurManager();
        Scenes.Kept.Add(new SceneObject("Blur") { blur });
        return blur;
    }

    static Canvas Window(string name, int layer)
    {
        var canvas = new Canvas { Layer = layer };
        Scenes.Kept.Add(new Box(name) { canvas });
        return canvas;
    }
}
