using Quorvik.Graphics;

namespace Quorvik.Tests.Graphics;

public class StaticPropTests
{
    [Fact]
    public void Points_are_reported_when_they_come_into_view_and_leave_it()
    {
        using var app = new TestApp();
        var group = new KDCullingGroup();
        var told = new List<string>();
        group.OnBecomeVisible += point => told.Add($"+{point}");
        group.OnBecomeInvisible += point => told.Add($"-{point}");
        group.UpdateCullSettings(1, 20);
        // The second point is just behind the near plane but within the padding, the third is too far away.
        group.SetPoints([new(0, 0, 21), new(0, 0, -0.9f), new(0, 0, 22)], 3);
        var planes = new Plane[6];
        Array.Fill(planes, new(Vector3.UnitZ, 0));
        for (int i = 0; i < 300; i++) group.ProcessFrame(default, planes);
        Assert.Equal(["+0", "+1"], told.Order());

        told.Clear();
        Array.Fill(planes, new(Vector3.UnitZ, -22.5f));
        group.ProcessFrame(new(0, 0, 22), planes);
        Assert.Equal(["-0", "-1", "+2"], told.OrderBy(line => line[0] == '+').ThenBy(line => line));
    }

    [Fact]
    public void Props_that_leave_the_view_are_reused_for_others()
    {
        using var app = new TestApp();
        var camera = new Camera { Far = 500 };
        var eye = new SceneObject("Eye", new(0, 1, -5)) { camera };
        Scenes.Kept.Add(eye);
        var groups = new StaticPropCullingGroupDatabase(new StaticPropCullingGroupDatabase.CullingGroupData("Near", 25));
        Scenes.Kept.Add(new SceneObject("Props") { new StaticPropPoolingManager { Camera = camera, CullingGroupDatabase = groups } });
        var (first, second) = (Bed(0, 3), Bed(100, 2));

        Frame();
        Assert.Equal([0f, 1, 2], Places());
        eye.Transform.Position = new(100, 1, -5);
        Frame();
        // Two of the three objects have moved to the other group; the third one is kept at its position.
        Assert.Equal(3, Places().Length);
        Assert.Equal([100f, 101], Places().Where(x => x > 50));

        first.Destroy();
        Frame();
        // The third object doesn't stay at the position of a destroyed group either.
        Assert.Equal([100f, 101], Places());
        first = Bed(0, 3);
        second.Destroy();
        Frame();
        Assert.DoesNotContain(Places(), x => x > 50);
        eye.Transform.Position = new(0, 1, -5);
        Frame();
        Assert.Equal([0f, 1, 2], Places());
        first.Destroy();
        Frame();
        Assert.Empty(Places());
    }

    /// <summary>Creates a group with this number of objects, which belong to two anchors.</summary>
    static SceneObject Bed(float x, int count)
    {
        var measured = new SceneObject("Bed") { new SceneObject("Corner", new(1, 0, 0)) };
        var prefab = Prefab.Of(Flower);
        var places = new StaticPropCollection.Placement[count];
        for (int i = 0; i < count; i++) places[i] = new(new(Math.Max(0, i - 1), 0, 0), Vector3.One, Quaternion.Identity);
        var bed = new SceneObject("Bed", new(x, 0, 0))
        {
            new SceneObject("Corner", new(1, 0, 0)),
            new StaticPropCollector(new()
            {
                StaticPropGroupList = [new(prefab, [new(null, 1), new(measured.Transform[0], count - 1)], places)],
            }),
        };
        Scenes.Kept.Add(bed);
        return bed;
    }

    static SceneObject Flower()
    {
        var mesh = new Mesh();
        mesh.Resize(3, 3, VertexParts.Positions);
        mesh.Positions[1] = Vector3.UnitY;
        mesh.Apply();
        return new("Flower") { new StaticProp(), new MeshRenderer { Mesh = mesh } };
    }

    static float[] Places()
    {
        var all = new List<StaticProp>();
        Scenes.FindAll(all);
        return [.. all.Select(prop => prop.Transform.Position.X).Order()];
    }

    static void Frame()
    {
        App.Wait(Loop.NextFrame().AsTask());
        App.Wait(Loop.EndOfFrame().AsTask());
    }
}
