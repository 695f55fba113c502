namespace Content.Animals;

/// <summary>
/// Bakes the animals of the valley: detailed and simple meshes, the measures of their bodies, and a small picture of each.
/// </summary>
sealed class AnimalRecipe() : ARecipe(Wildlife.Bundle, Names)
{
    const string Names = "texts/english/animals.json";

    static readonly Dictionary<string, AnimalShape> s_shapes = new()
    {
        ["swallow"] = Birds.Swallow, ["sparrow"] = Birds.Sparrow, ["lark"] = Birds.Lark,
        ["butterfly"] = SmallOnes.Butterfly, ["blue_butterfly"] = SmallOnes.BlueButterfly, ["fish"] = SmallOnes.Fish,
        ["rabbit"] = Mammals.Rabbit, ["fox"] = Mammals.Fox, ["raccoon"] = Mammals.Raccoon, ["duck"] = Birds.Duck, ["owl"] = Birds.Owl,
        ["doe"] = Mammals.Doe, ["stag"] = Mammals.Stag, ["heron"] = Birds.Heron, ["kite"] = Birds.Kite, ["eagle"] = Birds.Eagle,
    };

    public override void Bake(BundleWriter into)
    {
        string names = Text(Names);
        foreach (var (id, data) in Wildlife.NewDatabase().All)
        {
            if (!s_shapes.ContainsKey(id)) Fault("Animals/AnimalRecipe.cs", id, "shape", "there is no shape for it in AnimalRecipe");
            if (!names.Contains($"\"{data.NameStringKey}\"")) Fault(Names, id, data.NameStringKey, "it has no name");
        }
        var baked = new (string ID, Shape Near, Shape Far, Vector3[] Measures, Texture Picture)[s_shapes.Count];
        Parallel.ForEach(s_shapes, (kind, _, i) =>
        {
            var flesh = new AnimalFlesh(kind.Value);
            var (near, far) = (AnimalSculptor.Make(flesh), AnimalSculptor.Make(flesh, isFar: true));
            Vector3[] measures = [.. flesh.Joint, flesh.Mouth, new(flesh.Size, flesh.Unit, 0)];
            baked[i] = (kind.Key, near, far, measures, AnimalPortrait.Paint(kind.Key, near, measures));
        });
        foreach (var (id, near, far, measures, picture) in baked)
        {
            if (near.TriangleCount > 2500 || far.TriangleCount > 600)
                Fault("Animals", id, "shape", $"{near.TriangleCount} and {far.TriangleCount} triangles are too many");
            into.Add(id, Prefab.Of(AnimalTemplates.Build, id));
            into.Add(id + "/Near", Skinned(near, measures));
            into.Add(id + "/Far", Skinned(far, measures));
            into.Add(id + "/Measures", measures);
            (picture.Name, picture.Wrap) = (id + "/Picture", Wrap.Clamp);
            into.Add(picture.Name, picture);
            into.Add(id + "/Portrait", new Sprite { Texture = picture });
        }
    }

    static Mesh Skinned(Shape shape, Vector3[] joints)
    {
        var mesh = shape.ToMesh();
        mesh.Bones = AnimalBones.Names;
        mesh.BindPoses = [.. joints.Take(AnimalBones.Count).Select(joint => Matrix4x4.CreateTranslation(-joint))];
        return mesh;
    }
}
