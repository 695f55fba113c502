using Game;

namespace Content;

using HorseMotion;

/// <summary>
/// The horse in four builds that share triangles, texture and weights, so that any two can be blended at run time.
/// Names run "Horse/Pony/Body0": build, part and level of detail.
/// </summary>
sealed class HorseRecipe() : ARecipe("horse")
{
    static readonly string[] s_bones = Enum.GetNames<Bone>();

    public override void Bake(BundleWriter into)
    {
        var model = new HorseModel();
        var flesh = new HorseFlesh();
        foreach (var level in model.Levels) flesh.Bind(level);
        var parts = new List<(string Name, Shape Shape)>();
        foreach (var ((level, _, detail), body) in HorseModel.Details.Zip(model.Levels))
        {
            parts.Add(($"Body{level}", body with { Colours = [.. body.Points.Select(HorseEyes.Lid)] }));
            foreach (var style in Enum.GetValues<ManeStyle>()) parts.Add(($"Mane{style}{level}", HorseHair.Mane(flesh, style, detail)));
            parts.Add(($"Tail{level}", HorseHair.Tail(flesh, detail)));
            parts.Add(($"Feathers{level}", HorseHair.Feathers(flesh, detail)));
        }
        var tack = new HorseTack(flesh);
        parts.AddRange(tack.Parts());
        foreach (var (name, build) in HorseBuild.All)
        {
            Vector3[] joints = [.. tack.Joints().Select(build.Place)];
            into.Add($"Horse/{name}/Joints", joints);
            into.Add($"Horse/{name}/ReinMarks", HorseTack.ReinMarks().Select(build.Place).ToArray());
            into.Add($"Horse/{name}/Toes", new[] { build.Place(Joints.ForeToe), build.Place(Joints.HindToe) });
            foreach (var (part, shape) in parts) into.Add($"Horse/{name}/{part}", Built(shape, build, joints));
        }
        into.Add("Horse/Reins", HorseTack.Reins());
        into.Add("Horse/Hide", Flat(model));
        into.Add("Horse/Relief", HorseRelief.Draw(model.Sheet));
        into.Add("Horse/Strands", HorseStrands.Draw());
        foreach (var masks in HorseMasks.Draw(model.Sheet)) into.Add(masks.Name, masks);
    }

    static Mesh Built(Shape shape, HorseBuild build, Vector3[] joints)
    {
        var mesh = (build.Bend(shape) with { Colours = [] }).ToMesh();
        // Beside the texture place, hair keeps its leg and its tone, an eye its height between the lids.
        for (int i = 0; i < shape.Colours.Length; i++) mesh.Uv(0)[i] = new(shape.Uvs[i], shape.Colours[i].G, shape.Colours[i].R / 127f);
        mesh.Bones = s_bones;
        mesh.BindPoses = [.. joints.Select(joint => Matrix4x4.CreateTranslation(-joint))];
        return mesh;
    }

    /// <summary>The hide spread out, to paint coats on: part 0 is all of it, then come the islands in the order of HorsePart.</summary>
    static Mesh Flat(HorseModel model)
    {
        var sheet = model.Sheet.Shape;
        var flat = new Shape([.. sheet.Uvs.Select(uv => new Vector3(uv * 2 - Vector2.One, 0))],
            sheet.Triangles) { Uvs = sheet.Uvs, Looks = sheet.Looks };
        var mesh = flat.ToMesh();
        SubMesh[] islands = [.. mesh.SubMeshes];
        mesh.SubMeshes.Clear();
        mesh.SubMeshes.Add(new(0, sheet.Triangles.Length));
        foreach (int island in model.Islands.Index().OrderBy(i => i.Item.Id).Select(i => i.Index)) mesh.SubMeshes.Add(islands[island]);
        return mesh;
    }
}
