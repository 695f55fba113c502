namespace HorseMotion;

/// <summary>Movements with a long time in the air.</summary>
static partial class Acts
{
    /// <summary>The speed for which the jump was made, in metres per second.</summary>
    public const float JumpSpeed = 7;
    /// <summary>Seconds after the take-off at which the centre of the body is above the fence.</summary>
    public const float FenceTime = 0.22f;

    static Act MakeJump()
    {
        SoftLine height = new((0, 0.02f), (0.06f, 0.13f), (0.12f, 0.30f), (0.25f, 0.62f), (0.36f, 0.42f),
            (0.45f, 0.12f), (0.52f, -0.03f), (0.6f, -0.03f));
        SoftLine pitch = new((0, -14), (0.09f, -25), (0.17f, -20), (0.25f, -3), (0.36f, 16), (0.44f, 17), (0.52f, 6), (0.6f, -1));
        // The neck stretches forward at take-off, lowers above the fence, and rises to balance the landing.
        SoftLine neck = new((0, 18), (0.1f, 28), (0.25f, 36), (0.35f, 18), (0.45f, -2), (0.53f, 10), (0.6f, 22));
        SoftLine nose = new((0, 5), (0.12f, 3), (0.27f, 16), (0.44f, 4), (0.6f, 6));
        SoftLine fold = new((0, -12), (0.13f, 2), (0.26f, -12), (0.42f, 8), (0.6f, -10)), round = new((0.05f, 0), (0.25f, 7), (0.44f, 0));
        SoftLine tail = new((0, 45), (0.12f, 55), (0.3f, 52), (0.45f, 22), (0.6f, 44));
        SoftLine foreTuck = new((-0.05f, 0), (0.07f, 1), (0.27f, 1), (0.43f, 0)),
            hindTuck = new((0.14f, 0), (0.25f, 1), (0.38f, 1), (0.56f, 0));
        static HoofPrint Land(float down, float up, float x, float middle, float push) =>
            new(down, up, new(x, 0, middle + JumpSpeed * (down + up) / 2), 0, push, JumpSpeed * (up - down));
        var sketch = new Sketch { Way = time => JumpSpeed * time, Lift = 0.2f, Fade = 0.1f }
            .Prints(Hoof.RightFore, Land(-0.28f, -0.12f, 0.1f, Gait.ForeMiddle, 1.3f), Land(0.45f, 0.59f, 0.08f, Gait.ForeMiddle, 1.8f),
                Land(0.95f, 1.1f, 0.1f, Gait.ForeMiddle, 1))
            .Prints(Hoof.LeftFore, Land(-0.20f, -0.04f, -0.1f, Gait.ForeMiddle, 1.5f), Land(0.51f, 0.65f, -0.08f, Gait.ForeMiddle, 1.8f),
                Land(1.0f, 1.2f, -0.1f, Gait.ForeMiddle, 1))
            .Prints(Hoof.RightHind, Land(-0.02f, 0.12f, 0.1f, -0.42f, 1.8f), Land(0.62f, 0.77f, 0.1f, Gait.HindMiddle, 1))
            .Prints(Hoof.LeftHind, Land(0, 0.13f, -0.1f, -0.40f, 1.8f), Land(0.76f, 0.9f, -0.1f, Gait.HindMiddle, 1));
        return sketch.Bake("Jump", 0.6f, false, (pose, time) =>
        {
            pose.Shift = new(0, height[time], 0);
            pose[Bone.Trunk].X = pitch[time] * Degree;
            pose[Bone.Loin].X = fold[time] * 0.6f * Degree;
            pose[Bone.Pelvis].X = fold[time] * 0.4f * Degree;
            pose[Bone.Withers].X = round[time] * Degree;
            Carry(pose, neck[time] - round[time], nose[time] - pitch[time] * 0.8f - round[time]);
            pose[Bone.Tail1].X = tail[time] * Degree;
        },
        (stepper, pose, time) =>
        {
            stepper.Tuck(pose, Hoof.RightFore, stepper.WithTrunk(new(0.13f, 0.80f, 0.70f)), foreTuck[time], 0.35f);
            stepper.Tuck(pose, Hoof.LeftFore, stepper.WithTrunk(new(-0.13f, 0.81f, 0.72f)), foreTuck[time], 0.35f);
            stepper.Tuck(pose, Hoof.RightHind, stepper.WithTrunk(new(0.14f, 0.58f, -1.08f)), hindTuck[time]);
            stepper.Tuck(pose, Hoof.LeftHind, stepper.WithTrunk(new(-0.14f, 0.60f, -1.04f)), hindTuck[time]);
        });
    }

    static Act MakeRear()
    {
        SoftLine rise = new((0, 0), (0.22f, -0.05f), (0.95f, 0.94f), (1.35f, 1), (1.75f, 0.75f), (2.3f, 0), (2.6f, 0));
        SoftLine tuck = new((0.42f, 0), (0.75f, 1), (1.75f, 1), (2.1f, 0));
        var sketch = new Sketch { Lift = 0.1f }
            .Step(Hoof.RightFore, 0.38f, 2.26f, Sketch.Resting(Hoof.RightFore))
                .Step(Hoof.LeftFore, 0.33f, 2.32f, Sketch.Resting(Hoof.LeftFore));
        return sketch.Bake("Rear", 2.6f, false, (pose, time) =>
        {
            float up = rise[time];
            Tip(pose, -54 * Degree * up, new(0, -0.12f * up, -0.20f * up));
            Neck(pose, 10 * up, 12 * up, 8 * up, 22 * up);
            pose[Bone.Loin].X = -6 * Degree * up;
            pose[Bone.Tail1].X = 40 * Degree * up;
            Ears(pose, 40 * up);
        },
        (stepper, pose, time) =>
        {
            float paw = 0.07f * MathF.Sin(time * 9);
            stepper.Tuck(pose, Hoof.RightFore, stepper.WithTrunk(new(0.13f, 0.58f + paw, 0.84f + paw)), tuck[time]);
            stepper.Tuck(pose, Hoof.LeftFore, stepper.WithTrunk(new(-0.13f, 0.66f - paw, 0.82f - paw)), tuck[time]);
        });
    }
}
