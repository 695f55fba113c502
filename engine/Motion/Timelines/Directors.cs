namespace Engine;

/// <summary>All directors that are playing. They run before the animators that they control.</summary>
static class Directors
{
    static readonly List<Director> s_playing = [], s_now = [];

    public static void Add(Director director) => s_playing.Add(director);
    public static void Remove(Director director) => s_playing.Remove(director);

    [AtStart]
    static void Start()
    {
        s_playing.Clear();
        FrameHooks.At(Stage.Poses, 0, Run);
    }

    static void Run()
    {
        s_now.Clear();
        s_now.AddRange(s_playing);
        foreach (var director in s_now)
            try
            {
                if (director.IsPlaying) director.Advance();
            }
            catch (Exception error) { Journal.Write(Severity.Error, $"{director.Transform.Path}: {error}", director); }
        Desktop.KeepsPace = s_playing.Count > 0;
    }
}
