/// <summary>
/// The clouds on the map that hide closed regions. All are a single mesh over the whole valley. Each vertex stores how far it belongs to
/// each region, so that neighbouring clouds merge.
/// </summary>
sealed class CloudSheet : Component
{
    const float Step = 20, Wide = 860, High = 740, Tile = 720, AboveSigns = 2, PartingTime = 1.5f, Beyond = 130;
    /// <summary>Metres from the centre to the edge of the zone map. Beyond it, the nearest zone is used.</summary>
    const float ZonesEnd = 620;
    const int Locations = 8, Softness = 3;

    /// <summary>
    /// The hollow behind the rockfall. It isn't a region but has a cloud of its own, which comes after those of the regions.
    /// </summary>
    public const string Hollow = Barrier.Rockfall;
    /// <summary>The radius of the grove in metres. The rockfall at the end of the path is outside and stays visible.</summary>
    const float HollowReach = 44;

    readonly Material m_material = new("Map/Clouds") { MainTexture = Bundle.Get<Texture>(PaintedMap.Clouds) };
    readonly float[] m_closed = new float[Locations], m_parting = new float[Locations], m_reach = new float[Locations];
    readonly ValleyMap m_map = ValleyMap.Current;

    public static SceneObject Build(out CloudSheet sheet)
    {
        sheet = new();
        return new("Cloud sheet", new(0, AboveSigns, 0)) { sheet };
    }

    public void SetClosed(string location, bool isClosed)
    {
        m_closed[NumberOf(location)] = isClosed ? 1 : 0;
        Send();
    }

    /// <summary>Opens the cloud from the middle of the region outwards.</summary>
    public async Task Part(string location, CancellationToken stop)
    {
        int number = NumberOf(location);
        var middle = MiddleOf(number);
        m_parting[number] = 1;
        Send();
        double begin = Clock.Now;
        for (float share = 0; share < 1; await Loop.NextFrame(stop))
        {
            share = MathF.Min((float)(Clock.Now - begin) / PartingTime, 1);
            m_material["_Parting"] = new Vector4(middle.X, middle.Z, float.Lerp(-Beyond, m_reach[number] + 2 * Beyond, share), 0);
        }
        m_parting[number] = 0;
        SetClosed(location, false);
    }

    /// <summary>Builds the mesh. This can't be done earlier, as it needs the zones.</summary>
    protected override void OnStart() =>
        Owner.Add(new MeshRenderer { Mesh = Corners(), Materials = { m_material }, CastsShadow = false });

    int NumberOf(string location) =>
        location == Hollow ? m_map.Locations.Length : Array.FindIndex(m_map.Locations, one => one.Id == location);

    Vector3 MiddleOf(int number) => number < m_map.Locations.Length ? m_map.Locations[number].Centre : m_map.Place(Hollow).Position;

    void Send()
    {
        (m_material["_ClosedA"], m_material["_ClosedB"]) = Pair(m_closed);
        (m_material["_PartingA"], m_material["_PartingB"]) = Pair(m_parting);
    }

    static (Vector4, Vector4) Pair(float[] of) => (new(of.AsSpan(0, 4)), new(of.AsSpan(4, 4)));

    Mesh Corners()
    {
        int columns = (int)(2 * Wide / Step) + 1, rows = (int)(2 * High / Step) + 1;
        var weights = Soften(RegionWeights(columns, rows), columns, rows);
        var mesh = new Mesh();
        mesh.Resize(columns * rows, (columns - 1) * (rows - 1) * 6,
            VertexParts.Positions | VertexParts.Uv0 | VertexParts.Uv1 | VertexParts.Uv2 | VertexParts.Indices);
        for (int i = 0; i < weights.Length; i++)
        {
            var place = PlaceOf(i, columns);
            mesh.Positions[i] = new(place.X, 0, place.Y);
            mesh.Uv(0)[i] = new(place / Tile, 0, 0);
            (mesh.Uv(1)[i], mesh.Uv(2)[i]) = Pair(weights[i]);
        }
        int at = 0;
        for (int row = 0; row + 1 < rows; row++)
            for (int column = 0; column + 1 < columns; column++)
            {
                uint corner = (uint)(row * columns + column), above = corner + (uint)columns;
                ((ReadOnlySpan<uint>)[corner, above, corner + 1, corner + 1, above, above + 1]).CopyTo(mesh.Indices[at..]);
                at += 6;
            }
        mesh.FitBounds();
        return mesh;
    }

    /// <summary>Returns how far each vertex belongs to each region. Also finds how far each region extends.</summary>
    float[][] RegionWeights(int columns, int rows)
    {
        var weights = new float[columns * rows][];
        for (int i = 0; i < weights.Length; i++)
        {
            var place = PlaceOf(i, columns);
            var known = Vector2.Clamp(place, new(-ZonesEnd), new(ZonesEnd));
            string? location = ZoneManager.Instance.GetLocationID(ZoneManager.Instance.GetZoneIdAtPosition(new(known.X, 0, known.Y)));
            int number = NumberOf(IsInHollow(place) ? Hollow : location ?? "");
            weights[i] = new float[Locations];
            if (number < 0) continue;
            weights[i][number] = 1;
            var middle = MiddleOf(number);
            m_reach[number] = MathF.Max(m_reach[number], Vector2.Distance(new(middle.X, middle.Z), place));
        }
        return weights;
    }

    bool IsInHollow(Vector2 place)
    {
        var grove = m_map.Place(Hollow).Position;
        return Vector2.Distance(place, new(grove.X, grove.Z)) < HollowReach;
    }

    static float[][] Soften(float[][] weights, int columns, int rows)
    {
        for (int pass = 0; pass < Softness; pass++)
        {
            var (sharp, soft) = (weights, new float[weights.Length][]);
            for (int i = 0; i < sharp.Length; i++)
            {
                soft[i] = new float[Locations];
                int column = i % columns, row = i / columns;
                for (int side = 0; side < 9; side++)
                {
                    int x = Math.Clamp(column + side % 3 - 1, 0, columns - 1), z = Math.Clamp(row + side / 3 - 1, 0, rows - 1);
                    for (int of = 0; of < Locations; of++) soft[i][of] += sharp[z * columns + x][of] / 9;
                }
            }
            weights = soft;
        }
        return weights;
    }

    static Vector2 PlaceOf(int number, int columns) => new(number % columns * Step - Wide, number / columns * Step - High);
}
