namespace Engine;

/// <summary>Boxes and balls of thin lines over the world, for developers. Each is seen in the frame in which it is asked for.</summary>
public static class Wires
{
    static WireRenderer? s_renderer;

    /// <summary>Off, nothing is drawn, whoever asks.</summary>
    public static bool On { get; set; }

    /// <summary>In the space of a place.</summary>
    public static void Box(in Matrix4x4 place, Vector3 centre, Vector3 size, Colour colour)
    {
        if (On) Renderer().Add(isBall: false, Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(centre) * place, colour);
    }

    public static void Ball(Vector3 centre, float radius, Colour colour)
    {
        if (On) Renderer().Add(isBall: true, Matrix4x4.CreateScale(radius) * Matrix4x4.CreateTranslation(centre), colour);
    }

    static WireRenderer Renderer()
    {
        if (s_renderer) return s_renderer;
        Scenes.Kept.Add(new("Wires") { (s_renderer = new()) });
        return s_renderer;
    }

    [AtStart]
    static void Reset() => On = false;
}
