using System.Collections.Concurrent;

namespace Content.Valley;

/// <summary>Provides the triangles of a landmark's surroundings and of the terrain up to the horizon.</summary>
sealed class ClueScenery(PlacedThings crowd)
{
    /// <summary>Within so many metres, things are drawn with their most detailed mesh.</summary>
    const float Near = 40;
    /// <summary>Things that are farther away aren't drawn, in metres.</summary>
    const float Far = 260;

    readonly ConcurrentDictionary<(Thing, int), (Mesh Mesh, bool HasSolid, bool HasLeaves)> m_meshes = [];
    readonly BakedSheet m_leaves = new(SkinSheet.Leaves());

    public Land Land => crowd.Land;

    /// <summary>Returns the opacity of the leaf texture.</summary>
    public float LeafAt(float x, float y) => m_leaves.At(x, y).W;

    /// <summary>Returns the height of the ground or of the water. The stones are found in a dry summer, when the river is low.</summary>
    public float SurfaceAt(float x, float z) => MathF.Max(Land.HeightAt(x, z), LowWaterAt(x, z));

    public bool IsWet(float x, float z) => LowWaterAt(x, z) > Land.HeightAt(x, z);

    float LowWaterAt(float x, float z) => Drought.Level(Land.WaterAt(x, z));

    public void DrawInto(ClueCanvas canvas)
    {
        Ground(canvas);
        int number = 1;
        foreach (var spot in crowd.Spots)
        {
            number++;
            float away = Vector3.Distance(spot.Place, canvas.Eye);
            var thing = PlacedThings.ThingAt(spot);
            if (away > MathF.Min(Far, thing.Reaches[^1]) || !canvas.MaySee(spot.Place, 12)) continue;
            int detail = away < Near ? 0 : 1;
            var (mesh, hasSolid, hasLeaves) = m_meshes.GetOrAdd((thing, detail), static key =>
            {
                var model = key.Item1.Build(Math.Min(key.Item2, key.Item1.Levels - 1));
                return (model.ToMesh(), model.HasSolid, model.HasLeaves);
            });
            for (int part = 0; part < (hasSolid && hasLeaves ? 2 : 1); part++)
                canvas.Draw(mesh, part, spot.Matrix, isLeafy: part == 1 || !hasSolid, number);
        }
    }

    /// <summary>Draws the ground as rings around the viewer, which get wider with the distance.</summary>
    void Ground(ClueCanvas canvas)
    {
        const int Sides = 360;
        const float Growth = 1.035f, Horizon = 950;
        for (float near = 0.6f; near < Horizon; near *= Growth)
            for (int side = 0; side < Sides; side++)
            {
                Vector3 a = At(near, side), b = At(near * Growth, side), c = At(near * Growth, side + 1), d = At(near, side + 1);
                canvas.Triangle(a, b, c);
                canvas.Triangle(a, c, d);
            }

        Vector3 At(float away, int side)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            float x = canvas.Eye.X + sin * away, z = canvas.Eye.Z + cos * away;
            return new(x, SurfaceAt(x, z), z);
        }
    }
}
