namespace Engine;

/// <summary>The graphics that were marked and have to be rebuilt in this frame.</summary>
static class Graphics
{
    static List<Graphic> s_marked = [], s_serving = [];

    public static bool HasMarks => s_marked.Count > 0;

    public static void Mark(Graphic graphic) => s_marked.Add(graphic);

    public static void Serve()
    {
        (s_marked, s_serving) = (s_serving, s_marked);
        foreach (var graphic in s_serving)
            try { graphic.Rebuild(); }
            catch (Exception error) { Journal.Write(Severity.Error, $"{graphic.Transform.Path}: {error}", graphic); }
        s_serving.Clear();
    }

    public static void Reset()
    {
        s_marked.Clear();
        s_serving.Clear();
    }
}
