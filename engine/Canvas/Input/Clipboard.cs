namespace Engine;

/// <summary>The clipboard of the operating system.</summary>
public static class Clipboard
{
    public static string Text
    {
        get => Desktop.Clipboard;
        set => Desktop.Clipboard = value;
    }
}
