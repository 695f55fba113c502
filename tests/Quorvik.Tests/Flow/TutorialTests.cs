using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

public class TutorialTests
{
    readonly List<string> m_steps = [];
    readonly Dictionary<string, bool> m_saved = [];
    bool m_isTime;

    sealed class Says(List<string> steps, string what) : AInstantAction
    {
        protected override void PerformInstant() => steps.Add(what);
    }

    sealed class When(Func<bool> test) : ATutorialCondition
    {
        public override bool IsConditionMet() => test();
    }

    sealed class Book(Dictionary<string, bool> saved) : ITutorialSaveSystem
    {
        public void SaveTutorialState(string tutorialId, bool isComplete) => saved[tutorialId] = isComplete;
        public void BeginBulkSave() { }
        public void EndBulkSave() { }
        public bool IsTutorialCompleted(string tutorialId) => saved.GetValueOrDefault(tutorialId);
    }

    TutorialManager Start(params TutorialData[] tutorials)
    {
        var manager = TutorialManager.Instance;
        manager.Initialise(tutorials, new Book(m_saved));
        manager.Load();
        manager.Activate();
        return manager;
    }

    string Took()
    {
        string all = string.Join(" ", m_steps);
        m_steps.Clear();
        return all;
    }

    [Fact]
    public void Tutorials_run_one_at_a_time_in_the_order_of_the_list()
    {
        using var app = new TestApp();
        var manager = Start(
            new("First") { Actions = [new Says(m_steps, "1"), new WaitForFramesAction(3), new Says(m_steps, "2")] },
            new("Skipped") { SkipConditions = [new When(() => m_isTime)], Conditions = [new When(() => false)] },
            new("Second") { Actions = [new Says(m_steps, "3")], SaveOnComplete = false },
            new("Off") { IsEnabled = false });
        App.Frame();
        Assert.Equal("First", manager.ActiveTutorial);
        m_isTime = true;
        App.Frame(2);
        Assert.Equal("1", Took());
        App.Frame(4);
        Assert.Equal("2 3", Took());
        Assert.Equal(["First", "Second", "Skipped"], m_saved.Keys.Order());
        Assert.Equal((true, true, false), (m_saved["First"], m_saved["Skipped"], m_saved["Second"]));
        Assert.True(manager.IsTutorialFinished("Second") && manager.IsTutorialFinished("Off") && !manager.IsTutorialFinished("Unknown"));
        manager.Load();
        Assert.False(manager.IsTutorialFinished("Second"));
    }

    /// <summary>For games that have no save.</summary>
    [Fact]
    public void Completed_tutorials_can_be_stored_in_the_settings()
    {
        string folder;
        using (var app = new TestApp())
        {
            folder = app.Folder;
            Begin();
            Assert.Equal("1", Took());
        }
        using (new TestApp(folder))
        {
            Begin();
            Assert.Equal("", Took());
        }

        void Begin()
        {
            Scenes.Active.Add(new SceneObject("Lessons")
            {
                new PreferencesTutorialInitialiser(new TutorialData("Look") { Actions = [new Says(m_steps, "1")] }),
            });
            App.Frame(2);
        }
    }

    [Fact]
    public void A_reset_tutorial_stops_and_begins_again_with_its_first_step()
    {
        using var app = new TestApp();
        var manager = Start(new TutorialData("Ride")
        {
            Actions = [new Says(m_steps, "1"), new WaitForFramesAction(5), new Says(m_steps, "2")],
        });
        App.Frame(3);
        manager.ResetTutorial("Ride");
        App.Frame(4);
        Assert.Equal("1 1", Took());
        App.Frame(10);
        Assert.Equal("2", Took());
    }

    [Fact]
    public void Skipping_all_tutorials_enables_the_screen_again()
    {
        using var app = new TestApp();
        var manager = Start(new TutorialData("Look")
        {
            Actions = [new ShowDarkenatorAction("", DarkenatorMode.TapToContinue), new WaitForDarkenatorTappedAction()],
        });
        App.Frame(2);
        Assert.True(TutorialViewController.Instance.Darkenator.IsShown);
        manager.Skip();
        Assert.False(TutorialViewController.Instance.Darkenator.IsShown);
    }

    [Fact]
    public void A_failing_step_ends_its_tutorial_without_blocking_the_player()
    {
        using var app = new TestApp();
        var manager = Start(new TutorialData("Broken")
        {
            Actions =
            [
                new ShowDarkenatorAction("nothing"),
                new WaitForConditionAction(new When(() => throw new InvalidOperationException("Oh."))),
                new Says(m_steps, "2"),
            ],
        });
        App.Frame(5);
        Assert.Equal("", Took());
        Assert.False(TutorialViewController.Instance.Darkenator.IsShown);
        Assert.Equal((true, false), (manager.IsTutorialFinished("Broken"), m_saved["Broken"]));
        Assert.Single(app.Lines, line => line.Text.Contains("Oh."));
    }

    [Fact]
    public void Steps_can_wait_for_triggers_and_redirect_them()
    {
        using var app = new TestApp();
        var flow = TestFlow.Start(new(new FlowState("Root")
        {
            new FlowTrigger("A"), new FlowTrigger("B"), new FlowTrigger("Home"),
            new FlowState("Home"), new FlowState("A"), new FlowState("B"),
        }));
        Start(new TutorialData("Way")
        {
            Actions =
            [
                new WaitForTreeFlowTriggerAction("Home", "A"), new Says(m_steps, "watched"),
                new TreeFlowTriggerAction("Home", TreeFlowConditionType.ScreenVisible),
                new OverrideTreeFlowTriggerAction(new OverrideTreeFlowTriggerAction.Trigger("Home", new() { Trigger = new("A", "B") })),
                new Says(m_steps, "redirected"),
            ],
        });
        App.Frame();
        flow.Go("B");
        flow.Go("Home");
        Assert.Equal("", Took());
        // The next step sends the trigger "Home" at once, which must come after the trigger that is being processed.
        flow.Go("A");
        Assert.Equal("watched", Took());
        Assert.Equal("Home", flow.ActiveState!.Name);
        App.Frame(3);
        flow.Go("A", "luggage");
        Assert.Equal("B", flow.ActiveState!.Name);
        App.Frame(2);
        Assert.Equal("redirected", Took());
        flow.Go("A");
        Assert.Equal("A", flow.ActiveState!.Name);
    }

    /// <summary>The other control is below the target, where the arrow should be.</summary>
    [Theory]
    [InlineData(0, HighlightOrientation.PointUp, false)]
    [InlineData(36, HighlightOrientation.PointUp, true)]
    [InlineData(300, HighlightOrientation.PointDown, false)]
    public void An_arrow_leaves_room_for_a_caption_and_avoids_other_controls(float height, HighlightOrientation direction, bool isAway)
    {
        using var app = new TestApp();
        Scenes.Active.Add(new Box("Screen")
        {
            new Canvas(), new Box("Target", Pin.At(Align.Centre, 300, 100)) { new Button(), new TutorialTarget("target") },
            new Box("Other", Pin.At(Align.Centre, 300, height, 0, -54 - height / 2), active: height > 0) { new Button() },
        });
        App.Frame();
        var arrow = TutorialViewController.Instance.Arrows.Show(HighlightOrientation.PointUp, "target");
        Assert.Equal((direction, isAway), (arrow.Direction, arrow.Away > 0));
    }

    [Fact]
    public void Only_the_target_in_a_darkened_screen_can_be_used()
    {
        using var app = new TestApp();
        int hay = 0, water = 0;
        var screen = new Box("Screen")
        {
            new Canvas(),
            new Box("Hay", Pin.At(Align.Left, 300, 100)) { new Image(), new Button { Clicked = () => hay++ }, new TutorialTarget("hay") },
            new Box("Water", Pin.At(Align.Right, 300, 100)) { new Image(), new Button { Clicked = () => water++ } },
        };
        Scenes.Active.Add(screen);
        var dark = TutorialViewController.Instance.Darkenator;
        dark.Show(DarkenatorMode.AlwaysVisible, "hay");
        App.Frame(20);
        Click(screen.Transform[0]);
        Click(screen.Transform[1]);
        Assert.Equal((1, 0), (hay, water));
        // Keys can only reach the same controls as the pointer.
        Focus.Move(Side.Right);
        Focus.Move(Side.Right);
        Assert.Equal("Hay", Focus.Selected!.Name);

        int taps = 0;
        dark.OnDarkenatorTapped += () => taps++;
        dark.Show(DarkenatorMode.TapToContinue, "hay");
        App.Frame();
        Click(screen.Transform[0]);
        Assert.Equal((1, 1), (hay, taps));

        dark.Show(DarkenatorMode.AlwaysInvisible, "nothing");
        App.Frame();
        Click(screen.Transform[1]);
        Assert.Equal(0, water);
        App.Frame((int)(dark.LongestWithoutTarget * 60) + 10);
        Click(screen.Transform[1]);
        Assert.Equal(1, water);
        // Without a target, the screen stays blocked for any length of time.
        dark.Show(DarkenatorMode.AlwaysInvisible);
        App.Frame((int)(dark.LongestWithoutTarget * 60) + 10);
        Click(screen.Transform[1]);
        Assert.Equal(1, water);
        dark.Hide();
        Click(screen.Transform[0]);
        Assert.Equal(2, hay);
    }

    /// <summary>
    /// Nothing else can be pressed, so the player would be stuck without it. Afterwards, the list scrolls again.
    /// </summary>
    [Theory]
    [InlineData("finger", false)]
    [InlineData("finger", true)]
    [InlineData("wheel", false)]
    [InlineData("wheel", true)]
    [InlineData("stick", false)]
    [InlineData("page key", false)]
    public void A_target_in_a_list_stays_in_view(string device, bool beginsBefore)
    {
        using var app = new TestApp();
        const int Rows = 30;
        var rows = new Box("Rows", Pin.Along(Side.Top, 100 * Rows));
        for (int i = 0; i < Rows; i++)
            rows.Add(new Box($"Row {i}", Pin.At(Align.Top, 300, 100, y: -100 * i)) { new Image(), new Button() });
        var target = (RectTransform)rows.Transform[8];
        target.Owner.Add(new TutorialTarget("saddle"));
        Scenes.Active.Add(new Box("Screen")
        {
            new Canvas(),
            new Box("List", Pin.At(Align.Centre, 300, 600)) { new ScrollView { Content = rows.Transform }.As(out var list), rows },
        });
        var dark = TutorialViewController.Instance.Darkenator;
        // The first finger changes the layout and scrolls to what it has pressed.
        if (device == "finger") App.Send(new("touch/0", Vector2.One));
        if (device is "stick" or "page key") Focus.Show();
        App.Frame(5);
        list.MoveTo(new(0, 500));
        App.Frame();
        var finger = target.OnScreen.Centre;
        if (beginsBefore) Scroll();
        dark.Show(DarkenatorMode.AlwaysVisible, "saddle");
        App.Frame(beginsBefore ? 1 : 20);
        Scroll();
        LetGo();
        var place = target.In(list.Transform);
        Assert.True(place.Min.Y >= list.Transform.Rect.Min.Y && place.Max.Y <= list.Transform.Rect.Max.Y, $"{place}");

        dark.Hide();
        App.Frame(20);
        finger = target.OnScreen.Centre;
        float before = rows.Transform.AnchoredPosition.Y;
        Scroll();
        LetGo();
        Assert.True(rows.Transform.AnchoredPosition.Y > before + 50);

        void Scroll()
        {
            if (device == "wheel") App.Send(new("mouse/position", target.OnScreen.Centre));
            if (device == "wheel") App.Send(new("mouse/wheel", new Vector2(0, -8)));
            if (device == "stick") App.Send(new("pad/right-stick", new Vector2(0, -1)));
            if (device == "page key") App.Send(new("key/PageDown", 1));
            for (int i = 0; i < 4; i++)
            {
                if (device == "finger") App.Send(new("touch/0", finger));
                if (device == "finger") App.Send(new("touch/0/down", 1));
                App.Frame(device == "finger" ? 1 : 5);
                finger.Y += 100;
            }
        }

        void LetGo()
        {
            App.Send(new("touch/0/down", 0));
            App.Send(new("pad/right-stick", Vector2.Zero));
            App.Send(new("key/PageDown", 0));
            App.Frame(60);
        }
    }

    [Fact]
    public void A_destroyed_darkening_leaves_the_screen_to_the_player()
    {
        using var app = new TestApp();
        Scenes.Active.Add(new Box("Screen") { new Canvas(), new Box("Hay") { new Button(), new TutorialTarget("hay") } });
        TutorialViewController.Instance.Darkenator.Show(DarkenatorMode.AlwaysVisible, "hay");
        App.Frame();
        Assert.NotEmpty(Focus.Areas);
        TutorialViewController.Instance.Owner.Destroy();
        App.Frame();
        Assert.Empty(Focus.Areas);
    }

    [Fact]
    public void A_target_shown_below_an_open_question_gets_the_keys_when_the_question_is_closed()
    {
        using var app = new TestApp();
        Scenes.Active.Add(new Box("Screen")
        {
            new Canvas(),
            new Box("Hay", Pin.At(Align.Left, 300, 100)) { new Image(), new Button(), new TutorialTarget("hay") },
            new Box("Leave?", Pin.At(Align.Right, 300, 100)) { new Image(), new Button() }.As(out var question),
        });
        Focus.Show();
        using (Focus.Within(question))
        {
            TutorialViewController.Instance.Darkenator.Show(DarkenatorMode.AlwaysVisible, "hay");
            App.Frame(5);
            Assert.Equal("Leave?", Focus.Selected?.Name);
        }
        App.Frame();
        Assert.Equal("Hay", Focus.Selected?.Name);
    }

    /// <summary>The target can be the button itself, or a box with one or more buttons.</summary>
    [Theory]
    [InlineData("Hay", "Hay")]
    [InlineData("Corner", "Hay")]
    [InlineData("Stall", null)]
    public void After_a_text_the_only_control_of_a_target_is_selected(string target, string? selected)
    {
        using var app = new TestApp();
        var screen = new Box("Screen")
        {
            new Canvas(),
            new Box("Stall") { new Box("Corner") { new Box("Hay") { new Button() } }, new Box("Water") { new Button() } },
        };
        screen.Transform.FindDeep(target)!.Owner.Add(new TutorialTarget("target"));
        Scenes.Active.Add(screen);
        Focus.Show();
        Focus.Rest();
        TutorialViewController.Instance.Darkenator.Show(DarkenatorMode.AlwaysVisible, "target");
        App.Frame(120);
        Assert.Equal(selected, Focus.Selected?.Name);
    }

    static void Click(Transform at)
    {
        App.Send(new("mouse/position", ((RectTransform)at).OnScreen.Centre));
        App.Frame();
        App.Send(new("mouse/left", 1));
        App.Frame();
        App.Send(new("mouse/left", 0));
        App.Frame();
    }
}
