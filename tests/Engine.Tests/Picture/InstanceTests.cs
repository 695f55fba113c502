using System.Diagnostics;

namespace Engine.Tests;

public sealed class InstanceTests
{
    [Fact]
    public void Of_100000_instances_only_the_visible_ones_are_drawn_within_a_millisecond()
    {
        var random = new Random(3);
        var places = new Matrix4x4[100_000];
        foreach (ref var place in places.AsSpan())
            place = Matrix4x4.CreateTranslation(random.NextSingle() * 2000 - 1000, random.NextSingle() * 50,
                random.NextSingle() * 2000 - 1000);
        var cells = new InstanceCells();
        cells.Set(places, Bounds.Around(new(0, 1, 0), new(2)), 500);
        InstancePicks[] levels = [new(), new(), new()];
        float[] reaches = [40, 120, 500];

        double best = double.MaxValue;
        for (int i = 0; i < 100; i++)
        {
            var eye = new Vector3(i, 20, -i);
            var planes = Planes(eye, i * 7);
            var view = new ViewPlanes(planes);
            foreach (var level in levels) level.Clear();
            long start = Stopwatch.GetTimestamp();
            cells.Find(view, eye, reaches, 5, levels);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);

            var drawn = new HashSet<Vector3>();
            foreach (var level in levels)
                foreach (var item in (Instance[])[.. level.Items, .. level.Fading])
                {
                    var at = new Vector3(item.X.W, item.Y.W, item.Z.W);
                    drawn.Add(at);
                    Assert.True(view.Sees(at + Vector3.UnitY, 1.74f) && Vector3.Distance(at + Vector3.UnitY, eye) < 500);
                }
            if (i % 25 == 0) Assert.Equal(places.Count(place => IsSeen(place, view, eye)), drawn.Count);
        }
        Assert.True(best < 1, $"{best:0.00} ms");
    }

    [Fact]
    public void Two_levels_of_detail_are_faded_into_each_other()
    {
        var cells = new InstanceCells();
        cells.Set([Matrix4x4.CreateTranslation(0, 0, 39)], Bounds.Around(default, new(1)), 100);
        InstancePicks[] levels = [new(), new()];
        cells.Find(new(Planes(default, 0)), Vector3.Zero, [40, 100], 4, levels);
        Assert.Equal(1 / 2.4f, levels[0].Fading[0].Own.W, 0.001f);
        Assert.Equal(1 / 2.4f - 1, levels[1].Fading[0].Own.W, 0.001f);
    }

    static bool IsSeen(in Matrix4x4 place, in ViewPlanes view, Vector3 eye)
    {
        var centre = place.Translation + Vector3.UnitY;
        return view.Sees(centre, new Vector3(2).Length() / 2) && Vector3.Distance(centre, eye) < 500;
    }

    /// <summary>Returns the planes of a horizontal view of 60 degrees in one direction.</summary>
    static Plane[] Planes(Vector3 eye, float heading)
    {
        var turn = Angles.Yaw(heading);
        Plane Side(Vector3 inwards, float start = 0)
        {
            var normal = Vector3.Transform(Vector3.Normalize(inwards), turn);
            return new(normal, -Vector3.Dot(normal, eye) - start);
        }
        float slope = MathF.Tan(MathF.PI / 3);
        return [Side(new(slope, 0, 1)), Side(new(-slope, 0, 1)), Side(new(0, slope, 1)), Side(new(0, -slope, 1)),
            Side(Vector3.UnitZ, 0.1f), Side(-Vector3.UnitZ, -2000)];
    }
}
