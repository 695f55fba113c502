namespace Game;

/// <summary>A plain round tree: a trunk, and a ball of leaf cards.</summary>
static class TestTree
{
    static readonly Material s_wood = new("Standard") { ["_Colour"] = Colour.Hex(0x6B5643) };
    static readonly Material s_leaves = new("Land/Leaves") { MainTexture = Leaves() };

    [Prefab("Test tree")]
    public static SceneObject Tree() => new("Test tree")
    {
        new MeshRenderer { Mesh = Build(260), Materials = { s_wood, s_leaves } }.As(out var near),
        new MeshRenderer { Mesh = Build(90), Materials = { s_wood, s_leaves } }.As(out var far),
        new DetailLevels { Levels = [(0.4f, [near]), (0.15f, [far])] },
    };

    static Mesh Build(int cards)
    {
        const int sides = 6;
        var mesh = new Mesh();
        mesh.Resize(sides * 2 + cards * 4, sides * 6 + cards * 6,
            VertexParts.Positions | VertexParts.Normals | VertexParts.Colours | VertexParts.Uv0 | VertexParts.Uv1);
        for (int i = 0; i < sides * 2; i++)
        {
            float turn = i / 2 * MathF.Tau / sides;
            mesh.Normals[i] = new(MathF.Cos(turn), 0, MathF.Sin(turn));
            mesh.Positions[i] = mesh.Normals[i] * (i % 2 == 0 ? 0.35f : 0.15f) + new Vector3(0, i % 2 * 5, 0);
            mesh.Colours[i] = Colour.White;
        }
        int next = 0;
        for (int i = 0; i < sides; i++)
        {
            uint a = (uint)i * 2, b = a + 1, c = (a + 2) % (sides * 2), d = c + 1;
            foreach (uint corner in (ReadOnlySpan<uint>)[a, c, b, b, c, d]) mesh.Indices[next++] = corner;
        }
        for (int card = 0; card < cards; card++)
        {
            float up = 1 - 2 * (card + 0.5f) / cards, turn = card * 2.4f, flat = MathF.Sqrt(1 - up * up);
            var normal = new Vector3(flat * MathF.Cos(turn), up, flat * MathF.Sin(turn));
            float depth = 0.6f + 0.4f * TestLand.Noise(card * 1.7f, 3);
            uint first = (uint)(sides * 2 + card * 4);
            for (int corner = 0; corner < 4; corner++)
            {
                int at = (int)first + corner;
                float x = corner & 1, y = corner >> 1, half = 12f / MathF.Sqrt(cards);
                mesh.Positions[at] = new Vector3(0, 6, 0) + normal * new Vector3(3, 2.4f, 3) * depth;
                mesh.Normals[at] = normal;
                mesh.Colours[at] = new Colour(1, 1, 1, 0.4f + 0.6f * depth * (0.5f + 0.5f * up));
                mesh.Uv(0)[at] = new(x, y, (x * 2 - 1) * half, (y * 2 - 1) * half);
                mesh.Uv(1)[at] = new(0.6f, 0, 0, 0);
            }
            foreach (uint corner in (ReadOnlySpan<uint>)[0, 2, 1, 1, 2, 3]) mesh.Indices[next++] = first + corner;
        }
        mesh.SubMeshes.Add(new(0, sides * 6));
        mesh.SubMeshes.Add(new(sides * 6, cards * 6));
        mesh.Bounds = new(new(-4, 0, -4), new(4, 9.4f, 4));
        mesh.Apply();
        return mesh;
    }

    static Texture Leaves()
    {
        const int side = 64;
        var texture = new Texture(side, side, mips: true) { Wrap = Wrap.Clamp };
        for (int i = 0; i < side * side; i++)
        {
            var at = new Vector2(i % side, i / side) / side - new Vector2(0.5f);
            float tone = TestLand.Noise(at.X * 14 + 40, at.Y * 14 + 40);
            var colour = Colour.Lerp(Colour.Hex(0x566B2C), Colour.Hex(0x8FA548),
                tone) with { A = at.Length() < 0.25f + 0.25f * tone ? 1 : 0 };
            System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Colour32>(texture.Pixels())[i] = colour;
        }
        texture.Apply();
        return texture;
    }
}
