/// <summary>
/// Converts a pose into a matrix for each bone. The matrix transforms points of the standing animal to their current position.
/// </summary>
sealed class AnimalRig(AnimalFrame frame)
{
    const float Degree = MathF.PI / 180;
    /// <summary>The scale of a hidden wing; so small that it is invisible.</summary>
    const float HiddenScale = 0.02f;

    readonly Matrix4x4[] m_bones = new Matrix4x4[AnimalBones.Count];

    public ReadOnlySpan<Matrix4x4> Bones => m_bones;

    public void Solve(AnimalPose pose)
    {
        for (var bone = AnimalBone.Hips; (int)bone < AnimalBones.Count; bone++)
        {
            var (bend, joint) = (pose[bone] * Degree, frame.Joint[(int)bone]);
            var parent = bone == AnimalBone.Hips ? Matrix4x4.CreateTranslation(pose.Move) : m_bones[(int)AnimalBones.Parent(bone)];
            m_bones[(int)bone] = Matrix4x4.CreateTranslation(-joint) * Matrix4x4.CreateScale(SizeOf(bone, pose.Spread))
                * Matrix4x4.CreateFromYawPitchRoll(bend.Y, bend.X, bend.Z) * Matrix4x4.CreateTranslation(joint) * parent;
        }
        if (!frame.HasLegs) return;
        for (int foot = frame.IsBiped ? AnimalPose.HindR : 0; foot < AnimalPose.Feet; foot++)
            Leg(pose.Foot[foot], pose.Carried[foot], AnimalFrame.Legs[foot]);
    }

    /// <summary>
    /// Returns the scale of a wing: the open and the folded wing are exchanged by scaling, so quickly that it isn't noticed.
    /// </summary>
    float SizeOf(AnimalBone bone, float spread) => !frame.HasWings ? 1 : bone switch
    {
        AnimalBone.Fore1R or AnimalBone.Fore1L => MathF.Max(spread, HiddenScale),
        AnimalBone.FoldR or AnimalBone.FoldL => MathF.Max(1 - spread * 1.6f, HiddenScale),
        _ => 1,
    };

    /// <summary>
    /// Poses a leg: the foot tilts with the leg, and the two bones above it connect it to the body. If the leg is too short, its upper end
    /// is moved, like a shoulder blade.
    /// </summary>
    void Leg(Vector4 foot, float carried, AnimalBone upper)
    {
        int i = (int)upper;
        var parent = m_bones[(int)AnimalBones.Parent(upper)];
        Vector3 top = frame.Joint[i], knee = frame.Joint[i + 1], ankle = frame.Joint[i + 2], ball = frame.Joint[i + 3];
        Vector3 root = Vector3.Transform(top, parent), place = ball + foot.AsVector3();
        place = Vector3.Lerp(place, Vector3.Transform(place, parent), carried);
        float lean = (Lean(root - place) - Lean(top - ball)) * 0.55f + foot.W * Degree;
        var tilt = Matrix4x4.CreateRotationX(lean);
        var heel = place + Vector3.Transform(ankle - ball, tilt);

        float thigh = (knee - top).Length(), shin = (ankle - knee).Length(), most = (thigh + shin) * 0.995f;
        var way = heel - root;
        float reach = way.Length();
        if (reach > most) (root, reach) = (heel - way / reach * most, most);
        reach = MathF.Max(reach, MathF.Abs(thigh - shin) * 1.05f);
        way = Vector3.Normalize(way);
        float along = (thigh * thigh + reach * reach - shin * shin) / (2 * reach);
        var front = Vector3.TransformNormal(knee - Vector3.Lerp(top, ankle, thigh / (thigh + shin)), parent);
        front = Vector3.Normalize(front - way * Vector3.Dot(front, way));
        var bent = root + way * along + front * MathF.Sqrt(MathF.Max(thigh * thigh - along * along, 0));

        var turn = parent with { Translation = Vector3.Zero };
        m_bones[i] = Aim(top, knee, root, bent, turn);
        m_bones[i + 1] = Aim(knee, ankle, bent, heel, turn);
        m_bones[i + 2] = Aim(ankle, ball, heel, place, tilt);
        float hanging = Math.Clamp((place.Y - ball.Y) / (0.12f * (top.Y - ball.Y)), 0, 1);
        m_bones[i + 3] =
            Matrix4x4.CreateTranslation(-ball) * Matrix4x4.CreateRotationX(lean * hanging) * Matrix4x4.CreateTranslation(place);
    }

    static float Lean(Vector3 way) => MathF.Atan2(way.Z, way.Y);

    /// <summary>Returns the transform that moves a bone between two new end points with the smallest possible rotation.</summary>
    static Matrix4x4 Aim(Vector3 from, Vector3 to, Vector3 newFrom, Vector3 newTo, Matrix4x4 turn)
    {
        Vector3 before = Vector3.Normalize(Vector3.TransformNormal(to - from, turn)), after = Vector3.Normalize(newTo - newFrom);
        var axis = Vector3.Cross(before, after);
        float sin = axis.Length();
        var arc = sin < 1e-5f ? Matrix4x4.Identity
            : Matrix4x4.CreateFromAxisAngle(axis / sin, MathF.Atan2(sin, Vector3.Dot(before, after)));
        return Matrix4x4.CreateTranslation(-from) * turn * arc * Matrix4x4.CreateTranslation(newFrom);
    }
}
