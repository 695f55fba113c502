/*
 * Runs a TestApp with a display of 1920 by 1080 and one canvas, and turns mouse and key actions
 * into events. Each action runs a frame before it returns, so its effects can be checked at once.
 */
namespace Engine.Tests;

/// <summary>A headless window with a canvas in it, and hands to touch it.</summary>
sealed class Screen : IDisposable
{
    readonly TestApp m_app = new();

    public Screen(params Box[] boxes)
    {
        Display.Size = new(1920, 1080);
        Root = new("Screen") { new Canvas(), boxes };
        Scenes.Kept.Add(Root);
        App.Frame();
    }

    public Box Root { get; }
    public IReadOnlyList<JournalLine> Lines => m_app.Lines;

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

    /// <summary>
    /// Press and release get a frame each, so the key is seen as held for one frame.
    /// </summary>
    public void Key(string name)
    {
        App.Send(new($"key/{name}", 1));
        App.Frame();
        App.Send(new($"key/{name}", 0));
        App.Frame();
    }

    public void Dispose() => m_app.Dispose();
}
