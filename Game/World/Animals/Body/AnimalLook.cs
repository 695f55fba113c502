/// <summary>What all animals of one kind share: measures, motion and material.</summary>
sealed class AnimalLook
{
    /// <summary>Shares of the screen's height from which on the near and the far mesh show.</summary>
    const float Near = 0.05f, Far = 0.0008f;
    /// <summary>Metres of one tuft of hair, for each metre of trunk.</summary>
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
    /// <summary>Above its head, seen from its place.</summary>
    public Vector3 Top => Frame.Joint[(int)AnimalBone.Head] + new Vector3(0, 0.16f + Frame.Size * 0.35f, 0);

    public static AnimalLook Of(string id) => s_known.TryGetValue(id, out var look) ? look : s_known[id] = new(id);

    /// <summary>Reads beside the game what a body is made of, so that no frame waits for it.</summary>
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
            Levels = [(Near, [Show(body, bones, s_meshes[0])]), (Far, [Show(body, bones, s_meshes[1])])],
        });
        return body;
    }

    Renderer Show(SceneObject body, Transform[] bones, string mesh)
    {
        var renderer = new SkinnedRenderer { Mesh = Bundle.Get<Mesh>(m_id + mesh), Bones = bones, Materials = { m_coat } };
        body.Add(renderer);
        return renderer;
    }

    [AtStart]
    static void Reset() => s_known.Clear();
}
