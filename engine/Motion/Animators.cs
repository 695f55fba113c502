namespace Engine;

/// <summary>
/// All animators that are switched on. In each frame their poses are computed in parallel and then written to the bones.
/// </summary>
static class Animators
{
    static readonly List<Animator> s_all = [], s_now = [];

    public static void Add(Animator animator) => s_all.Add(animator);
    public static void Remove(Animator animator) => s_all.Remove(animator);

    [AtStart]
    static void Start()
    {
        s_all.Clear();
        FrameHooks.At(Stage.Poses, 10, Run);
    }

    static void Run()
    {
        // A copy, because markers may switch animators on and off.
        s_now.Clear();
        s_now.AddRange(s_all);
        foreach (var animator in s_now) Try(animator, static animator => animator.Prepare());
        var work = new Work(Clock.Delta, Clock.RealDelta);
        Jobs.For(ref work, s_now.Count, 1);
        foreach (var animator in s_now) Try(animator, static animator => animator.ShowIfSeen());
        foreach (var animator in s_now) Try(animator, static animator => { if (animator.IsOn) animator.ReportMarkers(); });
    }

    /// <summary>An exception in one animator must not stop the others.</summary>
    static void Try(Animator animator, Action<Animator> step)
    {
        try { step(animator); }
        catch (Exception error) { Journal.Write(Severity.Error, $"{animator.Transform.Path}: {error}", animator); }
    }

    readonly struct Work(float game, float real) : IWork
    {
        public void Run(int from, int to)
        {
            for (int i = from; i < to; i++)
                try { s_now[i].Pose(s_now[i].TimeKind == TimeKind.Game ? game : real); }
                catch (Exception error) { Journal.Write(Severity.Error, $"{s_now[i].Transform.Path}: {error}", s_now[i]); }
        }
    }
}
