namespace Quorvik.Tests.Ui;

/// <summary>A headless window of 1920 x 1080 units with some boxes in it.</summary>
sealed class UiScreen : IDisposable
{
    readonly TestApp m_app = new();

    public UiScreen(params Box[] boxes)
    {
        Display.Size = new(1920, 1080);
        Root = new("Screen") { new Canvas(), boxes };
        Scenes.Kept.Add(Root);
        App.Frame();
    }

    public Box Root { get; }
    public IReadOnlyList<JournalLine> Lines => m_app.Lines;

    public T Add<T>(T part, float width = 200, float height = 100) where T : Component
    {
        Root.Add(new Box(typeof(T).Name, Pin.At(Align.Centre, width, height)) { part });
        App.Frame();
        return part;
    }

    public static void Click(Component part) => Pointer.Send<IPointerClick>(part.Owner, new());

    /// <summary>Lets real time go by in steps of a tenth of a second.</summary>
    public static void Seconds(double seconds)
    {
        for (int i = 0; i < (int)Math.Round(seconds * 20); i++) App.Frame(1, 0.05);
    }

    public void Dispose() => m_app.Dispose();
}
