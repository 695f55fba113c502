namespace Content;

using HorseMotion;

/// <summary>
/// Bakes the riding horse with all hair and tack, the data for other builds, and the masks for coats. Asset names consist of part and level
/// of detail, such as "Horse/Body0".
/// </summary>
sealed class HorseRecipe() : ARecipe("horse")
{
    static readonly string[] s_bones = Enum.GetNames<Bone>();

    public override void Bake(BundleWriter into)
    {
        var model = new HorseModel();
        var flesh = new HorseFlesh();
        foreach (var level in model.Levels) flesh.Bind(level);
        var tack = new HorseTack(flesh);
        List<(string Name, Shape Shape)> parts = [.. Body(model, flesh), .. tack.Parts()];
        Vector3[] joints = tack.Joints();
        foreach (var (name, shape) in parts) into.Add($"Horse/{name}", Built(shape, joints));
        string[] inCage = ["BodyClose", "ManeLong1", "TailLong2", "Blanket1", "Saddle1", "Stirrups1", "Bridle1", "BreastCollar1",
            "HuntingCollar1", "LegBoots1"];
        HorseCage.Add(into, parts.Where(part => inCage.Contains(part.Name)).Select(part => part.Shape));
        // Touching a horse uses the same surface for every build.
        var touched = parts.Find(part => part.Name == "Body0").Shape.Points;
        foreach (var (name, build) in HorseBuild.All)
        {
            into.Add($"Horse/{name}/Joints", joints.Select(build.Place).ToArray());
            into.Add($"Horse/{name}/Touch", touched.Select(build.Place).ToArray());
            into.Add($"Horse/{name}/ReinMarks", HorseTack.ReinMarks().Select(build.Place).ToArray());
            into.Add($"Horse/{name}/Toes", new[] { build.Place(Joints.ForeToe), build.Place(Joints.HindToe) });
        }
        into.Add("Horse/Reins", HorseTack.Reins());
        into.Add("Horse/Hide/Head", Hide(model, HorsePart.Head, HorsePart.Eye));
        into.Add("Horse/Hide/Legs", Hide(model, HorsePart.Leg, HorsePart.Hoof, HorsePart.Sole));
        into.Add("Horse/Hide/Hooves", Hide(model, HorsePart.Hoof, HorsePart.Sole));
        into.Add("Horse/Hide/Eyes", Hide(model, HorsePart.Eye));
        into.Add("Horse/Relief", HorseRelief.Draw(model));
        into.Add("Horse/Strands", HorseStrands.Draw());
        new CoatTextures(model).Add(into);
    }

    static IEnumerable<(string Name, Shape Shape)> Body(HorseModel model, HorseFlesh flesh)
    {
        var skin = SkinOf(model.Levels[0]);
        foreach (var ((level, _, detail), body) in HorseModel.Details.Zip(model.Levels))
        {
            yield return ($"Body{level}", body with { Colours = [.. body.Points.Select(HorseEyes.Lid)] });
            foreach (var style in Enum.GetValues<ManeStyle>()) yield return ($"Mane{style}{level}",
                HorseHair.Mane(flesh, skin, style, detail));
            foreach (var style in Enum.GetValues<TailStyle>()) yield return ($"Tail{style}{level}",
                HorseHair.Tail(flesh, skin, style, detail));
            yield return ($"Feathers{level}", HorseHair.Feathers(flesh, skin, detail));
        }
    }

    /// <summary>Returns a function that finds the texture coordinates of the nearest skin.</summary>
    static Func<Vector3, Vector2> SkinOf(Shape body)
    {
        var known = new Dictionary<Vector3, Vector2>();
        return place =>
        {
            if (known.TryGetValue(place, out var uv)) return uv;
            int nearest = Enumerable.Range(0, body.Points.Length).MinBy(i => Vector3.DistanceSquared(body.Points[i], place));
            return known[place] = body.Uvs[nearest];
        };
    }

    static Mesh Built(Shape shape, Vector3[] joints)
    {
        var mesh = (shape with { Colours = [] }).ToMesh();
        // Additional values in the texture coordinates: for hair its type and tone, for an eye the position between the lids.
        for (int i = 0; i < shape.Colours.Length; i++) mesh.Uv(0)[i] = new(shape.Uvs[i], shape.Colours[i].G, shape.Colours[i].R / 127f);
        mesh.Bones = s_bones;
        mesh.BindPoses = [.. joints.Select(joint => Matrix4x4.CreateTranslation(-joint))];
        return mesh;
    }

    /// <summary>Returns some islands laid out flat, for painting only these.</summary>
    static Mesh Hide(HorseModel model, params HorsePart[] parts)
    {
        var sheet = model.Sheet.Shape;
        int[] faces = [.. Enumerable.Range(0, sheet.TriangleCount).Where(face => parts.Contains(model.PartOf(sheet.LookOf(face))))];
        return new Shape([.. sheet.Uvs.Select(uv => new Vector3(uv * 2 - Vector2.One, 0))],
            [.. faces.SelectMany(face => sheet.Triangles[(face * 3)..(face * 3 + 3)])]) { Uvs = sheet.Uvs }.ToMesh();
    }
}
