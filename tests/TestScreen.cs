/// <summary>A headless window of 1920 x 1080 units with some boxes, and methods to click and drag.</summary>
sealed class TestScreen : IDisposable
{
    /// <summary>
    /// Starts before the constructor body runs, which needs a running application for its scene and
    /// first frame.
    /// </summary>
    readonly TestApp m_app = new();

    public TestScreen(params Box[] boxes)
    {
        Display.Size = new(1920, 1080);
        Root = new("Screen") { new Canvas(), boxes };
        Scenes.Kept.Add(Root);
        App.Frame();
    }

    public Box Root { get; }
    public IReadOnlyList<JournalLine> Lines => m_app.Lines;

    /// <summary>
    /// The box is centred, so parts added without moving them overlap. One frame has run before the
    /// part is returned.
    /// </summary>
    public T Add<T>(T part, float width = 200, float height = 100) where T : Component
    {
        Root.Add(new Box(typeof(T).Name, Pin.At(Align.Centre, width, height)) { part });
        App.Frame();
        return part;
    }

    /// <summary>
    /// The button stays down until `Release`, so calling `Move` in between makes a drag.
    /// </summary>
    public void Press(Vector2 at)
    {
        App.Send(new("mouse/position", at));
        App.Send(new("mouse/left", 1));
        App.Frame();
    }

    public void Move(Vector2 to)
    {
        App.Send(new("mouse/position", to));
        App.Frame();
    }

    public void Release()
    {
        App.Send(new("mouse/left", 0));
        App.Frame();
    }

    public void Key(string name)
    {
        // Down and up go in separate frames, so that a frame runs with the key held.
        App.Send(new($"key/{name}", 1));
        App.Frame();
        App.Send(new($"key/{name}", 0));
        App.Frame();
    }

    /// <summary>
    /// Goes straight to the part's owner, without mouse position or a frame.
    /// </summary>
    public static void Click(Component part) => Pointer.Send<IPointerClick>(part.Owner, new());

    /// <summary>Advances time in steps of 1/20 s.</summary>
    public static void Seconds(double seconds)
    {
        // Rounds to whole steps: 0.5 gives 10 frames, 0.02 gives none.
        for (int i = 0; i < (int)Math.Round(seconds * 20); i++) App.Frame(1, 0.05);
    }

    public void Dispose() => m_app.Dispose();
}
