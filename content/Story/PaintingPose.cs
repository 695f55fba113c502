namespace Content;

using RiderMotion;

/// <summary>The poses of people in the pictures.</summary>
static class PaintingPose
{
    /// <summary>An open hand held out to a horse's nose.</summary>
    public static Pose Greet()
    {
        var pose = PortraitStance.Standing().Trunk(Bone.Chest, 4).Trunk(Bone.Head, -4);
        Gestures.Hand(pose, false, new(0.10f, 1.19f, 0.44f), new(-0.5f, 0.6f, 1), new(-0.05f, 0.1f, 1), new(1, 0.1f, 0.05f), 10);
        return pose;
    }

    /// <summary>The right hand on the neck of a horse beside the person.</summary>
    public static Pose Lean()
    {
        var pose = PortraitStance.Standing().Trunk(Bone.Chest, 0, 4, 6).Trunk(Bone.Head, 9, 8, 6);
        Gestures.Hand(pose, false, new(0.46f, 1.36f, 0.06f), new(-0.3f, 1, 0.4f), new(0.75f, 0.35f, -0.2f), new(-0.2f, 0.9f, 0.2f), 10);
        return pose;
    }

    /// <summary>Both hands raised in front of the body.</summary>
    public static Pose Pin()
    {
        var pose = PortraitStance.Standing().Trunk(Bone.Head, 10);
        Gestures.Hand(pose, false, new(0.08f, 1.20f, 0.36f), new(-0.5f, 0.8f, 0.3f), new(-0.1f, 0.6f, 0.9f), new(-0.9f, 0.2f, 0.1f), 20);
        Gestures.Hand(pose, true, new(-0.08f, 1.12f, 0.34f), new(0.5f, 0.8f, 0.3f), new(0.1f, 0.6f, 0.9f), new(0.9f, 0.2f, 0.1f), 14);
        return pose;
    }
}
