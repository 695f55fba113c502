using HorseMotion;

namespace Game;

/// <summary>Shows a horse as it looks: bends the skeleton to its build, and dresses it in its coat and hair.</summary>
sealed class HorseBody : Component
{
    static readonly (string Part, float ScreenHeight)[] s_levels = [("Close", 0.72f), ("0", 0.28f), ("1", 0.09f), ("2", 0.004f)];
    static readonly string[] s_flat = ["Mane", "Blanket", "Bridle", "RunUp", "Stirrups"];
    static Material? s_skin, s_hair, s_leather;

    readonly Transform[] m_bones;
    readonly List<SkinnedRenderer> m_skins = [], m_hairs = [], m_tack = [];
    readonly DetailLevels m_levels = new();
    readonly PropertySet m_coat = new();
    HorseReins? m_reins;
    HorseCoat? m_worn;
    HorseLook m_look;

    /// <summary>The bones hang below the object that the component will stand on.</summary>
    public HorseBody(HorseLook look, Transform[] bones) => (m_look, m_bones) = (look, bones);

    /// <summary>Setting it dresses the horse anew.</summary>
    public HorseLook Look
    {
        get => m_look;
        set
        {
            if (m_look == value) return;
            m_look = value;
            if (m_worn != null) Dress();
        }
    }

    /// <summary>The stirrups are let down.</summary>
    public bool IsRidden
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (m_worn != null) Dress();
        }
    }

    /// <summary>Of a horse that wears tack, once it is dressed.</summary>
    public HorseReins? Reins => m_reins;

    protected override void OnStart()
    {
        Owner.Add(m_levels);
        Owner.Add(new HorseBlink(m_coat));
        Dress();
    }

    protected override void OnDestroy()
    {
        if (m_worn != null) CoatPainter.GiveBack(m_worn);
    }

    void Dress()
    {
        var bodies = HorseBodies.Of(m_look.Shape);
        Stretch(bodies);
        Undress();
        Bridle(bodies);
        m_levels.Levels = [.. s_levels.Select(level => (level.ScreenHeight, Parts(bodies, level.Part)))];
        if (m_worn != null) CoatPainter.GiveBack(m_worn);
        var painted = CoatPainter.Take(m_worn = m_look.Coat);
        m_coat["_BaseMap"] = painted;
        m_coat["_Lid"] = Colour.Hex(m_look.Coat.Lids);
        foreach (var skin in m_skins) skin.Override(m_coat);
        var hair = HairColours();
        foreach (var part in m_hairs) part.Override(hair);
        if (m_look.Tack is { } tack) Saddle(tack);
    }

    [AtStart]
    static void Reset() => s_skin = s_hair = s_leather = null;

    PropertySet HairColours()
    {
        var (root, tip) = m_look.Coat.Hair;
        var colours = new PropertySet { ["_HairRoot"] = Colour.Hex(root), ["_HairTip"] = Colour.Hex(tip) };
        for (int leg = 0; leg < 4; leg++) colours[$"_Feather{leg}"] = Colour.Hex(m_look.Coat.Feather(leg).Tip);
        return colours;
    }

    void Saddle(HorseTack tack)
    {
        var colours = new PropertySet
        {
            ["_Leather"] = Colour.Hex(tack.Leather), ["_Cloth"] = Colour.Hex(tack.Blanket), ["_Binding"] = Colour.Hex(tack.Binding),
        };
        foreach (var piece in m_tack) piece.Override(colours);
    }

    void Bridle(HorseBodies bodies)
    {
        if (m_look.Tack != null && m_reins == null) Owner.Add(m_reins = new(m_bones));
        m_reins?.Body = m_look.Tack != null ? bodies : null;
    }

    SkinnedRenderer ShowReins(Material leather)
    {
        var reins = new SkinnedRenderer
        {
            Mesh = Bundle.Get<Mesh>("Horse/Reins"), Bones = m_reins!.Joints, Materials = { leather }, CastsShadow = false,
        };
        Owner.Add(reins);
        m_tack.Add(reins);
        return reins;
    }

    void Undress()
    {
        foreach (var list in (ReadOnlySpan<List<SkinnedRenderer>>)[m_skins, m_hairs, m_tack])
        {
            foreach (var part in list) part.Destroy();
            list.Clear();
        }
    }

    Renderer[] Parts(HorseBodies bodies, string level)
    {
        var parts = new List<Renderer> { Skin($"Body{level}"), Hair($"Mane{m_look.Mane}{level}"), Hair($"Tail{level}") };
        if (m_look.Feathers) parts.Add(Hair($"Feathers{level}"));
        if (m_look.Tack != null)
            parts.AddRange([Tack("Blanket"), Tack("Saddle"), Tack(IsRidden ? "Stirrups" : "RunUp"), Tack("Bridle"), ShowReins(s_leather!)]);
        return [.. parts];

        SkinnedRenderer Tack(string piece) => Show(piece + (level == "Close" ? "0" : level), m_tack, s_leather ??= new("Horse/Tack"));
        SkinnedRenderer Skin(string part) =>
            Show(part, m_skins, s_skin ??= new("Horse/Coat") { ["_Relief"] = Bundle.Get<Texture>("Horse/Relief") });
        SkinnedRenderer Hair(string part) =>
            Show(part, m_hairs, s_hair ??= new("Horse/Hair") { ["_Strands"] = Bundle.Get<Texture>("Horse/Strands") });

        SkinnedRenderer Show(string part, List<SkinnedRenderer> list, Material material)
        {
            var renderer = new SkinnedRenderer
            {
                Mesh = bodies.Mesh(part), Bones = m_bones, Materials = { material },
                // What lies on the body has no shadow of its own.
                CastsShadow = Array.TrueForAll(s_flat, name => !part.StartsWith(name)),
            };
            Owner.Add(renderer);
            list.Add(renderer);
            return renderer;
        }
    }

    /// <summary>Puts every joint where this build has it, and tells the gaits how large the horse is.</summary>
    void Stretch(HorseBodies bodies)
    {
        var joints = bodies.Joints;
        for (int bone = 0; bone < m_bones.Length; bone++)
            m_bones[bone].LocalPosition = bone == 0 ? joints[0] : joints[bone] - joints[Skeleton.Parent[bone]];
        // Springs measure the bones when they take them.
        var springs = new List<Springs>();
        Owner.GetAll(springs);
        foreach (var swinging in springs) swinging.Roots = swinging.Roots;
        if (springs.Find(swinging => swinging.Roots.Contains(m_bones[(int)Bone.Mane1])) is { } mane) Underlay(mane.Shapes, joints);
        if (Owner.Get<HorseSteps>() is { } steps) steps.Frame = bodies.Frame;
    }

    /// <summary>Mane and forelock may fly up, but not sink deeper than they lie at rest.</summary>
    void Underlay(List<SpringShape> shapes, Vector3[] joints)
    {
        shapes.Clear();
        var along = (joints[(int)Bone.Mane1] - joints[(int)Bone.Mane4]) / 3;
        for (int tip = (int)Bone.Mane1Tip; tip <= (int)Bone.Mane4Tip; tip += 2)
        {
            int neck = Skeleton.Parent[tip - 1];
            var middle = joints[tip] with { X = 0 } - joints[neck];
            shapes.Add(new(m_bones[neck], middle - along, middle + along / 3, joints[tip].X * 1.12f));
        }
        shapes.Add(new(m_bones[(int)Bone.Head], default, default, Vector3.Distance(joints[(int)Bone.ForelockTip], joints[(int)Bone.Head])));
    }
}
