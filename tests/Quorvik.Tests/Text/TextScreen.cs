using Quorvik.Core;
using Quorvik.UI;

namespace Quorvik.Tests.Text;

/// <summary>A headless window with the fonts of the game.</summary>
sealed class TextScreen : IDisposable
{
    static readonly SmartTextProFontAsset s_font = new(() => Load("Commissioner-Medium"), () => Load("Commissioner-Bold"));

    readonly TestApp m_app = new();

    public TextScreen(params Box[] boxes)
    {
        Display.Size = new(1920, 1080);
        ConfigManager.Instance.SetConfig(new GlobalSdfFontList(("Text", s_font)));
        Root = new("Screen") { new Canvas(), boxes };
        Scenes.Kept.Add(Root);
        App.Frame();
    }

    public Box Root { get; }
    public IReadOnlyList<JournalLine> Lines => m_app.Lines;

    /// <summary>Displays a text in a box of this size.</summary>
    public SmartTextLayoutEngine Show(SmartTextPro text, float width, float height = 1000)
    {
        Root.Add(new Box("Text", Pin.At(Align.Centre, width, height)) { text });
        App.Frame();
        return text.Layout;
    }

    public void Key(string name, params string[] with)
    {
        foreach (string held in with) App.Send(new($"key/{held}", 1));
        if (with.Length > 0) App.Frame();
        App.Send(new($"key/{name}", 1));
        App.Frame();
        App.Send(new($"key/{name}", 0));
        foreach (string held in with) App.Send(new($"key/{held}", 0));
        App.Frame();
    }

    public void Type(string text)
    {
        App.Send(new("text", default, 0, text));
        App.Frame();
    }

    public void Dispose() => m_app.Dispose();

    public static Font Load(string name) => Font.Load(File.ReadAllBytes(PathOf(name)));

    public static string PathOf(string font)
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "content", "fonts")) || folder.Name == "artifacts") folder = folder.Parent!;
        return Path.Combine(folder.FullName, "content", "fonts", $"{font}.ttf");
    }
}
