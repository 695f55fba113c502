using HorseMotion;

/// <summary>
/// Finds where a ray hits the skin of a horse, and positions on the skin for horses of any build. For rays, each bone gets a collider with
/// the skin that it moves, in a layer that other physics queries ignore.
/// </summary>
sealed class HorseTouch(HorseFigure figure) : Component
{
    const string LayerName = "Horse touch";
    /// <summary>Triangles between two bones are added to both from this weight on, so that no gap opens when the joint bends.</summary>
    const float Shared = 0.25f;
    const float Reach = 100;

    static readonly uint s_layer = Layers.Mask(LayerName);

    readonly List<SceneObject> m_parts = [];
    HorseProportions? m_fitted;
    Vector3[] m_skin = [], m_joints = [];

    static Mesh Riding => Bundle.Get<Mesh>("Horse/Body0");

    /// <summary>Size of the horse relative to a riding horse.</summary>
    public float Size => figure.Proportions.Frame.Size;
    public HorseFigure Figure => figure;

    /// <summary>Finds where a ray hits the horse.</summary>
    public bool Find(Ray ray, out Hit hit)
    {
        TakeProportions();
        if (m_parts.Count == 0) AddColliders();
        return Physics.Find(new(ray.From, ray.Direction, Reach, s_layer, Triggers: true), out hit);
    }

    /// <summary>Returns the piece of skin that is nearest to a position on a standing riding horse.</summary>
    public SkinPlace Near(Vector3 onRidingHorse)
    {
        var points = Riding.Positions;
        var triangles = Riding.Indices;
        float best = float.MaxValue;
        SkinPlace found = default;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = ((int)triangles[i], (int)triangles[i + 1], (int)triangles[i + 2]);
            // Comparing the triangles' centres is exact enough.
            var middle = (points[a] + points[b] + points[c]) / 3;
            float away = Vector3.DistanceSquared(middle, onRidingHorse);
            if (away >= best) continue;
            (best, found) = (away, new(a, b, c));
        }
        return found;
    }

    /// <summary>Returns the current position and normal of a piece of skin.</summary>
    public (Vector3 Place, Vector3 Normal) Locate(in SkinPlace place)
    {
        TakeProportions();
        var (a, b, c) = (Posed(place.A), Posed(place.B), Posed(place.C));
        return ((a + b + c) / 3, Vector3.Normalize(Vector3.Cross(b - a, c - a)));
    }

    /// <summary>Converts a position near a bone of a riding horse to the one near the same bone of this horse.</summary>
    public Vector3 OnBone(Bone bone, Vector3 place)
    {
        TakeProportions();
        var skin = Near(Skeleton.Joint[(int)bone] + place);
        return (m_skin[skin.A] + m_skin[skin.B] + m_skin[skin.C]) / 3 - m_joints[(int)bone];
    }

    /// <summary>Returns where a hit of Find is on the standing horse, relative to the ground below it.</summary>
    public Vector3 AtRest(in Hit hit)
    {
        var bone = hit.Collider!.Transform.Parent!;
        for (int i = 0; i < figure.Bones.Length; i++)
            if (figure.Bones[i] == bone) return Vector3.Transform(hit.Point, bone.ToLocal) + m_joints[i];
        return hit.Point;
    }

    /// <summary>
    /// Fills in, for each pixel of a square texture on the skin, where it is on the standing horse. Pixels beside the skin are far away.
    /// </summary>
    public void Unwrap(Vector3[] places, int size)
    {
        TakeProportions();
        Array.Fill(places, new(float.MaxValue));
        var uv = Riding.Uv(0);
        var triangles = Riding.Indices;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = ((int)triangles[i], (int)triangles[i + 1], (int)triangles[i + 2]);
            Vector2 from = On(uv[a]), toB = On(uv[b]) - from, toC = On(uv[c]) - from;
            float area = toB.X * toC.Y - toB.Y * toC.X;
            if (area == 0) continue;
            // One pixel more on each side, so that no gap stays between triangles.
            Vector2 least = from + Vector2.Min(default, Vector2.Min(toB, toC)), most = from + Vector2.Max(default, Vector2.Max(toB, toC));
            for (int y = Math.Max(0, (int)least.Y); y <= Math.Min(size - 1, (int)most.Y); y++)
                for (int x = Math.Max(0, (int)least.X); x <= Math.Min(size - 1, (int)most.X); x++)
                {
                    var at = new Vector2(x + 0.5f, y + 0.5f) - from;
                    float shareB = Math.Clamp((at.X * toC.Y - at.Y * toC.X) / area, 0, 1);
                    float shareC = Math.Clamp((toB.X * at.Y - toB.Y * at.X) / area, 0, 1 - shareB);
                    var place = m_skin[a] + shareB * (m_skin[b] - m_skin[a]) + shareC * (m_skin[c] - m_skin[a]);
                    places[y * size + x] = place with { X = MathF.Abs(place.X) };
                }
        }

        Vector2 On(Vector4 point) => new Vector2(point.X, point.Y) * size;
    }

    protected override void OnDestroy() => Clear();

    Vector3 Posed(int point)
    {
        var weights = Riding.Weights[point];
        return Carried(weights.A, weights.Shares.X) + Carried(weights.B, weights.Shares.Y)
            + Carried(weights.C, weights.Shares.Z) + Carried(weights.D, weights.Shares.W);

        Vector3 Carried(int bone, float share) => share <= 0 ? default
            : share * Vector3.Transform(m_skin[point] - m_joints[bone], figure.Bones[bone].ToWorld);
    }

    void TakeProportions()
    {
        if (m_fitted == figure.Proportions) return;
        m_fitted = figure.Proportions;
        (m_skin, m_joints) = (m_fitted.Skin, m_fitted.Joints);
        Clear();
    }

    void AddColliders()
    {
        var triangles = TrianglesOfBones();
        for (int bone = 0; bone < triangles.Length; bone++)
        {
            if (triangles[bone].Count == 0) continue;
            var part = new SceneObject("Skin", layer: LayerName)
            {
                new MeshCollider { Mesh = SkinOf(bone, triangles[bone]), IsTrigger = true },
            };
            figure.Bones[bone].Owner.Add(part);
            m_parts.Add(part);
        }
    }

    /// <summary>Returns for each bone the vertex indices of the triangles that it moves.</summary>
    List<uint>[] TrianglesOfBones()
    {
        var triangles = Riding.Indices;
        var weights = Riding.Weights;
        var found = new List<uint>[figure.Bones.Length];
        for (int bone = 0; bone < found.Length; bone++) found[bone] = [];
        var shares = new float[found.Length];
        for (int i = 0; i < triangles.Length; i += 3)
        {
            var corners = triangles.Slice(i, 3);
            foreach (uint corner in corners)
            {
                var (a, b, c, d, own) = weights[(int)corner];
                shares[a] += own.X;
                shares[b] += own.Y;
                shares[c] += own.Z;
                shares[d] += own.W;
            }
            foreach (uint corner in corners)
            {
                var (a, b, c, d, _) = weights[(int)corner];
                foreach (int bone in (ReadOnlySpan<int>)[a, b, c, d])
                {
                    if (shares[bone] > Shared * 3) found[bone].AddRange(corners);
                    shares[bone] = 0;
                }
            }
        }
        return found;
    }

    Mesh SkinOf(int bone, List<uint> corners)
    {
        var mesh = new Mesh();
        mesh.Resize(corners.Count, corners.Count, VertexParts.Positions | VertexParts.Indices);
        for (int i = 0; i < corners.Count; i++)
        {
            mesh.Positions[i] = m_skin[(int)corners[i]] - m_joints[bone];
            mesh.Indices[i] = (uint)i;
        }
        return mesh;
    }

    void Clear()
    {
        foreach (var part in m_parts)
            if (part) part.Destroy();
        m_parts.Clear();
    }
}

/// <summary>A triangle of a horse's skin, given by the indices of its vertices.</summary>
readonly record struct SkinPlace(int A, int B, int C);
