namespace Game;

/// <summary>
/// Dresses people: puts body, face, hair and clothes into one mesh. What lies below something else is left away,
/// and what is worn over something thick becomes wider.
/// </summary>
static class AvatarTailor
{
    const VertexParts Parts = VertexParts.Positions | VertexParts.Normals | VertexParts.Tangents | VertexParts.Colours
        | VertexParts.Uv0 | VertexParts.Uv1 | VertexParts.Weights | VertexParts.Indices;

    /// <summary>One thing that is put on, and what the others do to it.</summary>
    sealed record Layer(string Name, Worn? Worn, GarmentCut Cut, Mesh Mesh)
    {
        public BodyArea Hidden { get; set; }
        public float Wider { get; set; }
        /// <summary>Teeth behind closed lips, which would shine through.</summary>
        public bool HidesTeeth { get; set; }
        /// <summary>For each corner its number in the mesh of all; -1 when it is left away.</summary>
        public int[] Numbers { get; } = new int[Mesh.Positions.Length];
    }

    /// <param name="level">0 for portraits, 1 near by, then 2 and 3.</param>
    public static Mesh Sew(AvatarLook look, int level)
    {
        var layers = Layers(look, level);
        int corners = 0, indices = 0;
        foreach (var layer in layers) Count(layer, ref corners, ref indices);
        var mesh = new Mesh { Bones = layers[0].Mesh.Bones, BindPoses = layers[0].Mesh.BindPoses };
        mesh.Resize(corners, indices, Parts);
        int at = 0;
        foreach (var layer in layers)
        {
            Move(layer, look.Build, level, mesh);
            if (layer == layers[1]) Express(layer, look.Mood, level, mesh);
            Colour(layer, look, mesh);
            if (layer == layers[1]) Enliven(layer, look.Mood, level, mesh);
            var from = layer.Mesh.Indices;
            for (int i = 0; i < from.Length; i += 3)
                if (IsSeen(layer, from.Slice(i, 3)))
                    for (int k = 0; k < 3; k++) mesh.Indices[at++] = (uint)layer.Numbers[(int)from[i + k]];
        }
        mesh.FitBounds();
        mesh.Apply();
        return mesh;
    }

    static List<Layer> Layers(AvatarLook look, int level)
    {
        Layer Of(string name, Worn? worn) => new(name, worn, Bundle.Get<GarmentCut[]>($"Rider/{name}")[0],
            Bundle.Get<Mesh>($"Rider/{name}/{level}"));
        List<Layer> layers = [Of("Body", null), Of($"Face/{look.Face}", null), .. look.Clothes.Select(worn => Of(worn.Garment, worn))];
        bool hat = layers.Exists(layer => layer.Cut.Covers.HasFlag(BodyArea.Crown));
        layers.Add(Of((hat ? "UnderHat/" : "Hair/") + look.Hair, null));
        layers[1].HidesTeeth = look.Mood.Moves[(int)FaceMove.Open].X < 0.05f;
        foreach (var layer in layers)
            foreach (var other in layers)
            {
                if (other.Cut.Layer > layer.Cut.Layer) layer.Hidden |= other.Cut.Covers;
                if (other.Cut.Layer < layer.Cut.Layer && (other.Cut.Covers & layer.Cut.Covers) != 0) layer.Wider += other.Cut.Bulk;
            }
        return layers;
    }

    static bool IsSeen(Layer layer, ReadOnlySpan<uint> triangle)
    {
        if (layer.HidesTeeth && layer.Mesh.Colours[(int)triangle[0]].R == (byte)Finish.Leather) return false;
        var areas = layer.Mesh.Regions(1);
        foreach (uint corner in triangle) if (((BodyArea)areas[(int)corner] & layer.Hidden) == 0) return true;
        return false;
    }

    static void Count(Layer layer, ref int corners, ref int indices)
    {
        Array.Fill(layer.Numbers, -1);
        var triangles = layer.Mesh.Indices;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var triangle = triangles.Slice(i, 3);
            if (!IsSeen(layer, triangle)) continue;
            indices += 3;
            foreach (uint corner in triangle) if (layer.Numbers[(int)corner] < 0) layer.Numbers[(int)corner] = corners++;
        }
    }

    /// <summary>To the wearer's build, and out over what lies below.</summary>
    static void Move(Layer layer, BodyBuild build, int level, Mesh into)
    {
        var from = layer.Mesh;
        for (int i = 0; i < layer.Numbers.Length; i++)
        {
            int to = layer.Numbers[i];
            if (to < 0) continue;
            into.Positions[to] = from.Positions[i] + from.Normals[i] * layer.Wider;
            (into.Normals[to], into.Weights[to], into.Uv(0)[to]) = (from.Normals[i], from.Weights[i], from.Uv(0)[i]);
        }
        for (int unit = 0; unit < BodyBuild.Units.Length; unit++)
        {
            if (build[unit] == 0 || Bundle.Find<Vector3[]>($"Rider/{layer.Name}/{level}/{BodyBuild.Units[unit].Name}") is not { } moves)
                continue;
            for (int i = 0; i < layer.Numbers.Length; i++)
                if (layer.Numbers[i] is >= 0 and int to) into.Positions[to] += moves[i] * build[unit];
        }
    }

    /// <summary>Lids and moves of the face, each side by itself.</summary>
    static void Express(Layer layer, Mood mood, int level, Mesh into)
    {
        for (int move = 0; move <= mood.Moves.Length; move++)
        {
            var much = move < mood.Moves.Length ? mood.Moves[move] : mood.Lids;
            if (much == default) continue;
            var offsets = Bundle.Get<Vector3[]>($"Rider/{layer.Name}/{level}/{(move < mood.Moves.Length ? s_moves[move] : "Lids")}");
            for (int i = 0; i < layer.Numbers.Length; i++)
                if (layer.Numbers[i] is >= 0 and int to)
                    into.Positions[to] += offsets[i] * float.Lerp(much.Y, much.X, Math.Clamp(layer.Mesh.Positions[i].X * 50 + 0.5f, 0, 1));
        }
    }

    /// <summary>Gives the skin of the face its way to shut eyes above, and to an open mouth below; the shader goes it.</summary>
    static void Enliven(Layer layer, Mood mood, int level, Mesh into)
    {
        const float cheeks = 1.505f;
        var lids = Bundle.Get<Vector3[]>($"Rider/{layer.Name}/{level}/Lids");
        var open = Bundle.Get<Vector3[]>($"Rider/{layer.Name}/{level}/{nameof(FaceMove.Open)}");
        for (int i = 0; i < layer.Numbers.Length; i++)
        {
            if (layer.Numbers[i] is not (>= 0 and int to) || layer.Mesh.Colours[i].R != (byte)Finish.Skin) continue;
            var way = layer.Mesh.Uv(0)[i].Y > cheeks ? lids[i] * (1 - mood.Lids.X) : open[i];
            into.Tangents[to] = new(way, into.Tangents[to].W);
        }
    }

    static readonly string[] s_moves = Enum.GetNames<FaceMove>();

    static void Colour(Layer layer, AvatarLook look, Mesh into)
    {
        var from = layer.Mesh;
        bool isHair = from.Tangents.Length > 0;
        var worn = layer.Worn;
        Vector4 weave = worn == null ? default : (Vector4)Engine.Colour.Hex(worn.Second)
            .ToLinear() with { W = (int)worn.Weave + worn.Size };
        for (int i = 0; i < layer.Numbers.Length; i++)
        {
            int to = layer.Numbers[i];
            if (to < 0) continue;
            var stuff = from.Colours[i];
            var finish = (Finish)stuff.R;
            uint colour = finish switch { Finish.Skin => look.Skin, Finish.Eye => look.Eyes, Finish.Hair => look.HairColour, _ =>
                worn?.Colour(stuff.G) ?? Teeth };
            into.Colours[to] = Shaded(colour, stuff.B / 127f, stuff.A);
            into.Tangents[to] = (isHair ? from.Tangents[i] : default) with { W = (int)finish + 8 * (layer.Cut.Layer + 1) };
            into.Uv(1)[to] = stuff.G == 0 ? weave : default;
        }
    }

    const uint Teeth = 0xF6F1E8;

    static Colour32 Shaded(uint colour, float light, byte open)
    {
        float share = MathF.Pow(light, 1 / 2.2f);
        byte Of(int shift) => (byte)MathF.Min(255, (colour >> shift & 255) * share + 0.5f);
        return new(Of(16), Of(8), Of(0), open);
    }
}
