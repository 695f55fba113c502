namespace HorseMotion;

/// <summary>Idle movements at the stable, depending on the horse's temperament.</summary>
static partial class Acts
{
    public static readonly Act Doze = MakeDoze(), Arch = MakeArch(), Nose = MakeNose(), Paw = MakePaw(), Call = MakeCall();

    /// <summary>The horse lowers its head, rests a hind leg and then wakes up suddenly.</summary>
    static Act MakeDoze()
    {
        SoftLine sunk = new((0, 0), (3, 1), (5, 0.85f), (7.5f, 1.05f), (9.6f, 1), (10.1f, -0.35f), (11, 0)),
            rests = new((0.4f, 0), (1.6f, 1), (9.8f, 1), (10.8f, 0));
        return new Sketch { Fade = 0.8f }.Bake("Doze", 11, false, (pose, time) =>
        {
            float asleep = MathF.Max(0, sunk[time]);
            AtEase(pose);
            Carry(pose, 32 * sunk[time], 4 * sunk[time]);
            pose.Shift = new(0.01f * asleep, -0.012f * asleep, 0);
            pose[Bone.Head].Z = 3 * Degree * asleep * MathF.Sin(time * 0.9f);
            pose[Bone.Jaw].X = 2.5f * Degree * asleep;
            Ears(pose, 26 * asleep, 38 * asleep);
        }, (_, pose, time) => RestLeg(pose, Hoof.LeftHind, rests[time]));
    }

    /// <summary>The horse raises its body, arches its neck and looks around.</summary>
    static Act MakeArch()
    {
        SoftLine proud = new((0, 0), (0.7f, 1), (3.6f, 1), (4.6f, 0)), aside = new((1.2f, 0), (1.9f, 1), (2.8f, 1), (3.6f, 0)),
            nod = new((0.7f, 0), (0.95f, 1), (1.25f, -0.3f), (1.5f, 0.6f), (1.8f, 0));
        return new Sketch { Fade = 0.5f }.Step(Hoof.RightFore, 0.5f, 0.95f, new(0.14f, 0, 0.74f)).Bake("Arch", 4.6f, false, (pose, time) =>
        {
            float tall = proud[time];
            AtEase(pose);
            Carry(pose, -20 * tall, 26 * tall + 5 * nod[time]);
            Gaze(pose, 20 * aside[time]);
            pose.Shift = new(0, 0.006f * tall, 0.035f * tall);
            pose[Bone.Tail1].X = 24 * Degree * tall;
            Ears(pose, -8 * tall);
        });
    }

    /// <summary>The horse sniffs at a person on its right and chews.</summary>
    static Act MakeNose()
    {
        SoftLine reach = new((0, 0), (1.2f, 1), (3.4f, 1), (4.6f, 0)), sniff = new((1.1f, 0), (1.4f, 1), (3, 1), (3.3f, 0)),
            chew = new((3.2f, 0), (3.6f, 1), (5, 1), (5.4f, 0));
        return new Sketch { Fade = 0.6f }.Step(Hoof.RightFore, 0.4f, 0.95f, new(0.17f, 0, 0.76f)).Bake("Nose", 5.4f, false, (pose, time) =>
        {
            float far = reach[time], breath = sniff[time] * MathF.Sin(time * MathF.Tau * 2.6f);
            AtEase(pose);
            Carry(pose, 16 * far, -16 * far + 2.2f * breath);
            Gaze(pose, 62 * far);
            pose.Shift = new(0.02f * far, -0.012f * far, 0.045f * far);
            Chew(pose, time, chew[time]);
            Ears(pose, -12 * far);
        });
    }

    /// <summary>The horse scrapes the ground with a hoof three times.</summary>
    static Act MakePaw()
    {
        const float first = 0.85f, every = 0.7f, scrape = 0.34f, far = -0.40f;
        var place = new Vector3(0.14f, 0, 0.90f);
        var prints = new List<HoofPrint> { new(-1, 0.5f, Sketch.Resting(Hoof.RightFore)) };
        var drag = new List<(float, float)>();
        for (int i = 0; i < 3; i++)
        {
            float down = first + i * every;
            prints.Add(new(down, down + scrape, place, Push: 0.06f));
            drag.AddRange([(down, 0), (down + scrape, far)]);
        }
        float end = first + 3 * every;
        prints.Add(new(end, 99, Sketch.Resting(Hoof.RightFore)));
        drag.Add((end, 0));
        SoftLine back = new([.. drag]), lean = new((0, 0), (0.6f, 1), (end - 0.2f, 1), (end + 0.5f, 0));
        return new Sketch { Lift = 0.13f, Fade = 0.4f }.Prints(Hoof.RightFore, [.. prints]).Bake("Paw", end + 0.6f, false, (pose, time) =>
        {
            AtEase(pose);
            Carry(pose, 7 * lean[time] + 8 * back[time], 10 * lean[time] - 10 * back[time]);
            pose.Shift = new(-0.035f * lean[time], -0.008f * lean[time], -0.03f * lean[time]);
            pose[Bone.Trunk].Z = 1.5f * Degree * lean[time];
            pose[Bone.Tail1].X = 14 * Degree * lean[time];
            Ears(pose, -6 * lean[time]);
        }, (_, pose, time) =>
        {
            // The toe points backwards while the hoof scrapes, and forwards in the air.
            pose.Toe(Hoof.RightFore).Z += back[time];
            pose.Tilt(Hoof.RightFore).X -= back[time] * 70 * Degree;
        });
    }

    /// <summary>The horse raises its head, whinnies and listens.</summary>
    static Act MakeCall()
    {
        SoftLine up = new((0, 0), (0.6f, 1), (3.6f, 0.9f), (4.4f, 0)), opens = new((0.7f, 0), (0.9f, 1), (1.9f, 0.6f), (2.2f, 0)),
            aside = new((0.2f, 0), (0.8f, 1), (2.6f, 1.15f), (3.7f, 0));
        return new Sketch { Fade = 0.5f }.Bake("Call", 4.4f, false, (pose, time) =>
        {
            float sound = opens[time], shiver = sound * MathF.Sin(time * MathF.Tau * 7);
            AtEase(pose);
            Carry(pose, -18 * up[time], -12 * up[time] - 5 * sound);
            Gaze(pose, -42 * aside[time]);
            pose[Bone.Jaw].X = 11 * Degree * sound;
            pose[Bone.Head].X += 0.8f * Degree * shiver;
            pose.Shift.Z = 0.02f * up[time];
            Ears(pose, -10 * up[time]);
        });
    }
}
