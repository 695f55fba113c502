namespace HorseMotion;

/// <summary>How a horse shows what has been put on her, to whoever stands on her right.</summary>
static partial class Acts
{
    public static readonly Act TurnHead = MakeTurnHead(), FootForward = MakeFootForward(), ShowTail = MakeShowTail();

    /// <summary>Carries herself well, and turns her face to the mirror.</summary>
    static Act MakeTurnHead() => new Sketch { Fade = 0.7f }.Bake("TurnHead", 8, true, (pose, time) =>
    {
        float breath = MathF.Sin(time * MathF.Tau / 8), nod = MathF.Sin(time * MathF.Tau / 4);
        AtEase(pose);
        Carry(pose, -25 + breath, 6 + 1.5f * nod);
        Gaze(pose, 17 + 2 * breath);
        pose.Shift = new(0.004f * breath, 0, 0.01f);
        Ears(pose, -6);
    });

    /// <summary>Puts a foreleg forward, and has a look at it herself.</summary>
    static Act MakeFootForward() =>
        new Sketch { Fade = 0.8f }.Step(Hoof.RightFore, -2, -1, new(0.15f, 0, 0.84f)).Step(Hoof.LeftHind, -2, -1, new(-0.14f, 0, -0.70f))
        .Bake("FootForward", 8, true, (pose, time) =>
        {
            float breath = MathF.Sin(time * MathF.Tau / 8);
            AtEase(pose);
            Carry(pose, 3 + 2 * breath, 12);
            Gaze(pose, 12 + 3 * breath);
            pose.Shift = new(-0.012f, -0.012f, 0.015f);
            Ears(pose, -4);
        });

    /// <summary>Lifts her tail a little, and looks round to see whether anybody has noticed.</summary>
    static Act MakeShowTail() => new Sketch { Fade = 0.8f }.Bake("ShowTail", 8, true, (pose, time) =>
    {
        float breath = MathF.Sin(time * MathF.Tau / 8), swish = MathF.Sin(time * MathF.Tau / 4);
        AtEase(pose);
        Carry(pose, -9, 4 + breath);
        Gaze(pose, 58 + 4 * breath);
        pose.Shift = new(-0.014f, 0, 0);
        pose[Bone.Tail1].X = 17 * Degree;
        pose[Bone.Tail1].Y = 5 * Degree * swish;
        Ears(pose, -5);
    });
}
