namespace HorseMotion;

/// <summary>Movements towards a person who stands at the horse's right shoulder.</summary>
static partial class Acts
{
    /// <summary>When the lips of the horse pick food from the hand in EatGift, in seconds.</summary>
    public static readonly float[] Bites = [1.35f, 2, 2.65f];

    public static readonly Act TakeGift = MakeTakeGift(), Toss = MakeToss(), EatGift = MakeEatGift(), SniffGift = MakeSniffGift();

    /// <summary>The horse takes food from a hand, chews, and rests its head against the person.</summary>
    static Act MakeTakeGift()
    {
        SoftLine reach = new((0, 0), (0.25f, -0.25f), (0.95f, 1), (1.25f, 1), (1.75f, 0.15f), (2.4f, 0.1f), (3, 0)),
            nibble = new((0.85f, 0), (1, 1), (1.15f, 0.1f), (1.3f, 0.9f), (1.5f, 0)),
            chew = new((1.4f, 0), (1.7f, 1), (2.9f, 0.9f), (3.4f, 0)),
            rest = new((2.2f, 0), (3, 1), (3.9f, 1), (4.6f, 0));
        return new Sketch { Fade = 0.5f }.Step(Hoof.RightFore, 0.35f, 0.8f, new(0.16f, 0, 0.75f))
            .Bake("TakeGift", 4.6f, false, (pose, time) =>
        {
            float far = reach[time], soft = rest[time], sway = MathF.Sin(time * MathF.Tau / 2.2f);
            AtEase(pose);
            Carry(pose, 24 * far + 12 * soft, -14 * far + 10 * soft + 4 * nibble[time]);
            Gaze(pose, 34 * far + 46 * soft);
            pose[Bone.Head].Z += (9 * soft + 1.5f * soft * sway) * Degree;
            pose.Shift = new(0.03f * soft, -0.012f * MathF.Abs(far), 0.05f * far + 0.02f * soft);
            Chew(pose, time, chew[time]);
            pose[Bone.Jaw].X += 6 * nibble[time] * Degree;
            Ears(pose, -10 * far + 18 * soft, 26 * soft);
        }, (_, pose, time) => RestLeg(pose, Hoof.LeftHind, rest[time]));
    }

    /// <summary>The horse eats from an open hand, raises its head a little and chews for a while.</summary>
    static Act MakeEatGift()
    {
        SoftLine reach = new((0, 0), (0.25f, -0.2f), (1.1f, 1), (2.9f, 1), (3.7f, 0.3f), (6.4f, 0.25f), (7.4f, 0)),
            nibble = new((1, 0), (1.2f, 1), (2.7f, 1), (3, 0)), chew = new((2.8f, 0), (3.1f, 1), (6.6f, 1), (7.1f, 0));
        return new Sketch { Fade = 0.5f }.Step(Hoof.RightFore, 0.35f, 0.8f, new(0.16f, 0, 0.75f))
            .Bake("EatGift", 7.4f, false, (pose, time) =>
        {
            float far = reach[time], pick = nibble[time] * (0.5f - 0.5f * MathF.Cos((time - Bites[0]) * MathF.Tau / (Bites[1] - Bites[0])));
            AtEase(pose);
            Carry(pose, 24 * far + 2 * pick, -14 * far + 3 * pick);
            Gaze(pose, 22 * far);
            pose.Shift = new(0, -0.012f * MathF.Abs(far), 0.05f * far);
            Chew(pose, time, 2.2f * chew[time]);
            pose[Bone.Jaw].X += 7 * pick * Degree;
            pose[Bone.Jaw].Y = 4 * chew[time] * MathF.Sin(time * MathF.Tau * 1.5f) * Degree;
            pose[Bone.Lip] = new(6 * pick * Degree, 0, 0.016f * nibble[time]);
            Ears(pose, -10 * nibble[time] + 10 * chew[time], 18 * chew[time]);
        });
    }

    /// <summary>The horse sniffs at something on an open hand, and looks at it.</summary>
    static Act MakeSniffGift()
    {
        SoftLine reach = new((0, 0), (0.25f, -0.25f), (1.1f, 1), (2.4f, 0.95f), (3, 0.4f), (3.6f, 1), (4.6f, 0.9f), (5.6f, 0)),
            sniff = new((0.9f, 0), (1.2f, 1), (2.3f, 1), (2.7f, 0), (3.4f, 0), (3.7f, 1), (4.5f, 1), (4.9f, 0));
        return new Sketch { Fade = 0.5f }.Step(Hoof.RightFore, 0.35f, 0.8f, new(0.16f, 0, 0.75f))
            .Bake("SniffGift", 5.6f, false, (pose, time) =>
        {
            float far = reach[time], breath = sniff[time] * MathF.Sin(time * MathF.Tau * 2.4f);
            AtEase(pose);
            Carry(pose, 20 * far + breath, -14 * far + 1.5f * breath);
            Gaze(pose, 22 * far);
            pose.Shift = new(0, -0.012f * MathF.Abs(far), 0.04f * far);
            pose[Bone.Lip] = new(0, 4 * breath * Degree, 0.01f * sniff[time]);
            Ears(pose, -14 * far);
        });
    }

    /// <summary>The horse tosses its head, steps on the spot and then stands proudly.</summary>
    static Act MakeToss()
    {
        HoofPrint Home(float down, float up, Hoof hoof) => new(down, up, Sketch.Resting(hoof));
        SoftLine toss = new((0, 0), (0.3f, 0.7f), (0.6f, -1), (0.85f, 0.5f), (1.1f, -0.5f), (1.4f, 0)),
            proud = new((0.2f, 0), (0.9f, 1), (2.7f, 1), (3.4f, 0)), weight = new((0.3f, 0), (0.6f, 1), (1.1f, -1), (1.6f, 0.6f), (2, 0));
        return new Sketch { Lift = 0.2f, Fade = 0.35f }
            .Prints(Hoof.RightFore, Home(-1, 0.35f, Hoof.RightFore), Home(0.8f, 1.35f, Hoof.RightFore), Home(1.75f, 99, Hoof.RightFore))
            .Prints(Hoof.LeftFore, Home(-1, 0.85f, Hoof.LeftFore), Home(1.3f, 99, Hoof.LeftFore))
            .Prints(Hoof.LeftHind, Home(-1, 0.45f, Hoof.LeftHind), Home(0.85f, 99, Hoof.LeftHind))
            .Prints(Hoof.RightHind, Home(-1, 0.95f, Hoof.RightHind), Home(1.35f, 99, Hoof.RightHind))
            .Bake("Toss", 3.4f, false, (pose, time) =>
            {
                float tall = proud[time], flick = toss[time];
                AtEase(pose);
                Carry(pose, -18 * tall + 12 * flick, 24 * tall + 16 * flick);
                Gaze(pose, 14 * tall);
                pose.Shift = new(-0.02f * weight[time], 0.01f * tall, 0.02f * tall);
                pose[Bone.Trunk].Z = 1.2f * weight[time] * Degree;
                pose[Bone.Tail1].X = 26 * tall * Degree;
                Ears(pose, -8 * tall + 16 * MathF.Max(0, flick));
            });
    }
}
