/// <summary>What all animals of a kind share: build, movement and material.</summary>
sealed class AnimalLook
{
    /// <summary>The detailed mesh is shown from this height on, as a share of the screen's height.</summary>
    const float Near = 0.05f;
    /// <summary>The simple mesh is shown from this height on; smaller animals are invisible.</summary>
    const float Far = 0.0008f;
    /// <summary>Length of a tuft of hair relative to the length of the trunk.</summary>
    const float Tuft = 0.022f;

    static readonly string[] s_meshes = ["/Near", "/Far"];
    static readonly Dictionary<string, AnimalLook> s_known = [];

    readonly string m_id;
    readonly MotionSet m_motions = new();
    readonly Material m_coat = new("Valley/Animal");

    AnimalLook(string id)
    {
        m_id = id;
        Frame = new(AnimalKinds.Of(id), Bundle.Get<Vector3[]>(id + "/Measures"));
        m_motions.Layers.Add(new("Body") { States = { new("Living", new AnimalMotion(Frame)) } });
        m_coat["_Tuft"] = Frame.Size * Tuft;
    }

    public AnimalFrame Frame { get; }
    /// <summary>A point above the head, relative to the animal's position.</summary>
    public Vector3 Top => Frame.Joint[(int)AnimalBone.Head] + new Vector3(0, 0.16f + Frame.Size * 0.35f, 0);

    public static AnimalLook Of(string id) => s_known.TryGetValue(id, out var look) ? look : s_known[id] = new(id);

    /// <summary>Loads the meshes in the background, so that no frame is delayed.</summary>
    public static async Task Prepare(string id)
    {
        foreach (string mesh in s_meshes) await Bundle.Prepare<Mesh>(id + mesh);
    }

    public SceneObject NewBody(out Animator animator)
    {
        var bones = new Transform[AnimalBones.Count];
        var body = new SceneObject("Body") { (animator = new() { Set = m_motions }) };
        for (int i = 0; i < bones.Length; i++)
        {
            var bone = new SceneObject(AnimalBones.Names[i], Frame.Joint[i]);
            bones[i] = bone.Transform;
            body.Add(bone);
        }
        body.Add(new DetailLevels
        {
            Levels = [(Near, [AddRenderer(body, bones, s_meshes[0])]), (Far, [AddRenderer(body, bones, s_meshes[1])])],
        });
        return body;
    }

    Renderer AddRenderer(SceneObject body, Transform[] bones, string mesh)
    {
        var renderer = new SkinnedRenderer { Mesh = Bundle.Get<Mesh>(m_id + mesh), Bones = bones, Materials = { m_coat } };
        body.Add(renderer);
        return renderer;
    }

    [AtStart]
    static void Reset() => s_known.Clear();
}
