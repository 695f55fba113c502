namespace Game;

/// <summary>A cloth on five bones that swing after each other: a skinned mesh made by hand.</summary>
sealed class Flag : Component
{
    const int Bones = 5;
    const float Width = 1.6f;

    readonly Transform[] m_bones = new Transform[Bones];

    protected override void OnCreate()
    {
        var mesh = Solids.Grid(1, 20, (_, u, v) => (new(u * Width, 1.4f + v, 0), -Vector3.UnitZ));
        mesh.AddWeights(position => position.X / Width * (Bones - 1));
        for (int i = 0; i < Bones; i++)
        {
            var bone = new SceneObject($"Bone{i}", at: new(i == 0 ? 0 : Width / (Bones - 1), 0, 0));
            (i == 0 ? Owner : m_bones[i - 1].Owner).Add(bone);
            m_bones[i] = bone.Transform;
        }
        mesh.Bones = [.. m_bones.Select(bone => bone.Owner.Name)];
        mesh.BindPoses = [.. m_bones.Select((_, i) => Matrix4x4.CreateTranslation(-i * Width / (Bones - 1), 0, 0))];
        mesh.Apply();
        Owner.Add(new SkinnedRenderer
        {
            Mesh = mesh, RootBone = m_bones[0], Materials =
            {
                new("Standard") { ["_Colour"] = Colour.Hex(0xB03A48), ["_Cull"] = 0, ["_Soft"] = 0.4f },
            },
        });
        Owner.Add(new SceneObject("Pole") { new MeshRenderer { Mesh = Solids.Box, Materials = { new("Standard") } } }.As(out var pole));
        pole.Transform.LocalScale = new(0.06f, 2.5f, 0.06f);
    }

    protected override void OnUpdate()
    {
        for (int i = 0; i < Bones; i++) m_bones[i].LocalRotation = Angles.Yaw(18 * MathF.Sin((float)Clock.Time * 4 - i * 1.1f));
    }
}
