namespace Engine;

/// <summary>All canvases that are switched on; lays them out and hands them to the renderer.</summary>
static class Canvases
{
    const int MostRounds = 3;

    static readonly List<Canvas> s_all = [];
    static readonly Comparison<IScreenDraw> s_order = static (a, b) => a.Order.CompareTo(b.Order);
    static bool s_isOrderMarked;
    static Vector2 s_window;

    /// <summary>Increases whenever something on a canvas may have moved.</summary>
    public static int Version { get; private set; }
    /// <summary>Increases whenever the size of all screens changes.</summary>
    public static int Changes { get; private set; }

    public static void Add(Canvas canvas)
    {
        s_all.Add(canvas);
        s_isOrderMarked = true;
    }

    public static void Remove(Canvas canvas)
    {
        s_all.Remove(canvas);
        s_isOrderMarked = true;
    }

    public static void MarkOrder() => s_isOrderMarked = true;

    public static void MarkAll()
    {
        Changes++;
        foreach (var canvas in s_all) Layout.Mark(canvas.Transform);
    }

    public static void MarkBelow(RectTransform at)
    {
        at.Canvas?.MarkContent();
        foreach (var canvas in s_all)
            if (canvas.DrawsAlone && canvas.Above != null && IsBelow(canvas.Transform, at)) canvas.Content.Mark();
    }

    /// <summary>Lays out and rebuilds what was marked; cheap when nothing was marked or moved.</summary>
    public static void Refresh()
    {
        if (Display.Size != s_window)
        {
            s_window = Display.Size;
            MarkAll();
        }
        int rounds = ServeAll();
        for (int step = 0; FingerRoom.Update(wasLaidOut: rounds > 0, step); step++) rounds = ServeAll();
        Canvas.RaiseWillDraw();
        if (rounds < MostRounds && HasMarks) Serve();
        if (s_isOrderMarked) Sort();
        foreach (var canvas in s_all)
            if (canvas.DrawsAlone && canvas.Content.Refresh()) Version++;
    }

    /// <summary>In drawing order, lowest first.</summary>
    public static IReadOnlyList<Canvas> InOrder
    {
        get
        {
            if (s_isOrderMarked) Sort();
            return s_all;
        }
    }

    public static void Reset()
    {
        s_all.Clear();
        ScreenDraws.All.Clear();
        s_isOrderMarked = false;
    }

    static bool HasMarks => Layout.HasMarks || Graphics.HasMarks;

    /// <summary>Returns how many rounds were needed.</summary>
    static int ServeAll()
    {
        int rounds = 0;
        for (; rounds < MostRounds && HasMarks; rounds++) Serve();
        return rounds;
    }

    static void Serve()
    {
        Layout.Serve();
        Graphics.Serve();
    }

    /// <summary>Canvases in the world come before all screens.</summary>
    static void Sort()
    {
        s_isOrderMarked = false;
        s_all.Sort(static (a, b) => (b.Root.Kind, a.Rank).CompareTo((a.Root.Kind, b.Rank)));
        ScreenDraws.All.RemoveAll(static draw => draw is CanvasContent);
        foreach (var canvas in s_all)
            if (canvas.DrawsAlone && canvas.Root.Kind == CanvasKind.Screen) ScreenDraws.All.Add(canvas.Content);
        ScreenDraws.All.Sort(s_order);
    }

    static bool IsBelow(Transform? at, Transform top)
    {
        while (at != null && at != top) at = at.Parent;
        return at != null;
    }
}
