namespace Content;

using RiderMotion;

/// <summary>The poses of riders for pictures. Each pose is a frame of an animation clip, in the order of the enum.</summary>
static class RiderPoses
{
    /// <summary>The state of a standing horse, on which the rider's pose depends.</summary>
    static readonly MountState s_atHalt = new(Quaternion.Identity, Tread: new(0.29f, Astride.Leathers, 0.05f), Crest: new(0, 0.06f, 0.42f),
        Poll: new(0, 0.52f, 0.95f), Bit: new(0, 0.24f, 1.12f));

    public static Clip Record()
    {
        Pose[] poses = [.. Enum.GetValues<RiderPose>().Select(Hold)];
        float[] times = [.. poses.Select((_, frame) => frame / 30f)];
        var clip = new Clip { Name = "RiderPoses", Length = times[^1] };
        for (var bone = Bone.Hips; (int)bone < Skeleton.Bones; bone++)
        {
            // Hair isn't part of the pose.
            if (bone is >= Bone.HairTop and <= Bone.HairEnd) continue;
            Keys<Vector3>? places = bone == Bone.Hips ? new(times, [.. poses.Select(pose => Skeleton.Joint[0] + pose.Move)]) : null;
            clip.Bones.Add(new(PathOf(bone), places, new(times, [.. poses.Select(pose => pose.Turn[(int)bone])])));
        }
        return clip;
    }

    static string PathOf(Bone bone) =>
        bone == Bone.Hips ? Skeleton.Names[0] : $"{PathOf(Skeleton.Parent[(int)bone])}/{Skeleton.Names[(int)bone]}";

    static Pose Hold(RiderPose which)
    {
        var pose = new Pose();
        Gestures.Stand(pose, 0);
        switch (which)
        {
            case RiderPose.HandOnHip: Gestures.Draw(pose, Gesture.OnHip, 0); break;
            case RiderPose.BesideHorse: Stroke(pose); break;
            case RiderPose.Cheering: Gestures.Draw(pose, Gesture.Cheer, 0.1f); break;
            case RiderPose.Talking:
                // As in conversations, the head is turned less than the body.
                pose.Trunk(Bone.Head, look: PortraitMoods.HeadTurn - PortraitMoods.BodyTurn);
                break;
            case RiderPose.Sitting: Astride.Sit(pose, Seat.Halt, s_atHalt); break;
            case RiderPose.Waving:
                Astride.Sit(pose, Seat.Halt, s_atHalt with { OneHanded = 1 });
                Gestures.Draw(pose, Gesture.Wave, 0.1f);
                break;
            case RiderPose.Galloping: Astride.Sit(pose, Seat.Gallop, On(HorsePortraitPose.HeroPose10)); break;
            case RiderPose.Cantering: Astride.Sit(pose, Seat.Canter, On(HorsePortraitPose.HeroPose09) with { Turn = -0.6f }); break;
            case RiderPose.FlagInHand:
                Astride.Sit(pose, Seat.Canter, On(HorsePortraitPose.HeroPose09) with { OneHanded = 1 });
                Gestures.Draw(pose, Gesture.Wave, 0.1f);
                break;
        }
        return pose;
    }

    /// <summary>Returns the state of a horse in another pose, in which neck and mouth are elsewhere.</summary>
    static MountState On(HorsePortraitPose which)
    {
        HorseMotion.Rig halt = HorsePoses.Draw(HorsePortraitPose.Standing), moved = HorsePoses.Draw(which);
        return s_atHalt with
        {
            Saddle = moved.Turn(HorseMotion.Bone.Chest), Crest = Moved(HorseMotion.Bone.Neck1, s_atHalt.Crest),
            Poll = Moved(HorseMotion.Bone.Head, s_atHalt.Poll), Bit = Moved(HorseMotion.Bone.Head, s_atHalt.Bit),
        };

        Vector3 Moved(HorseMotion.Bone bone, Vector3 place)
        {
            var turned = moved.Turn(bone) * Quaternion.Conjugate(halt.Turn(bone));
            return moved.Joint(bone) + Vector3.Transform(Saddle(halt) + place - halt.Joint(bone), turned) - Saddle(moved);
        }

        static Vector3 Saddle(HorseMotion.Rig horse) => horse.Carry(HorseMotion.Bone.Chest, HorseMotion.Joints.Back);
    }

    /// <summary>The right hand strokes the neck behind the rider, who leans towards it a little.</summary>
    static void Stroke(Pose pose)
    {
        pose.Trunk(Bone.Chest, 0, 3, 8).Trunk(Bone.Head, 0, 7, -2);
        Gestures.Hand(pose, false, new(0.37f, 1.38f, -0.09f), new(-0.3f, 1, 0.5f), new(0.15f, 0.9f, -0.45f), new(-0.5f, 0.8f, 0.2f), 12);
    }
}
