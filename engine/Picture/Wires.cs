namespace Engine;

/// <summary>Draws boxes and balls as thin lines, for developers. Each call draws for one frame.</summary>
public static class Wires
{
    static WireRenderer? s_renderer;

    /// <summary>If false, all calls are ignored.</summary>
    public static bool On { get; set; }

    /// <summary>The box is given in the space of the matrix.</summary>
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
