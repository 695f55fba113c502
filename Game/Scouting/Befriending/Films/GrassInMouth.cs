using HorseMotion;

/// <summary>A tuft that a horse has forgotten to eat.</summary>
static class GrassInMouth
{
    const int Blades = 9;
    /// <summary>From the poll of a standing riding horse to the corner of her lips.</summary>
    static readonly Vector3 s_lips = new(0, -0.385f, 0.325f);

    /// <summary>Destroy it when she has swallowed.</summary>
    public static SceneObject Give(Horse3DInstance horse)
    {
        var tuft = new SceneObject("Grass", s_lips * horse.Figure.Proportions.Frame.Size, layer: "Horse")
        {
            new MeshRenderer
            {
                Mesh = Tuft, Materials = { new("Standard") { ["_Colour"] = Colour.Hex(0xA3C85C), ["_Cull"] = 0 } }, CastsShadow = false,
            },
        };
        horse.Figure.Bones[(int)Bone.Head].Owner.Add(tuft);
        return tuft;
    }

    static Mesh Tuft => field ??= Build();

    /// <summary>Blades that hang out to both sides, each two triangles wide at the lips and pointed at its end.</summary>
    static Mesh Build()
    {
        var mesh = new Mesh();
        mesh.Resize(Blades * 4, Blades * 6, VertexParts.Positions | VertexParts.Normals | VertexParts.Indices);
        for (int i = 0; i < Blades; i++)
        {
            float side = i % 2 == 0 ? 1 : -1, long_ = 0.07f + 0.04f * (i * 7 % 5) / 4, ahead = (i - Blades / 2) * 0.008f;
            Vector3 foot = new(side * 0.015f, 0, ahead), knee = new(side * (0.03f + long_ * 0.5f), 0.005f, ahead * 2),
                tip = new(side * (0.03f + long_ * 0.8f), -long_ * 0.7f, ahead * 3.2f), wide = new(0, 0.004f, 0.011f);
            ReadOnlySpan<Vector3> corners = [foot, knee - wide, knee + wide, tip];
            for (int corner = 0; corner < 4; corner++)
                (mesh.Positions[i * 4 + corner], mesh.Normals[i * 4 + corner]) = (corners[corner], Vector3.UnitY);
            uint first = (uint)i * 4;
            ((ReadOnlySpan<uint>)[first, first + 1, first + 2, first + 1, first + 3, first + 2]).CopyTo(mesh.Indices[(i * 6)..]);
        }
        mesh.FitBounds();
        mesh.Apply();
        return mesh;
    }
}
