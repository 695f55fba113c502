using Hx.EnvironmentPaging;
using Quorvik.Assets;

public class PagingTests
{
    static readonly Vector3 s_yard = new(205, 12, -8), s_wood = new(-240, 30, 130);

    [Fact]
    public void The_valley_is_loaded_around_the_viewer_and_unloaded_far_behind()
    {
        using var app = new TestApp();
        App.Wait(AssetBundleManager.Initialise());
        App.Wait(Scenes.Load("Valley"));
        var viewer = new SceneObject("Viewer", s_yard);
        Scenes.Kept.Add(viewer);
        EnvironmentPagingManager.Instance.SetCameraTransform(viewer.Transform);
        Settle();
        Assert.NotNull(Find("Bench"));
        var barrel = Find("Barrel");

        // Out of view, the objects of the yard are kept for a while; the same ones are used when the viewer returns.
        viewer.Transform.Position = s_yard + new Vector3(0, 0, 240);
        Settle();
        Assert.False(barrel!.IsActive);
        viewer.Transform.Position = s_yard;
        Settle();
        Assert.True(barrel.IsActive);

        viewer.Transform.Position = s_wood;
        Settle();
        viewer.Transform.Position = s_yard;
        Settle();
        var (active, _) = EnvironmentPagingManager.Instance.CountStatics();
        // The viewer leaves again before everything has loaded.
        viewer.Transform.Position = s_wood;
        App.Wait(Loop.NextFrame().AsTask());
        viewer.Transform.Position = s_yard;
        App.Wait(Loop.NextFrame().AsTask());
        viewer.Transform.Position = s_wood;
        Settle();
        Assert.False(barrel.IsActive);
        Assert.NotNull(Find("Barn"));
        viewer.Transform.Position = s_yard;
        Settle();
        Assert.Equal(active, EnvironmentPagingManager.Instance.CountStatics().Active);
        Assert.DoesNotContain(app.Lines, line => line.Severity >= Severity.Warning && line.Text.Contains("EnvironmentPaging"));
    }

    [Fact]
    public void Without_data_the_valley_does_not_load_forever()
    {
        using var app = new TestApp();
        var paging = new EnvironmentPagingManager { GridConfig = ValleyGrid.Config };
        Scenes.Kept.Add(new SceneObject("Paging") { paging });
        App.Wait(Loop.NextFrame().AsTask());
        Assert.False(paging.IsLoading);
        Assert.Contains(app.Lines, line => line.Text.Contains("m_bakedData not set"));
    }

    static void Settle()
    {
        App.Wait(EnvironmentPagingManager.LoadUnderCover(default));
        Assert.False(EnvironmentPagingManager.Instance.IsLoading);
    }

    static SceneObject? Find(string name)
    {
        var all = new List<DetailLevels>();
        Scenes.FindAll(all);
        return all.Find(thing => thing.Owner.Name == name)?.Owner;
    }
}
