namespace HorseMotion;

/// <summary>Poses that present an item of tack to a person on the horse's right.</summary>
static partial class Acts
{
    public static readonly Act TurnHead = MakeTurnHead(), FootForward = MakeFootForward(), ShowTail = MakeShowTail(),
        Attend = MakeAttend();

    /// <summary>Shows the head from the front.</summary>
    static Act MakeTurnHead() => new Sketch { Fade = 0.7f }.Bake("TurnHead", 8, true, (pose, time) =>
    {
        float breath = MathF.Sin(time * MathF.Tau / 8), nod = MathF.Sin(time * MathF.Tau / 4);
        AtEase(pose);
        Carry(pose, -25 + breath, 6 + 1.5f * nod);
        Gaze(pose, 17 + 2 * breath);
        pose.Shift = new(0.004f * breath, 0, 0.01f);
        Ears(pose, -6);
    });

    /// <summary>Shows the legs: one foreleg is in front.</summary>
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

    /// <summary>Shows the tail: it is slightly raised, and the horse looks back.</summary>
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

    /// <summary>Stands awake beside people who talk, with the head as in portraits.</summary>
    static Act MakeAttend()
    {
        SoftLine sunk = new((0, 0), (4, 2), (7, 1), (8.2f, -1.5f), (13, -0.5f), (17, 3), (21.5f, 2.5f), (22.6f, 0), (26, 0));
        return new Sketch { Fade = 0.7f }.Bake("Attend", 26, true, (pose, time) =>
        {
            float sway = MathF.Sin(time * MathF.Tau / 13), breath = MathF.Sin(time * MathF.Tau / 5.2f);
            AtEase(pose);
            Neck(pose, -5, -2, 3, 4);
            Carry(pose, sunk[time] + 0.4f * breath, 0.4f * sunk[time]);
            Gaze(pose, 15 + sway);
            pose[Bone.Head].Z += 2 * Degree;
            pose.Shift = new(0.006f * sway, -0.004f, 0.004f * breath);
            Ears(pose, -6);
        });
    }
}
