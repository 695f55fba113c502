using Quorvik.Core;
using Quorvik.Localisation;
using Quorvik.UI;

/// <summary>Measures the layout of a screen full of text.</summary>
static class TextSpeeds
{
    const string Sentence = "Hazel needs a breather. Walk with <b>her</b>, then see what Old Tam has left on the doorstep of the mill. ";

    public static void Run()
    {
        using var app = App.Start(new("speed", "1") { Headless = true, DataFolder = Directory.CreateTempSubdirectory().FullName });
        var font = Font.Load(File.ReadAllBytes(Path.Combine(App.ContentFolder, "fonts", "Commissioner-Medium.ttf")));
        ConfigManager.Instance.SetConfig(new GlobalSdfFontList(("Text", new(() => font))));

        // 30 labels of 100 letters in a list.
        var labels = Enumerable.Range(0, 30).Select(_ => new SmartTextPro { Text = Sentence, FontSize = 24 }).ToArray();
        var list = new Box("List", Pin.At(Align.Centre, 900, 1000)) { new Column(), labels.Select(label => new Box("Label") { label }) };
        var screen = new Box("Screen") { new Canvas(), list };
        Speed.Once("the first 3,000 letters, with making them", 100, () =>
        {
            Scenes.Kept.Add(screen);
            App.Frame();
            return 0;
        });
        bool isOther = false;
        Speed.Measure("3,000 letters that all change, with the whole frame", 5, () =>
        {
            isOther = !isOther;
            foreach (var label in labels) label.FontSize = isOther ? 24 : 25;
            App.Frame();
        });
        Speed.Measure("the same screen while nothing changes", 0.05, static () => App.Frame());

        string arabic = string.Concat(Enumerable.Repeat("خرجنا إلى الوادي مع هيزل، والتقينا بفارس في الساعة. ", 2));
        foreach (var label in labels) (label.Text, label.BidiSetting) = (arabic, BidiSetting.RightToLeft);
        Speed.Measure("3,000 Arabic letters that all change", 8, () =>
        {
            isOther = !isOther;
            foreach (var label in labels) label.FontSize = isOther ? 24 : 25;
            App.Frame();
        });
        Speed.Measure("the table of languages, once read", 0.01, static () => _ = LocalisationManager.GetLanguageDetails("english").Title);
    }
}
