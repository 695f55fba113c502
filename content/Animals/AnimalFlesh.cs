namespace Content.Animals;

/// <summary>The solid body of an animal: positions of the joints, distance to the surface, bone weights and colours.</summary>
sealed class AnimalFlesh
{
    readonly record struct Solid(int Chain, AnimalBone Bone, Vector3 A, Vector3 B, float Ra, float Rb, float FlatA, float FlatB,
        bool IsBall)
    {
        public float Thickness => MathF.Max(Ra, Rb);

        public float Distance(Vector3 p, out float radius)
        {
            radius = Rb;
            if (IsBall) return Sdf.Ellipsoid(p, A, B);
            var axis = B - A;
            float t = Math.Clamp(Vector3.Dot(p - A, axis) / axis.LengthSquared(), 0, 1), flat = float.Lerp(FlatA, FlatB, t);
            float middle = float.Lerp(A.X, B.X, t);
            radius = float.Lerp(Ra, Rb, t);
            p.X = middle + (p.X - middle) / flat;
            return Sdf.RoundCone(p, A, B, Ra, Rb) * MathF.Min(1, flat);
        }
    }

    const float Nowhere = 9;

    readonly List<Solid> m_solids = [];
    readonly Vector3[] m_coat;
    int m_chains;

    public AnimalFlesh(AnimalShape shape)
    {
        (Shape, Unit) = (shape, 0.01f * shape.Scale);
        m_coat = [.. shape.Coat.Select(Rgb)];
        Spine(shape.Trunk, AnimalBone.Hips, 3);
        int last = shape.Trunk.GetLength(0) - 1;
        Size = Unit * (shape.Trunk[last, 0] - shape.Trunk[0, 0]);
        for (var bone = AnimalBone.Neck; bone <= AnimalBone.Tail3; bone++)
            Joint[(int)bone] = bone < AnimalBone.Tail1 ? At(new(0, shape.Trunk[last, 1], shape.Trunk[last, 0])) : Joint[0];
        Spine(shape.Neck, AnimalBone.Neck, 2);
        Spine(shape.Head, AnimalBone.Head, 1);
        Spine(shape.Tail, AnimalBone.Tail1, 3);
        Limb(shape.Fore, AnimalBone.Fore1R);
        Limb(shape.Hind, AnimalBone.Hind1R);
        foreach (var lump in shape.Lumps)
        {
            var half = At(new(lump.Width, lump.Height, lump.Length));
            float thick = MathF.Min(half.X, MathF.Min(half.Y, half.Z));
            m_solids.Add(new(m_chains++, lump.Bone, At(new(lump.X, lump.Y, lump.Z)), half, 0, thick, 1, 1, IsBall: true));
        }
        if (shape.Leaves.FirstOrDefault(leaf => leaf.Bone == AnimalBone.EarR) is { Width: > 0 } ear)
            Joint[(int)AnimalBone.EarR] = At(ear.Root);
        if (shape.Wing is { } wing)
        {
            Joint[(int)AnimalBone.Fore1R] = Joint[(int)AnimalBone.FoldR] = At(new(wing.X, wing.Y, wing.Z));
            Joint[(int)AnimalBone.Fore2R] = At(new(wing.X + wing.Arm * 0.45f, wing.Y, wing.Z - wing.Arm * 0.12f));
            Joint[(int)AnimalBone.Fore3R] = At(new(wing.X + wing.Arm, wing.Y, wing.Z + wing.Arm * 0.12f));
        }
        for (var bone = AnimalBone.EarR; bone < AnimalBone.EarL; bone++)
            Joint[(int)bone.Left()] = Joint[(int)bone] * new Vector3(-1, 1, 1);
    }

    public AnimalShape Shape { get; }
    /// <summary>Metres per centimetre, including the scale of the animal.</summary>
    public float Unit { get; }
    /// <summary>Length of the trunk in metres.</summary>
    public float Size { get; }
    public Vector3[] Joint { get; } = new Vector3[AnimalBones.Count];

    public Vector3 Mouth => Shape.Head.Length == 0 ? Joint[(int)AnimalBone.Head]
        : At(new(0, Shape.Head[Shape.Head.GetLength(0) - 1, 1], Shape.Head[Shape.Head.GetLength(0) - 1, 0] + Shape.Beak));

    public Vector3 At(Vector3 centimetres) => centimetres * Unit;
    public Vector3 Colour(Hue hue) => m_coat[(int)hue];

    /// <summary>Adds a part of the spine as a smooth curve through the rows.</summary>
    void Spine(float[,] rows, AnimalBone first, int bones)
    {
        const int Fine = 3;
        int segments = rows.GetLength(0) - 1, chain = m_chains++;
        for (int bone = 0; bone < bones && segments > 0; bone++)
            Joint[(int)first + bone] = At(new(0, rows[bone * segments / bones, 1], rows[bone * segments / bones, 0]));
        float Smooth(int i, int column)
        {
            int k = Math.Min(i / Fine, segments - 1);
            float t = i / (float)Fine - k, a = rows[Math.Max(k - 1, 0), column], b = rows[k, column], c = rows[k + 1, column],
                d = rows[Math.Min(k + 2, segments), column];
            return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        }
        for (int i = 0; i < segments * Fine; i++)
            m_solids.Add(new(chain, first + i / Fine * bones / segments, At(new(0, Smooth(i, 1), Smooth(i, 0))),
                At(new(0, Smooth(i + 1, 1), Smooth(i + 1, 0))), Smooth(i, 2) * Unit, Smooth(i + 1, 2) * Unit, Smooth(i, 3),
                Smooth(i + 1, 3), IsBall: false));
    }

    /// <summary>Adds a limb. Of a bird's leg, only the thigh is part of the body.</summary>
    void Limb(float[,] rows, AnimalBone first)
    {
        int chain = m_chains++;
        for (int i = 0; i + 1 < rows.GetLength(0); i++)
        {
            Joint[(int)first + i] = At(new(rows[i, 0], rows[i, 1], rows[i, 2]));
            if (i == 0 || !Shape.ThinLegs)
                m_solids.Add(new(chain, first + i, Joint[(int)first + i], At(new(rows[i + 1, 0], rows[i + 1, 1], rows[i + 1, 2])),
                    rows[i, 3] * Unit, rows[i + 1, 3] * Unit, 1, 1, IsBall: false));
        }
    }

    /// <summary>Returns the distance to the surface. Whole chains are blended together, the thicker they are, the more softly.</summary>
    public float Distance(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        float all = Nowhere, one = Nowhere, soft = 1;
        int chain = 0;
        foreach (var solid in m_solids)
        {
            if (solid.Chain != chain) (all, one, chain) = (Sdf.Join(all, one, soft), Nowhere, solid.Chain);
            float distance = solid.Distance(p, out float radius);
            if (distance < one) (one, soft) = (distance, radius * 0.8f);
        }
        return Sdf.Join(all, one, soft);
    }

    public Space Space
    {
        get
        {
            var box = Bounds.Empty;
            foreach (var solid in m_solids)
            {
                var wide = new Vector3(solid.Thickness * 1.35f);
                box = solid.IsBall ? box.With(solid.A - solid.B).With(solid.A + solid.B)
                    : box.With(Vector3.Min(solid.A, solid.B) - wide).With(Vector3.Max(solid.A, solid.B) + wide);
            }
            return new(box.Min, box.Max, box.Size.Length() / 125);
        }
    }

    /// <summary>Returns how strongly each bone moves a point.</summary>
    public float[] Weights(Vector3 p)
    {
        bool isLeft = p.X < 0, isMiddle = p.X == 0;
        p.X = MathF.Abs(p.X);
        float nearest = m_solids.Min(solid => solid.Distance(p, out _));
        var weights = new float[AnimalBones.Count];
        foreach (var solid in m_solids)
        {
            // Points in the middle plane belong to the trunk only.
            if (isMiddle && solid.Bone >= AnimalBone.EarR) continue;
            ref float weight = ref weights[(int)(isLeft ? solid.Bone.Left() : solid.Bone)];
            weight = MathF.Max(weight, MathF.Exp((nearest - solid.Distance(p, out _)) / (solid.Thickness * 0.3f)) + 1e-6f);
        }
        return weights;
    }

    /// <summary>
    /// Returns the colour of a point as it should be seen. Legs have the colour of the back, as the light colour of the belly would be
    /// conspicuous when they move.
    /// </summary>
    public Vector3 Paint(Vector3 p, Vector3 normal)
    {
        p.X = MathF.Abs(p.X);
        float limb = Nowhere, trunk = Nowhere;
        foreach (var solid in m_solids)
            if (solid.Bone is >= AnimalBone.Fore1R and <= AnimalBone.Hind4R) limb = MathF.Min(limb, solid.Distance(p, out _));
            else trunk = MathF.Min(trunk, solid.Distance(p, out _));
        float height = normal.Y + 0.7f * Sdf.Ramp(-Size * 0.06f, Size * 0.06f, trunk - limb);
        var colour = Vector3.Lerp(Colour(Hue.Belly), Colour(Hue.Back), Sdf.Ramp(Shape.Waterline - 0.25f, Shape.Waterline + 0.25f, height));
        foreach (var daub in Shape.Daubs)
        {
            float away = ((p - At(new(daub.X, daub.Y, daub.Z))) / At(new(daub.Width, daub.Height, daub.Length))).Length();
            if (away < 1) colour = Vector3.Lerp(colour, Colour(daub.Hue), Sdf.Ramp(1, 1 - daub.Edge, away));
        }
        return colour;
    }

    /// <summary>Returns a colour with lower saturation, as the warm light of the valley increases it again.</summary>
    static Vector3 Rgb(uint colour)
    {
        var seen = new Vector3(colour >> 16 & 255, colour >> 8 & 255, colour & 255) / 255;
        var grey = new Vector3(Vector3.Dot(seen, new(0.3f, 0.59f, 0.11f)));
        return Vector3.Lerp(seen, grey, 0.22f) * 0.92f;
    }
}
