/// <summary>Measures callbacks, creating and activating objects, tweens and waits, with as many of them as the game may have.</summary>
static class CoreSpeeds
{
    static readonly object s_tweens = new();
    static float s_moved;

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using var app = App.Start(new("speeds", "1") { Headless = true, DataFolder = folder });
        Objects();
        Time();
        Bundles(folder);
        Directory.Delete(folder, recursive: true);
    }

    static void Objects()
    {
        Speed.Measure("an empty frame", 0.05, static () => App.Frame());
        var callers = new SceneObject("Callers");
        for (int i = 0; i < 1000; i++) callers.Add(new SceneObject("Caller") { new Caller() });
        Scenes.Active.Add(callers);
        Speed.Measure("a frame with 1,000 updates", 1, static () => App.Frame());
        callers.Destroy();

        var fence = Prefab.Of(Fence);
        Speed.Measure("spawning a prefab of 20 objects", 0.1, () => fence.Spawn().Destroy());
        App.Frame();
        var screen = new SceneObject("Screen");
        for (int i = 0; i < 100; i++) screen.Add(Fence());
        Scenes.Active.Add(screen);
        Speed.Measure("switching 2,000 objects off and on", 5, () => screen.Active = !(screen.Active = false));
        SceneObject home = new("Home"), other = new("Other"), pooled = Fence();
        home.Add(pooled);
        Scenes.Active.Add(home);
        Scenes.Active.Add(other);
        Speed.Measure("a pooled object moves to another parent and back", 0.01, () =>
        {
            pooled.Transform.SetParent(other.Transform);
            pooled.Transform.SetParent(home.Transform);
        });
        Deep();
    }

    static void Deep()
    {
        var root = new SceneObject("World");
        var ends = new List<Transform>();
        for (int i = 0; i < 20_000 / 30; i++)
        {
            var end = root;
            for (int depth = 0; depth < 30; depth++)
            {
                var next = new SceneObject("Part", at: new(0, 1, 0));
                end.Add(next);
                end = next;
            }
            ends.Add(end.Transform);
        }
        Scenes.Active.Add(root);
        Speed.Measure("20,000 objects, 30 deep, follow their root", 5, () =>
        {
            root.Transform.Position += Vector3.UnitX;
            foreach (var end in ends) s_moved += end.Position.X;
        }, rounds: 60);
        root.Destroy();
        App.Frame();
    }

    static void Time()
    {
        for (int i = 0; i < 500; i++) Tween.Run(1, static share => s_moved = share).Loops(-1, LoopKind.Yoyo).OwnedBy(s_tweens);
        Speed.Measure("a frame with 500 tweens", 0.1, static () => App.Frame());
        Tween.StopAll(s_tweens);
        using var stop = new CancellationTokenSource();
        for (int i = 0; i < 1000; i++) Wait(stop.Token).Forget();
        Speed.Measure("a frame in which 1,000 waits end and begin anew", 0.5, static () => App.Frame());
        stop.Cancel();
        for (int i = 0; i < 1000; i++) Loop.Delay(1e6, TimeKind.Game).AsTask().Forget();
        Speed.Measure("a frame with 1,000 open waits", 0.05, static () => App.Frame());
    }

    static void Bundles(string folder)
    {
        const int Part = 1 << 20;
        string path = Path.Combine(folder, "large.bundle");
        var writer = new BundleWriter();
        var numbers = new float[Part / sizeof(float)];
        for (int i = 0; i < numbers.Length; i++) numbers[i] = Random.Shared.NextSingle();
        for (int i = 0; i < 200; i++) writer.Add($"{i}", numbers);
        writer.Save(path);
        var open = Speed.Once("200 MB are asked for", 33, () => Bundle.Open(path));
        App.Wait(open);
        open.Result!.Load<float[]>("6");
        var load = Speed.Once("1 MB of them is read", 5, () => open.Result!.Load<float[]>("7"));
        if (load?[0] != numbers[0]) Console.WriteLine("!! The bundle gives other numbers than were written.");
        open.Result!.Close();
    }

    static async Task Wait(CancellationToken stop)
    {
        while (true) await Loop.NextFrame(stop);
    }

    static SceneObject Fence()
    {
        var fence = new SceneObject("Fence");
        for (int i = 0; i < 19; i++) fence.Add(new SceneObject("Post", at: new(i, 0, 0)) { new Post() });
        return fence;
    }

    sealed class Caller : Component
    {
        protected override void OnUpdate() => s_moved++;
    }

    sealed class Post : Component
    {
        protected override void OnEnable() => s_moved++;
        protected override void OnDisable() => s_moved--;
    }
}
