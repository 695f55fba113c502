namespace HorseMotion;

/// <summary>Movements with which horses get to know each other and the player.</summary>
static partial class Acts
{
    /// <summary>How far a shy horse has moved at a time, in metres for a riding horse; it pauses before each of its two steps.</summary>
    public static readonly SoftLine ShyWay = new((0.75f, 0), (1.45f, 0.42f), (1.95f, 0.45f), (2.75f, 0.92f));

    public static readonly Act HeadUp = MakeHeadUp(), Shy = MakeShy(), Meet = MakeMeet(), Nuzzle = MakeNuzzle();

    /// <summary>The horse raises its head from grazing and looks who is there.</summary>
    static Act MakeHeadUp()
    {
        SoftLine up = new((0, 0), (0.5f, 1), (3.6f, 0.9f)), chews = new((0.2f, 1), (0.8f, 0), (2, 0), (2.3f, 1), (3.2f, 1)),
            aside = new((0.6f, 0), (1, 9), (1.9f, 6), (2.4f, -4));
        return new Sketch { Fade = 0.85f }.Bake("HeadUp", 3.6f, false, (pose, time) =>
        {
            AtEase(pose);
            Carry(pose, -12 * up[time], 3 * up[time]);
            Gaze(pose, aside[time]);
            pose.Shift = new(0, 0.004f * up[time], 0.015f * up[time]);
            pose[Bone.Tail1].X = 8 * Degree * up[time];
            Chew(pose, time, chews[time]);
            Ears(pose, -14 * up[time]);
        });
    }

    /// <summary>The horse approaches hesitantly: it leans back, takes a step, pauses, takes another one and stretches its neck.</summary>
    static Act MakeShy()
    {
        const float length = 3.4f, end = 0.92f, always = 99;
        SoftLine back = new((0, 0), (0.45f, 1), (0.85f, 0.2f), (1.2f, 0), (1.55f, 0.7f), (1.95f, 0.5f), (2.3f, 0)),
            reach = new((0.5f, 0), (1.3f, 0.45f), (1.8f, 0.3f), (2.7f, 1), (3.4f, 1)), aside = new((0.1f, 0), (0.5f, -12), (1.1f, 3),
                (1.7f, 10), (2.4f, 0)), sniff = new((2.6f, 0), (2.9f, 1));
        Vector3 At(Hoof hoof, float way) => Sketch.Resting(hoof) + new Vector3(0, 0, way);
        HoofPrint[] Steps(Hoof hoof, float up, float down, float way, float again, float home) =>
            [new(-1, up, At(hoof, 0)), new(down, again, At(hoof, way), Passed: 0.3f), new(home, always, At(hoof, end))];
        return new Sketch { Way = time => ShyWay[time], Lift = 0.08f, Fade = 0.5f }
            .Prints(Hoof.RightFore, Steps(Hoof.RightFore, 0.75f, 1.2f, 0.62f, 2.55f, 2.9f))
            .Prints(Hoof.LeftHind, Steps(Hoof.LeftHind, 0.98f, 1.42f, 0.52f, 2.72f, 3.1f))
            .Prints(Hoof.LeftFore, Steps(Hoof.LeftFore, 1.25f, 1.62f, 0.36f, 2.02f, 2.48f))
            .Prints(Hoof.RightHind, Steps(Hoof.RightHind, 1.45f, 1.84f, 0.42f, 2.25f, 2.66f))
            .Bake("Shy", length, false, (pose, time) =>
            {
                float far = reach[time], doubt = back[time], breath = sniff[time] * MathF.Sin(time * MathF.Tau * 2.4f);
                AtEase(pose);
                Carry(pose, 15 * far - 9 * doubt, -13 * far - 5 * doubt + 1.6f * breath);
                Gaze(pose, aside[time]);
                pose.Shift = new(0, -0.02f * far - 0.012f * doubt, -0.05f * doubt + 0.05f * far);
                pose[Bone.Tail1].X = 10 * Degree * doubt;
                Ears(pose, -12 * far + 16 * doubt);
            });
    }

    /// <summary>The horse stretches its neck towards another horse and sniffs.</summary>
    static Act MakeMeet() =>
        new Sketch { Fade = 0.9f }.Step(Hoof.RightFore, -2, -1, new(0.14f, 0, 0.71f)).Bake("Meet", 4, true, (pose, time) =>
    {
        float breath = MathF.Sin(time * MathF.Tau * 1.5f), nod = MathF.Sin(time * MathF.Tau / 4);
        AtEase(pose);
        Carry(pose, 11 + 1.2f * nod, -11 + 1.5f * breath);
        pose.Shift = new(0, -0.012f, 0.05f + 0.004f * nod);
        Ears(pose, -12);
    });

    /// <summary>The horse sniffs at something and touches it with its lips.</summary>
    static Act MakeNuzzle() =>
        new Sketch { Fade = 0.8f }.Step(Hoof.LeftFore, -2, -1, new(-0.14f, 0, 0.74f)).Bake("Nuzzle", 4, true, (pose, time) =>
    {
        float breath = MathF.Sin(time * MathF.Tau * 1.25f), rub = MathF.Sin(time * MathF.Tau / 2);
        AtEase(pose);
        Carry(pose, 17 + 1.5f * rub, -8 + 1.5f * breath);
        pose[Bone.Head].Z = 3 * Degree * rub;
        pose.Shift = new(0.006f * rub, -0.014f, 0.04f);
        Chew(pose, time, 0.3f + 0.25f * breath);
        Ears(pose, 6, 16);
    });
}
