namespace HorseMotion;

/// <summary>Reactions to being touched. Side is 1 when the hand is on the horse's right, -1 on its left.</summary>
static partial class Acts
{
    public static readonly Act ShakeOff = MakeShakeOff(), LookBack = MakeLookBack(), Flehmen = MakeFlehmen(), Munch = MakeMunch(),
        Sniff = MakeSniff();

    /// <summary>Three positive reactions.</summary>
    public static Act[] Happy(int side) => [MakeLean(side), MakeNudge(side), MakeNod(side)];

    /// <summary>Movements while the horse is scratched, each with the name of its flag.</summary>
    public static (string Flag, Act Act)[] Scritches(int side) =>
    [
        ("Scritches_SweetSpot", MakeSweet(side)), ("Scritches_Hot", MakeHot(side)), ("Scritches_Warm", MakeWarm(side)),
        ("Scritches_SweetSpotStop", MakeAsk(side)), ("Scritches_Cold", MakeFeel(side)),
    ];

    /// <summary>Turns one ear towards the hand; the other stays.</summary>
    static void Listen(Pose pose, int side, float share)
    {
        if (side > 0) pose[Bone.EarR] += new Vector3(0, 62, -16) * Degree * share;
        else pose[Bone.EarL] += new Vector3(0, -62, 16) * Degree * share;
    }

    /// <summary>Shifts the body towards the hand, in metres.</summary>
    static void LeanTo(Pose pose, int side, float far)
    {
        pose.Shift.X += side * far;
        pose[Bone.Trunk].Z -= side * far * 62 * Degree;
        pose[Bone.Withers].Z -= side * far * 20 * Degree;
    }

    /// <summary>The horse leans towards the hand and stretches its neck.</summary>
    static Act MakeLean(int side)
    {
        SoftLine lean = new((0, 0), (0.7f, 1), (1.5f, 0.75f), (2.1f, 1), (3, 0)), sink = new((0, 0), (1.2f, 1), (2.2f, 1), (3, 0)),
            lick = new((1, 0), (1.3f, 1), (2.3f, 1), (2.7f, 0));
        return new Sketch { Fade = 0.45f }.Bake($"Lean{side}", 3, false, (pose, time) =>
        {
            AtEase(pose);
            LeanTo(pose, side, 0.042f * lean[time]);
            Carry(pose, 15 * sink[time], 2 * sink[time]);
            Gaze(pose, 9 * side * lean[time]);
            pose[Bone.Head].Z += -side * 5 * Degree * lean[time];
            Chew(pose, time, 0.7f * lick[time]);
            Listen(pose, side, lean[time]);
            Ears(pose, 10 * sink[time], 22 * sink[time]);
        }, (_, pose, time) => RestLeg(pose, side > 0 ? Hoof.LeftHind : Hoof.RightHind, 0.55f * sink[time]));
    }

    /// <summary>The horse turns to the person and gently pushes twice with its nose.</summary>
    static Act MakeNudge(int side)
    {
        SoftLine round = new((0, 0), (0.75f, 1), (2.3f, 1), (3.3f, 0)),
            push = new((0.7f, 0), (0.95f, 1), (1.25f, 0.1f), (1.5f, 0.85f), (1.9f, 0)), reach =
                new((0.1f, 0), (0.8f, 1), (2.2f, 0.9f), (3.1f, 0));
        return new Sketch { Fade = 0.45f }.Bake($"Nudge{side}", 3.4f, false, (pose, time) =>
        {
            AtEase(pose);
            Carry(pose, 9 * reach[time] - 5 * push[time], -6 * reach[time] + 9 * push[time]);
            Gaze(pose, side * (74 * round[time] + 7 * push[time]));
            pose.Shift += new Vector3(-0.016f * side * round[time], -0.006f * round[time], 0);
            pose[Bone.Withers].Y += side * 4 * Degree * round[time];
            pose[Bone.Lip] = new(0, 0, 0.012f * push[time]);
            Ears(pose, -8 * round[time]);
        });
    }

    /// <summary>The horse nods and snorts softly.</summary>
    static Act MakeNod(int side)
    {
        SoftLine nod = new((0, 0), (0.3f, -0.45f), (0.58f, 1), (0.86f, -0.3f), (1.14f, 0.85f), (1.42f, -0.1f), (1.7f, 0.5f), (2.1f, 0)),
            blow = new((1.5f, 0), (1.75f, 1), (2.35f, 0.8f), (2.7f, 0));
        return new Sketch { Fade = 0.35f }.Bake($"Nod{side}", 2.8f, false, (pose, time) =>
        {
            float flutter = blow[time] * MathF.Sin(time * MathF.Tau * 11);
            AtEase(pose);
            Carry(pose, 9 * nod[time] + 9 * blow[time], 12 * nod[time] - 3 * blow[time]);
            Gaze(pose, 6 * side * blow[time]);
            pose.Shift += new Vector3(0, -0.004f, 0.012f) * nod[time];
            pose[Bone.Lip] = new(3 * Degree * flutter, 0, 0.006f * blow[time] + 0.003f * flutter);
            pose[Bone.Jaw].X = 2 * Degree * blow[time];
            Ears(pose, 14 * blow[time], 18 * blow[time]);
        });
    }

    /// <summary>The horse shakes its whole body, from the head to the tail.</summary>
    static Act MakeShakeOff()
    {
        const float beat = 4.3f, length = 2.5f;
        SoftLine head = Swell(0.3f, 1.15f), neck = Swell(0.42f, 1.3f), trunk = Swell(0.62f, 1.6f), quarters = Swell(0.85f, 1.85f),
            low = new((0, 0), (0.4f, 1), (1.6f, 0.8f), (2.3f, 0));
        return new Sketch { Fade = 0.35f }.Bake("ShakeOff", length, false, (pose, time) =>
        {
            float Wag(SoftLine strength, float late) => strength[time] * MathF.Sin((time - late) * MathF.Tau * beat) * Degree;
            AtEase(pose);
            Carry(pose, 27 * low[time], -4 * low[time]);
            pose.Shift += new Vector3(0.007f * Wag(trunk, 0.10f) / Degree * 0.6f, -0.018f * low[time], -0.012f * low[time]);
            pose[Bone.Head].Z += 21 * Wag(head, 0);
            pose[Bone.Neck3].Z += 13 * Wag(head, 0.02f);
            pose[Bone.Neck2].Z += 10 * Wag(neck, 0.04f);
            pose[Bone.Neck1].Z += 5 * Wag(neck, 0.06f);
            pose[Bone.Withers].Z += 2.2f * Wag(trunk, 0.08f);
            pose[Bone.Trunk].Z += 2.6f * Wag(trunk, 0.10f);
            pose[Bone.Belly].Z += 7 * Wag(trunk, 0.15f);
            pose[Bone.Loin].Z += 2.2f * Wag(quarters, 0.14f);
            pose[Bone.Pelvis].Z += 2.6f * Wag(quarters, 0.17f);
            pose[Bone.Tail1].Z += 20 * Wag(quarters, 0.22f);
            pose[Bone.Tail1].X += 9 * Degree * quarters[time];
            pose[Bone.EarR].Z = pose[Bone.EarL].Z = -34 * Wag(head, 0.05f);
            pose[Bone.Lip] = new(0, 9 * Wag(head, 0.07f), 0.005f * head[time]);
        });

        static SoftLine Swell(float from, float to) => new((from - 0.25f, 0), (from, 1), (to, 0.85f), (to + 0.35f, 0));
    }

    /// <summary>The horse feels a hand anywhere: it turns an ear to it, and its skin twitches now and then.</summary>
    static Act MakeFeel(int side)
    {
        SoftLine twitch = new((0.3f, 0), (0.4f, 1), (0.6f, 0.8f), (0.85f, 0), (3.6f, 0), (3.7f, 1), (3.95f, 0));
        return new Sketch { Fade = 0.35f }.Bake($"Feel{side}", 6, true, (pose, time) =>
        {
            float skin = twitch[time] * MathF.Sin(time * MathF.Tau * 8);
            AtEase(pose);
            Gaze(pose, side * 7);
            pose[Bone.Belly].Z += 3 * skin * Degree;
            pose[Bone.Withers].Z += 0.8f * skin * Degree;
            Listen(pose, side, 0.75f + 0.25f * twitch[time]);
        });
    }

    /// <summary>A stronger reaction near the spot: the horse lowers its head a little, turns an ear and looks at the hand.</summary>
    static Act MakeWarm(int side) => new Sketch { Fade = 0.5f }.Bake($"Warm{side}", 6, true, (pose, time) =>
    {
        float breath = MathF.Sin(time * MathF.Tau / 6), soft = 0.5f + 0.5f * MathF.Sin(time * MathF.Tau / 3);
        AtEase(pose);
        Carry(pose, 12 + breath, -10);
        Gaze(pose, side * (19 + 2 * breath));
        LeanTo(pose, side, 0.014f + 0.004f * breath);
        Listen(pose, side, 0.85f + 0.15f * soft);
    });

    /// <summary>A stronger reaction: the horse stretches its neck and tilts its head.</summary>
    static Act MakeHot(int side) => new Sketch { Fade = 0.6f }.Bake($"Hot{side}", 4, true, (pose, time) =>
    {
        float sway = MathF.Sin(time * MathF.Tau / 4), press = 0.5f + 0.5f * MathF.Sin(time * MathF.Tau / 2);
        AtEase(pose);
        Carry(pose, 9 + sway, -19 - 2 * press);
        Gaze(pose, side * (16 + 2 * sway));
        pose[Bone.Neck3].Z -= side * 6 * Degree;
        pose[Bone.Head].Z -= side * (12 + 3 * press) * Degree;
        LeanTo(pose, side, 0.022f + 0.008f * press);
        pose.Shift.Z += 0.022f;
        pose[Bone.Lip] = new(0, 0, 0.014f + 0.010f * press);
        Listen(pose, side, 0.7f);
        Ears(pose, 14, 14);
    });

    /// <summary>
    /// The strongest reaction, to a hand at the favourite spot: the horse presses against the hand, twists its head and stretches its upper
    /// lip.
    /// </summary>
    static Act MakeSweet(int side) => new Sketch { Fade = 0.7f }.Bake($"Sweet{side}", 6, true, (pose, time) =>
    {
        float turn = time * MathF.Tau / 6, press = 0.5f + 0.5f * MathF.Sin(turn * 3), slow = MathF.Sin(turn);
        // All frequencies fit the length of the loop, so that its end matches its beginning.
        float eager = 0.6f + 0.4f * MathF.Sin(turn * 2 + 1), wiggle = eager * MathF.Sin(turn * 31), circle = eager * MathF.Cos(turn * 26);
        AtEase(pose);
        Carry(pose, 5 + slow, -28 - 3 * press);
        Gaze(pose, side * (17 + 2 * slow));
        pose[Bone.Neck2].Z -= side * 5 * Degree;
        pose[Bone.Neck3].Z -= side * 9 * Degree;
        pose[Bone.Head].Z -= side * (16 + 4 * slow + 1.2f * wiggle) * Degree;
        pose[Bone.Head].X += 0.9f * circle * Degree;
        LeanTo(pose, side, 0.036f + 0.02f * press);
        pose.Shift += new Vector3(0, -0.006f * press, 0.03f);
        pose[Bone.Lip] = new((-7 + 8 * circle) * Degree, (13 * wiggle + side * 5) * Degree, 0.042f + 0.012f * eager + 0.004f * wiggle);
        pose[Bone.Jaw].X = (2.5f + 1.5f * eager) * Degree;
        Ears(pose, 30 + 4 * press, 34);
    }, (_, pose, _) => RestLeg(pose, side > 0 ? Hoof.LeftHind : Hoof.RightHind, 0.4f));

    /// <summary>The horse looks around after the scratching has stopped.</summary>
    static Act MakeAsk(int side)
    {
        SoftLine round = new((0.15f, 0), (0.9f, 1), (2.5f, 1), (3.4f, 0)), wakes = new((0, 0), (0.3f, 1), (0.8f, 0.3f), (1.4f, 0)),
            tilt = new((1, 0), (1.35f, 1), (2.2f, 1), (2.7f, 0)), lip = new((0, 0.036f), (0.9f, 0.016f), (1.6f, 0));
        return new Sketch { Fade = 0.35f }.Bake($"Ask{side}", 3.5f, false, (pose, time) =>
        {
            AtEase(pose);
            Carry(pose, -9 * wakes[time] - 5 * round[time], -2 * round[time]);
            Gaze(pose, side * 82 * round[time]);
            pose[Bone.Withers].Y += side * 4 * Degree * round[time];
            pose[Bone.Head].Z -= side * 13 * Degree * tilt[time];
            pose[Bone.Lip] = new(0, 0, lip[time]);
            pose.Shift.X -= side * 0.014f * round[time];
            Ears(pose, -10 * round[time]);
        });
    }

    /// <summary>The horse looks back at the player once more.</summary>
    static Act MakeLookBack()
    {
        SoftLine round = new((0, 0), (0.55f, 1), (1.05f, 1), (1.6f, 0)), nod = new((0.6f, 0), (0.78f, 1), (1, 0));
        return new Sketch { Fade = 0.3f }.Bake("LookBack", 1.6f, false, (pose, time) =>
        {
            AtEase(pose);
            Carry(pose, -8 * round[time] + 4 * nod[time], 8 * nod[time]);
            Gaze(pose, -84 * round[time]);
            pose[Bone.Withers].Y -= 4 * Degree * round[time];
            pose.Shift.X += 0.014f * round[time];
            Ears(pose, -10 * round[time]);
        });
    }

    /// <summary>The flehmen response: the horse raises its head and curls its upper lip at a smell, then licks its lips.</summary>
    static Act MakeFlehmen()
    {
        SoftLine up = new((0.1f, 0), (0.7f, 1), (1.55f, 1), (2, 0)), lick = new((1.75f, 0), (2, 1), (2.7f, 1), (3, 0)),
            down = new((1.6f, 0), (2.1f, 1), (2.7f, 1), (3.2f, 0));
        return new Sketch { Fade = 0.4f }.Bake("Flehmen", 3.2f, false, (pose, time) =>
        {
            AtEase(pose);
            Carry(pose, -10 * up[time] + 34 * down[time], -44 * up[time] + 4 * down[time]);
            Gaze(pose, -10 * up[time]);
            pose[Bone.Lip] = new((-82 * up[time] + 4 * lick[time] * MathF.Sin(time * 17)) * Degree, 0,
                0.030f * up[time] + 0.006f * lick[time]);
            pose[Bone.Jaw].X = (4 * up[time] + 5 * lick[time] * (0.5f + 0.5f * MathF.Sin(time * 15))) * Degree;
            Ears(pose, 26 * up[time], 10 * up[time]);
        });
    }

    /// <summary>The horse pulls hay from a net and chews.</summary>
    static Act MakeMunch()
    {
        SoftLine reach = new((0, 0), (0.6f, 1), (1.35f, 1), (1.9f, 0.25f), (3, 0)), tug =
            new((0.6f, 0), (0.8f, 1), (0.95f, 0.2f), (1.15f, 1), (1.4f, 0)),
            chew = new((1.3f, 0), (1.5f, 1), (2.8f, 1), (3.1f, 0));
        return new Sketch { Fade = 0.4f }.Bake("Munch", 3.2f, false, (pose, time) =>
        {
            AtEase(pose);
            Carry(pose, -4 * reach[time] - 6 * tug[time], -16 * reach[time] + 13 * tug[time]);
            Gaze(pose, 15 * reach[time]);
            pose.Shift += new Vector3(0, 0, 0.05f * reach[time] - 0.03f * tug[time]);
            pose[Bone.Lip] = new(0, 0, 0.016f * reach[time] * (1 - tug[time]));
            Chew(pose, time, 1.5f * chew[time]);
            pose[Bone.Jaw].Y = 2 * Degree * chew[time] * MathF.Sin(time * MathF.Tau * 1.5f);
            Ears(pose, -8 * reach[time]);
        });
    }

    /// <summary>The horse sniffs at something new.</summary>
    static Act MakeSniff()
    {
        SoftLine low = new((0, 0), (0.7f, 1), (1.6f, 1), (2.2f, 0));
        return new Sketch { Fade = 0.4f }.Bake("Sniff", 2.2f, false, (pose, time) =>
        {
            float breath = low[time] * MathF.Sin(time * MathF.Tau * 2.4f);
            AtEase(pose);
            Carry(pose, 30 * low[time] + breath, -6 * low[time]);
            pose[Bone.Lip] = new(0, 4 * breath * Degree, 0.01f * low[time]);
            Ears(pose, -10 * low[time]);
        });
    }
}
