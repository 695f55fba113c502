/// <summary>One frame of an animation clip, used as the pose of a whole body.</summary>
readonly record struct AnimationPose(Clip Clip, int KeyFrame)
{
    public static implicit operator AnimationPoseLayer(AnimationPose pose) => new(pose.Clip, pose.KeyFrame);
}
