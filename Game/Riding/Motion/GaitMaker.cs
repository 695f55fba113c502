namespace HorseMotion;

/// <summary>Creates the looping movement of a gait.</summary>
static class GaitMaker
{
    const float Degree = MathF.PI / 180, Gravity = 9.81f;
    const int Poses = 64;

    public static Act Bake(Gait gait)
    {
        var stepper = new Stepper { Fling = gait.Fling };
        return Act.Loop(gait.Name, gait.Stride, 0.3f, Poses, (pose, time) =>
        {
            pose.Drive = new(0, gait.Turn, gait.Speed);
            MoveTrunk(pose, gait, time / gait.Stride);
            stepper.Place = new(0, 0, gait.Speed * time);
            stepper.Heading = gait.Turn * time;
            stepper.Settle(pose);
            foreach (var hoof in Enum.GetValues<Hoof>())
            {
                float begun = MathF.Floor(time / gait.Stride - Snap(gait.Strike(hoof)) + 1e-4f);
                stepper.Step(pose, hoof, PrintOf(gait, hoof, begun), PrintOf(gait, hoof, begun + 1), time,
                    IsFore(hoof) ? gait.ForeLift : gait.HindLift);
            }
        });
    }

    static bool IsFore(Hoof hoof) => hoof is Hoof.RightFore or Hoof.LeftFore;

    /// <summary>
    /// Rounds a time to the nearest stored pose, so that interpolation doesn't blur the moment when a hoof is placed or lifted.
    /// </summary>
    public static float Snap(float share) => MathF.Round(share * Poses) / Poses;

    static HoofPrint PrintOf(Gait gait, Hoof hoof, float stride)
    {
        bool fore = IsFore(hoof), right = hoof is Hoof.RightFore or Hoof.RightHind;
        float stand = Snap(gait.Stand) * gait.Stride, down = (Snap(gait.Strike(hoof)) + stride) * gait.Stride, middle = down + stand / 2;
        var heading = Quaternion.CreateFromAxisAngle(Vector3.UnitY, gait.Turn * middle);
        var place = Vector3.Transform(new(right ? gait.Track : -gait.Track, 0, fore ? Gait.ForeMiddle : Gait.HindMiddle), heading);
        float push = (fore ? 0.57f : 0.43f) * MathF.PI / 4 / gait.Stand;
        return new(down, down + stand, place + new Vector3(0, 0, gait.Speed * middle), gait.Turn * middle, push, gait.Speed * stand);
    }

    /// <summary>
    /// Computes the up and down movement and the pitch of the body from the forces of the hooves. Over a stride the forces cancel out, so
    /// each frequency of the force causes a movement with the same frequency.
    /// </summary>
    static (float Rise, float Pitch) Bounce(Gait gait, float phase)
    {
        const int samples = 96;
        const float centre = 0.1f, inertia = 0.9f;
        float rise = 0, pitch = 0;
        for (int wave = 1; wave <= 3; wave++)
            for (int i = 0; i < samples; i++)
            {
                float at = (float)i / samples, rate = MathF.Tau * wave / gait.Stride;
                float share = MathF.Cos(MathF.Tau * wave * (phase - at)) * 2 / samples / (rate * rate) * Gravity;
                foreach (var hoof in Enum.GetValues<Hoof>())
                {
                    var print = PrintOf(gait, hoof, MathF.Floor(at - gait.Strike(hoof)));
                    float force = print.Force(at * gait.Stride);
                    float arm = (IsFore(hoof) ? Gait.ForeMiddle : Gait.HindMiddle) + (0.5f - print.Part(at * gait.Stride))
                        * print.Passed - centre;
                    rise -= force * share;
                    pitch += force * arm * share / inertia;
                }
            }
        return (rise, pitch);
    }

    static void MoveTrunk(Pose pose, Gait gait, float phase)
    {
        float Wave(float at, int beats = 1) => MathF.Cos(MathF.Tau * beats * (phase - at));
        float foreMiddle = gait.LeftFore + gait.Stand / 2, hindSwing = gait.RightHind + (1 + gait.Stand) / 2;
        var (rise, pitch) = Bounce(gait, phase);
        pitch += (gait.Rock * Wave(foreMiddle) - gait.Vault * Wave(foreMiddle, 2)) * Degree;

        // The hip of the swinging hind leg moves down and forwards, the shoulders move the other way, and the belly to the side.
        float hips = gait.Sway * 3 * Degree * Wave(gait.RightHind), shoulders = gait.Sway * 2 * Degree * Wave(gait.RightFore);
        float roll = gait.Sway * 2.5f * Degree * Wave(hindSwing);
        pose.Shift = new(-gait.Sway * 0.015f * Wave(hindSwing), rise - gait.Sink, 0);
        pose[Bone.Trunk] = new(pitch, 0, -roll * 0.3f);
        pose[Bone.Belly] = new(0, 0, roll);

        float flex = -gait.BackFlex * Wave(0.02f) * Degree;
        pose[Bone.Loin] = new(flex * 0.6f, -hips * 0.5f, -roll * 0.3f);
        pose[Bone.Pelvis] = new(flex * 0.4f, -hips * 0.5f, -roll * 0.4f);
        pose[Bone.Chest] = new(0, -shoulders, roll * 0.15f);

        // The head follows the front of the body with a short delay.
        float nod = gait.Nod * Wave(foreMiddle + 0.03f, gait.NodBeats), neck = gait.Neck + nod - pitch / Degree * 0.5f;
        Acts.Carry(pose, neck, gait.Nose + nod * 0.25f - pitch / Degree * 0.8f);
        pose[Bone.Neck1].Y = shoulders * 0.9f;
        pose[Bone.Neck2].Y = shoulders * 0.5f;
        pose[Bone.EarR] = pose[Bone.EarL] = new(nod * 0.6f * Degree, 0, 0);

        // Only the upper part of the tail is animated here; the hair is simulated.
        float wag = gait.Sway * 7 * Degree;
        pose[Bone.Tail1] = new(gait.Tail * Degree - (pitch + flex) * 0.6f, 0, wag * Wave(hindSwing + 0.05f));
        pose[Bone.Tail2] = new(gait.Tail * 0.1f * Degree, 0, wag * 0.6f * Wave(hindSwing + 0.15f));
    }
}
