namespace Content;

using HorseMotion;

/// <summary>Builds the tack for riding, fitted to the body.</summary>
sealed class HorseTack(HorseFlesh flesh)
{
    readonly Barrel m_barrel = new();

    public IEnumerable<(string Name, Shape Shape)> Parts() => Enumerable.Range(0, 3).SelectMany(Parts);

    IEnumerable<(string Name, Shape Shape)> Parts(int level)
    {
        var saddle = new Saddle(m_barrel, level);
        yield return ($"Blanket{level}", Worn(saddle.Pad()));
        yield return ($"Saddle{level}", Worn(saddle.Leather()));
        yield return ($"RunUp{level}", Worn(saddle.RunUp()));
        yield return ($"Stirrups{level}", Shape.Together(Stirrup(saddle, Bone.StirrupR), Stirrup(saddle, Bone.StirrupL)));
        yield return ($"Bridle{level}", Worn(new Bridle(level).All()));
        yield return ($"Halter{level}", Worn(new Bridle(level).Halter()));
        Collar plain = new(m_barrel, level), hunting = new(m_barrel, level);
        yield return ($"BreastCollar{level}", Worn(plain.Plain(), plain.Middle));
        yield return ($"HuntingCollar{level}", Worn(hunting.Hunting(), hunting.Middle));
        yield return ($"Bandages{level}", Worn(new LegWear(level).Bandages()));
        yield return ($"LegBoots{level}", Worn(new LegWear(level).Boots()));
        yield return ($"TailBow{level}", OnTail(new TailRibbon(level).Bow()));
        yield return ($"TailWinding{level}", OnTail(new TailRibbon(level).Wound()));
    }

    /// <summary>Assigns bone weights. Every layer moves like the skin below it, so that no layer can penetrate another.</summary>
    Shape Worn(Shape shape) => Worn(shape, static p => p);

    /// <param name="follows">Returns the point with which a point of the shape moves.</param>
    Shape Worn(Shape shape, Func<Vector3, Vector3> follows) =>
        shape with { Weights = [.. shape.Points.AsParallel().AsOrdered().Select(p => flesh.At(SkinBelow(follows(p))))] };

    static Shape OnTail(Shape shape) => shape with { Weights = [.. shape.Points.Select(HorseHair.TailWeights)] };

    static Vector3 SkinBelow(Vector3 p)
    {
        for (int round = 0; round < 4; round++) p = Field.Onto(HorseBody.Earless, p, 0.05f);
        return p;
    }

    /// <summary>Builds a stirrup. The iron and the lower end of the leather move with the rider's foot.</summary>
    Shape Stirrup(Saddle saddle, Bone bone)
    {
        Shape Sided(Shape right) => bone == Bone.StirrupR ? right : Saddler.Left(right);
        Shape iron = Sided(saddle.HangingIron()), leather = Worn(Sided(saddle.HangingLeather()));
        var foot = new BoneWeights((ushort)bone, 0, 0, 0, Vector4.UnitX);
        iron.Weights = [.. iron.Points.Select(_ => foot)];
        float end = leather.Points.Min(p => p.Y) + 0.02f;
        leather.Weights = [.. leather.Points.Zip(leather.Weights, (p, skin) => p.Y < end ? foot : skin)];
        return Shape.Together(iron, leather);
    }

    /// <summary>Returns the joints of the skeleton, with those of seat and stirrups adapted to this saddle.</summary>
    public Vector3[] Joints()
    {
        var saddle = new Saddle(m_barrel, 0);
        Vector3[] joints = [.. Skeleton.Joint];
        (joints[(int)Bone.Seat], joints[(int)Bone.StirrupR], joints[(int)Bone.StirrupL]) =
            (saddle.Seat, saddle.Tread, Skeleton.Mirror(saddle.Tread));
        return joints;
    }

    /// <summary>Returns the points on the body that <see cref="HorseReins"/> needs, in its order.</summary>
    public static Vector3[] ReinMarks()
    {
        var crest = Saddler.Out(Skeleton.Joint[(int)Bone.Withers] + new Vector3(0, 0, 0.13f), Vector3.UnitY);
        List<Vector3> marks = [Bridle.ReinEnd, crest];
        foreach (var bone in HorseReins.Neck)
        {
            Vector3 from = Skeleton.Joint[(int)bone], to = bone == Bone.Head ? HorseHead.FromHead(new(0, 0, 0.4f))
                : Skeleton.Joint[(int)bone + 1];
            var across = bone == Bone.Withers ? Vector3.UnitY : Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitX));
            foreach (float along in (float[])[0.2f, 0.7f])
            {
                Vector3 core = Vector3.Lerp(from, to, along), top = Saddler.Out(core, across), bottom = Saddler.Out(core, -across, 0.3f);
                foreach (float down in (float[])[0.13f, 0.36f, 0.68f])
                    marks.Add(Saddler.Out(Vector3.Lerp(top, bottom, down), Vector3.UnitX));
            }
        }
        return [.. marks];
    }

    /// <summary>Builds the reins as a single straight strap with a bone at each joint; the game simulates how it hangs.</summary>
    public static Mesh Reins()
    {
        const float Step = 0.1f;
        StrapPoint[] way = [.. Enumerable.Range(0, HorseReins.Links).Select(i => new StrapPoint(new(0, 0, i * Step), Vector3.UnitY))];
        var strap = Saddler.Strap(way, 0.017f, 0.005f, shade: 0.7f);
        strap.Weights = [.. strap.Points.Select(p => new BoneWeights((ushort)MathF.Round(p.Z / Step), 0, 0, 0, Vector4.UnitX))];
        // Without red in their colours, the reins aren't deformed by builds, as their joints have the right positions already.
        var mesh = (strap with { Colours = new Colour32[strap.Points.Length] }).ToMesh();
        for (int i = 0; i < strap.Points.Length; i++) mesh.Uv(0)[i] = new(strap.Uvs[i], strap.Colours[i].G, strap.Colours[i].R / 127f);
        mesh.Bones = [.. way.Select((_, i) => $"Link{i}")];
        mesh.BindPoses = [.. way.Select(link => Matrix4x4.CreateTranslation(-link.Place))];
        return mesh;
    }
}
