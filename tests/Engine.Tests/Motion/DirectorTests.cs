namespace Engine.Tests;

public class DirectorTests
{
    /// <summary>A short timeline with one track of each kind, and records of its effects.</summary>
    sealed class Stage
    {
        public readonly Director Director;
        public readonly SceneObject Petals, Gate;
        public readonly Animator Animator;
        public readonly CameraDriver Eye;
        public readonly VirtualCamera Own, Shot;
        public string Calls = "";
        public int Ended;

        public Stage()
        {
            Puppet.New(Puppet.Set(new MotionState("Stand", Puppet.Nod("Stand", 1, 0, 0))), out Animator);
            Scenes.Active.Add(Petals = new("Petals", active: false));
            Scenes.Active.Add(Gate = new("Gate"));
            Scenes.Active.Add(new SceneObject("Own") { new VirtualCamera().As(out Own) });
            Scenes.Active.Add(new SceneObject("Shot") { new VirtualCamera { Priority = -1 }.As(out Shot) });
            Scenes.Active.Add(new SceneObject("Eye") { new CameraDriver().As(out Eye) });
            Scenes.Active.Add(new SceneObject("Director")
            {
                new Director
                {
                    ["Horse"] = Animator, ["Petals"] = Petals, ["Gate"] = Gate, ["Camera"] = Eye,
                    Timeline = new(1)
                    {
                        new ValueTrack("Horse") { { 0.1, "Graze", 1 }, { 0.9, "Look" } },
                        new SwitchTrack("Petals") { { 0.2, 2 } },
                        new SwitchTrack("Gate") { { 0, 0.6 } },
                        new PlaceTrack("Gate") { { 0, Vector3.Zero, Quaternion.Identity }, { 0.9, Vector3.UnitX, Quaternion.Identity } },
                        new CameraTrack("Camera") { { 0.1, Shot } },
                        new CallTrack("Calls") { { 0, () => Calls += "a" }, { 0.5, () => Calls += "b" }, { 1, () => Calls += "c" } },
                        new ValueTrack("Nobody") { { 0, "Graze", 1 } },
                    },
                    Ended = () => Ended++,
                }.As(out Director),
            });
        }

        public string End =>
            $"{Petals.Active} {Gate.Active} {Gate.Transform.Position} "
            + $"{Eye.Current == Own} {Calls} {Ended} {Animator.Get("Graze")}";
    }

    /// <summary>Ways to end a timeline, with the calls that it has made then.</summary>
    public static TheoryData<string, string, Action<Director>> Ends => new()
    {
        { "runs out", "abc", _ => App.Frame(60) }, { "is stopped", "a", director => director.Stop() },
        { "is set to its end", "a", director => director.Time = 1 },
        { "is switched off", "a", director => director.Owner.Active = false }, { "is destroyed", "a", director => director.Destroy() },
    };

    [Theory, MemberData(nameof(Ends))]
    public void However_a_timeline_stops_the_scene_is_left_as_at_its_end(string how, string calls, Action<Director> end)
    {
        using var app = new TestApp();
        var stage = new Stage();
        stage.Director.Play();
        App.Frame(20);
        Assert.Equal((true, stage.Shot), (stage.Petals.Active, stage.Eye.Current));
        Assert.Equal(1, stage.Animator.Get("Graze"));
        var wait = stage.Director.Wait();
        end(stage.Director);
        Assert.True(wait.IsCompletedSuccessfully, how);
        App.Frame(2);
        stage.Director.Stop();
        Assert.Equal($"True False {Vector3.UnitX} True {calls} 1 0", stage.End);
    }

    [Fact]
    public void Setting_the_time_shows_that_moment_and_skips_calls()
    {
        using var app = new TestApp();
        var stage = new Stage();
        stage.Director.Play();
        App.Frame();
        stage.Director.Time = 0.7;
        Assert.Equal((true, false, "a"), (stage.Petals.Active, stage.Gate.Active, stage.Calls));
        App.Frame(30);
        Assert.Equal(("ac", 1), (stage.Calls, stage.Ended));
    }

    [Fact]
    public void A_longer_timeline_after_another_one_begins_at_its_start()
    {
        using var app = new TestApp();
        var stage = new Stage();
        stage.Director.Timeline = new(0.1);
        stage.Director.Play();
        App.Frame(20);
        int begun = 0;
        stage.Director.Timeline = new(1) { new CallTrack("Calls") { { 0, () => begun++ } } };
        stage.Director.Play();
        App.Frame(20);
        Assert.Equal((1, true), (begun, stage.Director.IsPlaying));
    }

    [Fact]
    public void A_timeline_can_change_its_target_and_resets_the_first_one()
    {
        using var app = new TestApp();
        var stage = new Stage();
        stage.Director.Play();
        App.Frame(5);
        Puppet.New(Puppet.Set(new MotionState("Stand", Puppet.Nod("Stand", 1, 0, 0))), out var other);
        stage.Director["Horse"] = other;
        App.Frame(10);
        Assert.Equal((0, 1), (stage.Animator.Get("Graze"), other.Get("Graze")));
        stage.Director["Horse"] = stage.Animator;
        App.Frame();
        Assert.Equal(0, other.Get("Graze"));
    }

    [Fact]
    public void A_film_removes_its_scene_and_one_without_a_source_ends_at_once()
    {
        using var app = new TestApp();
        int ended = 0;
        var film = new Film { Ended = () => ended++ };
        Scenes.Active.Add(new SceneObject("Film") { film });
        film.Play();
        Assert.Equal((1, false), (ended, film.IsPlaying));

        int before = Scenes.Active.Roots.Count;
        film.Source = Prefab.Of(Scenery);
        film.Play();
        Clock.Scale = 0;
        App.Frame(20);
        Assert.Equal((true, 0.5, before + 1), (film.IsPlaying, film.Length, Scenes.Active.Roots.Count));
        Assert.InRange(film.Time, 0.3, 0.35);
        App.Frame(20);
        Assert.Equal((2, false, before), (ended, film.IsPlaying, Scenes.Active.Roots.Count));
    }

    [Fact]
    public void A_film_that_cannot_be_built_ends_and_leaves_no_objects()
    {
        using var app = new TestApp();
        int ended = 0;
        var eye = new Camera { OnScreen = true };
        var source = Prefab.Of(static () => throw new InvalidOperationException("No set."));
        var film = new Film { Ended = () => ended++, Eye = eye, Source = source };
        Scenes.Active.Add(new SceneObject("Eye") { eye });
        Scenes.Active.Add(new SceneObject("Film") { film });
        int before = Scenes.Active.Roots.Count;
        film.Play();
        Assert.Equal((1, false, before, true), (ended, film.IsPlaying, Scenes.Active.Roots.Count, eye.OnScreen));
    }

    static SceneObject Scenery() => new("Scenery")
    {
        new SceneObject("Director") { new Director { Timeline = new(0.5) } }, new SceneObject("Eye") { new Camera() },
    };
}
