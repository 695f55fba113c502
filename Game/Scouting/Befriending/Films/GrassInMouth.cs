using HorseMotion;

/// <summary>A tuft of grass in a horse's mouth.</summary>
static class GrassInMouth
{
    const int Blades = 4;
    /// <summary>From the poll to the corner of the mouth, for a standing riding horse.</summary>
    static readonly Vector3 s_lips = new(0.03f, -0.385f, 0.325f);

    /// <summary>Puts grass into a horse's mouth. Destroy the returned object to remove it.</summary>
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

    /// <summary>Builds the blades. Each consists of two triangles, is widest where it bends, and ends in a point.</summary>
    static Mesh Build()
    {
        var mesh = new Mesh();
        mesh.Resize(Blades * 4, Blades * 6, VertexParts.Positions | VertexParts.Normals | VertexParts.Indices);
        for (int i = 0; i < Blades; i++)
        {
            float length = 0.11f + 0.05f * (i * 3 % 4) / 3, ahead = (i - (Blades - 1) / 2f) * 0.007f;
            Vector3 foot = new(-0.01f, 0, ahead), knee = new(0.022f + 0.004f * i, -0.35f * length, ahead * 2),
                tip = new(0.026f + 0.009f * i, -length, ahead * 4.5f), wide = new(0, 0.001f, 0.005f);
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
