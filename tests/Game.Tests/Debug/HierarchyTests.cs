using Quorvik.UI;

public class HierarchyTests
{
    /// <summary>Creates an object A with two children, and an object B.</summary>
    static List<HierarchyObjectsDebugPage.HierarchyEntry> Tree(TestApp app)
    {
        var scene = Scenes.Kept;
        scene.Add(new SceneObject("A") { new SceneObject("A1") { new Light() }, new SceneObject("A2") });
        scene.Add(new SceneObject("B"));
        return HierarchyObjectsDebugPage.GetHierarchyPaths(scene);
    }

    static string Shown(List<HierarchyObjectsDebugPage.HierarchyEntry> tree, bool onlyFits) =>
        string.Join(' ', tree.Where(entry => entry.Show && (!onlyFits || entry.WithinFilter)).Select(entry => entry.DisplayPath));

    [Fact]
    public void Unfolding_shows_the_children_and_folding_hides_everything_below()
    {
        using var app = new TestApp();
        var tree = Tree(app);
        Assert.Equal("A B", Shown(tree, onlyFits: false));
        HierarchyObjectsDebugPage.Unfold(tree, 0);
        Assert.Equal("A A1 A2 B", Shown(tree, onlyFits: false));
        HierarchyObjectsDebugPage.Unfold(tree, 0);
        Assert.Equal("A B", Shown(tree, onlyFits: false));
    }

    [Theory]
    [InlineData("a2", null, true, "A A2", "A A2 B")]
    [InlineData("a2", null, false, "A2", "A A2 B")]
    [InlineData("", typeof(Light), true, "A A1", "A A1 B")]
    [InlineData("B", typeof(Light), true, "", "A B")]
    [InlineData("", typeof(Component), true, "", "A B")]
    public void Objects_are_found_by_name_and_by_exact_class(string name, Type? kind, bool showsParents, string fits, string all)
    {
        using var app = new TestApp();
        var tree = Tree(app);
        HierarchyObjectsDebugPage.Filter(tree, name, kind, showsParents);
        Assert.Equal(fits, Shown(tree, onlyFits: true));
        Assert.Equal(all, Shown(tree, onlyFits: false));
    }

    [Fact]
    public void Of_two_objects_with_the_same_name_the_selected_one_is_switched()
    {
        using var game = new TestGame(static _ => { });
        SceneObject first = new("Twin"), second = new("Twin");
        Scenes.Active.Add(first);
        Scenes.Active.Add(second);
        var page = HierarchyObjectsDebugPage.Build();
        Scenes.Kept.Add(new Box("Screen") { new Canvas(), page });
        var name = page.GetBelow<SmartTextInputField>()!;
        name.Text = "Twin";
        Press(page, "Only what fits");
        App.Frame(2);

        var rows = new List<ObjectInSceneEntry>();
        page.GetAllBelow(rows, inactive: false);
        Assert.Equal(2, rows.Count);
        rows.MaxBy(row => row.Index)!.InclusionToggle.IsOn = true;
        Press(page, "Switch selected");
        Assert.Equal((true, false), (first.Active, second.Active));
        Press(page, "Reset");
        Assert.True(second.Active);

        second.Destroy();
        Press(page, "Reset");
        Press(page, "Forget");
        Assert.DoesNotContain(game.Lines, line => line.Severity == Severity.Error);
    }

    static void Press(SceneObject page, string name) => page.Transform.FindDeep(name)!.Owner.Get<SuperButton>()!.OnSubmit();
}
