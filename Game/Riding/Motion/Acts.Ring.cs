namespace HorseMotion;

/// <summary>Movements for the show ring.</summary>
static partial class Acts
{
    /// <summary>The horse puts a foreleg forward and bows to the jury.</summary>
    public static readonly Act Bow = MakeBow();

    static Act MakeBow()
    {
        SoftLine low = new((0, 0), (0.35f, -0.16f), (1.1f, 1), (2, 1), (2.8f, -0.05f), (3.2f, 0)),
            nod = new((1.1f, 0), (1.45f, 1), (1.8f, 0));
        return new Sketch { Fade = 0.45f }.Step(Hoof.RightFore, 0.25f, 0.7f, new(0.14f, 0, 0.9f)).Bake("Bow", 3.2f, false, (pose, time) =>
        {
            float down = low[time];
            AtEase(pose);
            Carry(pose, 44 * down, 30 * down + 5 * nod[time]);
            pose.Shift = new(0, -0.035f * MathF.Max(0, down), -0.045f * down);
            pose[Bone.Trunk].X = 3.5f * Degree * down;
            pose[Bone.Tail1].X = 14 * Degree * MathF.Max(0, down);
            Ears(pose, -6 * down);
        });
    }
}
