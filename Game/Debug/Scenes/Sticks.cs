using HorseMotion;

namespace Game;

/// <summary>A horse of sticks: every bone from its joint to the next, so that motion can be judged without a coat.</summary>
static class Sticks
{
    static readonly Material s_near = Paint(0xD98A3D), s_far = Paint(0x4F7FA8), s_middle = Paint(0x8A6A52);

    public static SceneObject Skeleton()
    {
        var bones = new SceneObject[HorseMotion.Skeleton.Moved];
        for (int i = 0; i < bones.Length; i++)
        {
            int parent = HorseMotion.Skeleton.Parent[i];
            var joint = HorseMotion.Skeleton.Joint[i];
            bones[i] = new($"{(Bone)i}", at: i == 0 ? joint : joint - HorseMotion.Skeleton.Joint[parent]);
            if (i == 0) continue;
            bones[parent].Add(bones[i]);
            bones[parent].Add(Stick((Bone)i, bones[i].Transform.LocalPosition));
        }
        foreach (var tip in (ReadOnlySpan<Bone>)[Bone.Head, Bone.ForeHoofR, Bone.ForeHoofL, Bone.HindHoofR, Bone.HindHoofL])
            bones[(int)tip].Add(Stick(tip, tip == Bone.Head ? new(0, -0.22f, 0.48f) : new(0, -0.05f, 0.08f)));
        return bones[0];
    }

    static SceneObject Stick(Bone bone, Vector3 to)
    {
        string name = $"{bone}";
        float width = bone is > Bone.Withers and <= Bone.Head ? 0.12f : bone is Bone.Chest or Bone.Loin or Bone.Pelvis or Bone.Withers ? 0.2f : 0.06f;
        var stick = new SceneObject("Stick", turn: Upright(to))
        {
            new MeshRenderer { Mesh = Solids.Box, Materials = { name.EndsWith('R') ? s_near : name.EndsWith('L') ? s_far : s_middle } },
        };
        stick.Transform.LocalScale = new(width, to.Length(), width);
        return stick;
    }

    /// <summary>Turns y along the direction.</summary>
    static Quaternion Upright(Vector3 direction) =>
        Angles.Look(direction, Vector3.UnitX) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);

    static Material Paint(uint rgb) => new("Standard") { ["_Colour"] = Colour.Hex(rgb) };
}
