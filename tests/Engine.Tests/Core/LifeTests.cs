/*
 * Checks when components and objects are created, started, updated and destroyed, and what happens
 * to listeners and scenes along the way. Recorder and its variants with another order add a word
 * to m_calls for each call they receive, and run an optional action such as Updated or Disabled in
 * which a test interferes. Adding an object to a scene creates and enables its components at once,
 * while starts and updates need App.Frame. The methods marked with Scene are loaded by their name
 * through Scenes.Load.
 */
namespace Engine.Tests;

public class LifeTests
{
    /// <summary>
    /// The recorders of a test share this list, so it shows the order between them. xUnit creates a
    /// new instance of the class for each test, so it starts empty.
    /// </summary>
    readonly List<string> m_calls = [];

    [Fact]
    public void Components_with_a_lower_order_are_called_first_and_find_the_others()
    {
        using var game = new TestApp();
        var early = new EarlyRecorder("early", m_calls);
        early.Created = () => Assert.NotNull(early.Owner.Get<LateRecorder>());
        var thing = new SceneObject("Thing") { new LateRecorder("late", m_calls), early };
        Assert.Empty(m_calls);

        Scenes.Active.Add(thing);
        App.Frame();
        thing.Destroy();
        App.Frame();

        // The late recorder was added first, so the order of adding does not decide. Each
        // component is enabled right after its creation, before the next one is created, but all
        // start before any is updated. Disabling runs in reverse order, destroying does not.
        Assert.Equal(
        [
            "early create", "early enable", "late create", "late enable", "early start", "late start", "early update", "late update",
            "late disable", "early disable", "early destroy", "late destroy",
        ], m_calls);
    }

    [Fact]
    public void An_object_created_in_an_update_starts_in_the_same_frame()
    {
        using var game = new TestApp();
        var maker = new Recorder("maker", m_calls);
        maker.Updated = () =>
        {
            // Clears itself first, so that only one object is made.
            maker.Updated = null;
            Scenes.Active.Add(new SceneObject("New") { new Recorder("new", m_calls) });
        };
        Scenes.Active.Add(new SceneObject("Maker") { maker });
        App.Frame();
        Assert.Equal("new start", m_calls[^1]);
        App.Frame();
        Assert.Equal("new update", m_calls[^1]);
    }

    [Fact]
    public void A_component_that_disables_its_object_in_OnCreate_delays_the_others()
    {
        using var game = new TestApp();
        var first = new EarlyRecorder("first", m_calls);
        var thing = new SceneObject("Thing") { first, new Recorder("second", m_calls) };
        first.Created = () => thing.Active = false;
        Scenes.Active.Add(thing);
        // The object is inactive before the first component can be enabled, so that call and the
        // whole creation of the second one wait. They are made up for as soon as Active is set,
        // without a frame.
        Assert.Equal(["first create"], m_calls);
        thing.Active = true;
        Assert.Equal(["first create", "first enable", "second create", "second enable"], m_calls);
    }

    [Fact]
    public void Listeners_of_a_component_are_removed_when_it_is_destroyed()
    {
        using var game = new TestApp();
        var news = new Listeners<Action>();
        var (first, second) = (new Recorder("first", m_calls), new Recorder("second", m_calls));
        Scenes.Active.Add(new SceneObject("Thing") { first, second });
        // The second recorder is added twice, and its destruction has to remove both entries.
        foreach (var one in (Recorder[])[first, second, second]) news.Add(one.Hear);
        second.Destroy();
        App.Frame();
        m_calls.Clear();
        news.All!();
        Assert.Equal(["first hear"], m_calls);
    }

    [Fact]
    public void No_listener_is_lost_when_several_threads_add_and_remove_them()
    {
        using var game = new TestApp();
        var (first, second) = (new Recorder("first", m_calls), new Recorder("second", m_calls));
        var news = new Listeners<Action>();
        // Each thread adds to its own 1000 of these lists, while all four share news. That tests
        // both one list used by several threads and one listener registered in many lists at the
        // same time.
        Listeners<Action>[] others = [.. Enumerable.Range(0, 4000).Select(static _ => new Listeners<Action>())];
        var threads = Enumerable.Range(0, 4).Select(part => new Thread(() =>
        {
            foreach (var other in others.Skip(part * 1000).Take(1000))
            {
                news.Add(first.Hear);
                news.Add(second.Hear);
                news.Remove(first.Hear);
                other.Add(second.Hear);
            }
        })).ToList();
        // All threads start before the first is joined; otherwise they would run one after the
        // other.
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        // Each thread removes first only after adding it, so the 4000 additions and removals
        // cancel out and only the 4000 entries of second remain.
        Assert.Equal(Enumerable.Repeat<object?>(second, 4000), news.All!.GetInvocationList().Select(static listener => listener.Target));
        // One call has to take second out of news and all 4000 other lists. A list without
        // listeners has null in All.
        Listeners.End(second);
        Assert.All(others.Append(news), static one => Assert.Null(one.All));
    }

    [Fact]
    public void A_new_start_of_the_application_has_no_listeners_of_the_last_one()
    {
        int heard = 0;
        // The listener is added while the first application runs and is never removed by hand.
        using (new TestApp()) Display.Changed += () => heard++;
        using var game = new TestApp();
        Display.RaiseChanged();
        Assert.Equal(0, heard);
    }

    [Fact]
    public void Destroying_siblings_during_an_enumeration_skips_no_object()
    {
        using var game = new TestApp();
        var things = new List<SceneObject>();
        for (int i = 0; i < 5; i++)
        {
            var recorder = new Recorder($"{i}", m_calls);
            things.Add(new($"Thing {i}") { recorder });
            if (i != 1) continue;
            recorder.Updated = () =>
            {
                // Object 0 has had its update and object 2 would be next. Removing both must not
                // make the loop jump over 3 or 4.
                things[0].Destroy();
                things[2].Destroy();
                // A destroyed object converts to false at once, not only at the end of the frame.
                Assert.False(things[2]);
            };
        }
        foreach (var thing in things) Scenes.Active.Add(thing);
        App.Frame();
        Assert.Equal(["0 update", "1 update", "3 update", "4 update"], m_calls.Where(call => call.EndsWith("update")));
        // Errors in an update are logged and not thrown, so a failed check inside the action above
        // would show up here.
        Assert.Empty(game.Lines);
    }

    [Fact]
    public void An_error_in_a_component_is_logged_with_its_path_and_does_not_affect_others()
    {
        using var game = new TestApp();
        var bad = new Recorder("bad", m_calls) { Updated = () => throw new InvalidOperationException("broken") };
        Scenes.Active.Add(new SceneObject("Yard")
        {
            new SceneObject("Gate") { bad }, new SceneObject("Tree") { new Recorder("good", m_calls) },
        });
        App.Frame();
        Assert.Contains("good update", m_calls);
        Assert.Contains("Yard/Gate", Assert.Single(game.Lines).Text);
    }

    [Fact]
    public void Every_OnEnable_is_followed_by_one_OnDisable()
    {
        using var game = new TestApp();
        var recorder = new Recorder("r", m_calls);
        var child = new SceneObject("Child") { recorder };
        var parent = new SceneObject("Parent") { child };
        // A component is enabled only while it, its object and the parents are all active.
        // Switching the child off below an inactive parent therefore calls nothing, and neither
        // does switching the parent on while the child is off. Setting Enabled to false twice
        // gives one call, and moving a disabled component gives none.
        Scenes.Active.Add(parent);
        parent.Active = false;
        child.Active = false;
        parent.Active = true;
        child.Active = true;
        recorder.Enabled = false;
        recorder.Enabled = false;
        child.Transform.SetParent(null);
        recorder.Enabled = true;
        Assert.Equal(["r create", "r enable", "r disable", "r enable", "r disable", "r enable"], m_calls);
    }

    [Fact]
    public void A_scene_that_fails_to_load_throws_and_leaves_no_objects()
    {
        using var game = new TestApp();
        Assert.Throws<InvalidOperationException>(() => App.Wait(Scenes.Load("Broken")));
        Assert.Null(Scenes.FindFirst<Recorder>());
        Assert.Empty(Scenes.Loaded);
    }

    /// <summary>
    /// Waits a frame before it fails, so that its object is already alive and has to be cleaned up.
    /// </summary>
    [Scene("Broken")]
    static async Task Broken(Scene scene)
    {
        scene.Add(new SceneObject("Half") { new Recorder("half", []) });
        await Loop.NextFrame();
        throw new InvalidOperationException("half built");
    }

    [Fact]
    public void An_object_that_destroys_itself_in_OnDestroy_is_destroyed_once()
    {
        using var game = new TestApp();
        var recorder = new Recorder("r", m_calls);
        // Calls Destroy a second time while the first one is still under way.
        recorder.Disabled = () => recorder.Owner.Destroy();
        Scenes.Active.Add(new SceneObject("Thing") { recorder });
        recorder.Owner.Destroy();
        App.Frame();
        Assert.Equal(["r create", "r enable", "r disable", "r destroy"], m_calls);
    }

    /// <summary>
    /// Leaves the hierarchy while its siblings are still being told about the move, and counts how
    /// often it was told itself.
    /// </summary>
    sealed class Leaver : Component
    {
        public int Told;

        protected override void OnParentChanged()
        {
            Told++;
            Owner.Destroy();
        }
    }

    [Fact]
    public void All_objects_below_a_moved_one_are_notified_even_if_some_are_destroyed_meanwhile()
    {
        using var game = new TestApp();
        Leaver[] all = [new(), new(), new()];
        var root = new SceneObject("Root");
        foreach (var leaver in all) root.Add(new SceneObject("Child") { leaver });
        Scenes.Active.Add(root);
        var home = new SceneObject("Home");
        Scenes.Active.Add(home);
        root.Transform.SetParent(home.Transform);
        // Exactly one call each also means that building the tree and adding it to the scene did
        // not count as a change of parent.
        Assert.All(all, leaver => Assert.Equal(1, leaver.Told));
    }

    [Fact]
    public void An_object_created_in_a_late_update_starts_before_it_is_drawn()
    {
        using var game = new TestApp();
        var maker = new Recorder("maker", m_calls);
        // By now the updates of this frame are over, so the new object is started but not updated
        // in it.
        maker.UpdatedLate = () =>
        {
            maker.UpdatedLate = null;
            Scenes.Active.Add(new SceneObject("New") { new Recorder("new", m_calls) });
        };
        Scenes.Active.Add(new SceneObject("Maker") { maker });
        App.Frame();
        Assert.Equal("new start", m_calls[^1]);
    }

    [Fact]
    public void An_object_that_is_moved_into_a_scene_updates_its_world_position()
    {
        using var game = new TestApp();
        var child = new SceneObject("Child", at: new(1, 0, 0));
        Scenes.Active.Add(new SceneObject("Parent", at: new(10, 0, 0)) { child });
        // Reading the position here makes sure that it has been worked out below the parent, so a
        // stale value would show up after the move.
        Assert.Equal(11, child.Transform.Position.X);
        Scenes.Kept.Add(child);
        // The child leaves its parent and keeps its local position, so the world position drops
        // from 10 + 1 to 1.
        Assert.Equal(1, child.Transform.Position.X);
    }

    [Fact]
    public void Cancelled_loading_leaves_no_objects_and_no_scenes()
    {
        using var game = new TestApp();
        using var stop = new CancellationTokenSource();
        var copy = Prefab.Of(static () => new SceneObject("Copy"));
        var copies = copy.SpawnMany([.. Enumerable.Repeat((Vector3.Zero, Quaternion.Identity), 1000)], stop: stop.Token);
        var load = Scenes.Load("Endless", stop: stop.Token);
        App.Frame();
        stop.Cancel();
        // Both tasks are cancelled and their objects gone as soon as Cancel returns, without
        // another frame.
        Assert.True(copies.IsCanceled && load.IsCanceled);
        Assert.Empty(Scenes.Kept.Roots);
        Assert.Empty(Scenes.Loaded);
    }

    [Scene("Endless")]
    static async Task Endless(Scene scene)
    {
        scene.Add(new SceneObject("Half") { new Recorder("half", []) });
        // Waits on the token of the scene itself, so the wait ends when the scene is unloaded.
        await Loop.Delay(1000, TimeKind.Real, scene.UnloadToken);
    }

    [Fact]
    public void Objects_created_while_a_scene_ends_are_added_to_another_scene()
    {
        using var game = new TestApp();
        App.Wait(Scenes.Load("Leaving"));
        // The speaker spawns an object while its scene is ending. That object must not go down
        // with the scene, so it lands in Scenes.Kept.
        App.Wait(Scenes.Unload(Scenes.Active));
        Assert.Equal("Last words", Assert.Single(Scenes.Kept.Roots).Name);
        Assert.Empty(game.Lines);
    }

    /// <summary>Otherwise the next ride would add its listeners before the previous one removes them.</summary>
    [Fact]
    public void An_unloaded_scene_is_gone_before_the_next_frame()
    {
        using var game = new TestApp();
        App.Wait(Scenes.Load("Leaving"));
        var speaker = Scenes.FindFirst<Recorder>()!;
        int ended = 0;
        speaker.DestroyToken.Register(() => ended++);
        // The task is already complete when Unload returns, and no frame runs before the token is
        // checked.
        Assert.True(Scenes.Unload(Scenes.Active).IsCompletedSuccessfully);
        Assert.Equal(1, ended);
    }

    [Scene("Leaving")]
    static void Leaving(Scene scene) =>
        scene.Add(new SceneObject("Speaker") { new Recorder("speaker", []) { Disabled = static () => Prefab.Of(LastWords).Spawn() } });

    static SceneObject LastWords() => new("Last words");

    [Fact]
    public void Children_follow_their_parent_and_can_keep_their_world_position()
    {
        using var game = new TestApp();
        var hand = new SceneObject("Hand", at: new(0, 0, 1));
        var arm = new SceneObject("Arm", at: new(1, 0, 0), turn: Angles.Yaw(90)) { hand };
        // A yaw of 90 degrees turns the forward axis to +X, so the hand is 1 + 1 = 2 along X, and
        // 5 + 1 = 6 after the arm has moved.
        Assert.Equal(2, hand.Transform.Position.X, 5);
        int version = hand.Transform.Version;
        arm.Transform.Position = new(5, 0, 0);
        // The version of a child rises when its parent moves, although its own local values stay
        // the same.
        Assert.True(hand.Transform.Version > version);
        Assert.Equal(6, hand.Transform.Position.X, 5);

        // The new parent is moved, turned and scaled, so keeping the world position requires new
        // local values for the hand. The comparison allows for rounding.
        var other = new SceneObject("Other", at: new(0, 3, 0), turn: Angles.FromEuler(new(20, 30, 40))) { };
        other.Transform.LocalScale = new(2);
        var (place, forward) = (hand.Transform.Position, hand.Transform.Forward);
        hand.Transform.SetParent(other.Transform, keepWorld: true);
        Assert.True(Vector3.Distance(place, hand.Transform.Position) < 1e-4f);
        Assert.True(Vector3.Distance(forward, hand.Transform.Forward) < 1e-4f);
    }
}
