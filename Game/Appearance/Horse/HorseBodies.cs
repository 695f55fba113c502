using HorseMotion;

namespace Game;

/// <summary>Meshes and joints of one build, mixed from those that were baked; all horses of that build share them.</summary>
sealed class HorseBodies
{
    static readonly Dictionary<HorseShape, HorseBodies> s_all = [];

    readonly (string Name, float Share)[] m_mix;
    readonly Dictionary<string, Mesh> m_meshes = [];

    /// <summary>In the order of the skeleton's bones, seen from the ground below the horse.</summary>
    public Vector3[] Joints { get; }
    /// <summary>What reins need to know of this build.</summary>
    public Vector3[] ReinMarks { get; }
    /// <summary>What gaits need to know of this build.</summary>
    public Frame Frame { get; }

    HorseBodies(HorseShape shape)
    {
        m_mix = [("Pony", shape.Pony), ("Draught", shape.Draught), ("Foal", shape.Foal)];
        Joints = [.. Bundle.Get<Vector3[]>("Horse/Riding/Joints")];
        Mix(Joints, name => Bundle.Get<Vector3[]>($"Horse/{name}/Joints"));
        ReinMarks = [.. Bundle.Get<Vector3[]>("Horse/Riding/ReinMarks")];
        Mix(ReinMarks, name => Bundle.Get<Vector3[]>($"Horse/{name}/ReinMarks"));
        Vector3[] toes = [.. Bundle.Get<Vector3[]>("Horse/Riding/Toes")];
        Mix(toes, name => Bundle.Get<Vector3[]>($"Horse/{name}/Toes"));
        Frame = new(Joints, toes);
    }

    public static HorseBodies Of(HorseShape shape)
    {
        shape = shape.Rounded;
        if (!s_all.TryGetValue(shape, out var bodies)) s_all[shape] = bodies = new(shape);
        return bodies;
    }

    [AtStart]
    static void Reset() => s_all.Clear();

    /// <summary>A part such as "Body0" or "ManeLong2".</summary>
    public Mesh Mesh(string part)
    {
        if (!m_meshes.TryGetValue(part, out var mesh)) m_meshes[part] = mesh = Mixed(part);
        return mesh;
    }

    Mesh Mixed(string part)
    {
        var first = Bundle.Get<Mesh>($"Horse/Riding/{part}");
        if (Array.TrueForAll(m_mix, build => build.Share == 0)) return first;
        var mesh = new Mesh();
        mesh.CopyFrom(first);
        Mix(mesh.Positions, name => Bundle.Get<Mesh>($"Horse/{name}/{part}").Positions);
        Mix(mesh.Normals, name => Bundle.Get<Mesh>($"Horse/{name}/{part}").Normals);
        foreach (ref var normal in mesh.Normals) normal = Vector3.Normalize(normal);
        mesh.BindPoses = [.. Joints.Select(joint => Matrix4x4.CreateTranslation(-joint))];
        mesh.FitBounds();
        mesh.Apply();
        return mesh;
    }

    delegate ReadOnlySpan<Vector3> Source(string build);

    /// <summary>Moves each value from the riding horse's towards those of the other builds.</summary>
    void Mix(Span<Vector3> values, Source of)
    {
        var own = values.ToArray();
        foreach (var (name, share) in m_mix)
        {
            if (share == 0) continue;
            var other = of(name);
            for (int i = 0; i < values.Length; i++) values[i] += (other[i] - own[i]) * share;
        }
    }
}
