/// <summary>
/// Looks past the rider at a place. In conversations there, the player's horse is to the left of the speaker's portrait, whichever way it
/// faces and however wide the window is.
/// </summary>
sealed class BehindRider : CameraMove
{
    /// <summary>The position of the camera relative to the saddle, in metres. Aside is to the right.</summary>
    const float Behind = 6, Aside = 1.55f, Above = 0.55f;
    /// <summary>How far the camera looks down, in degrees.</summary>
    const float Down = 3;

    protected override void Solve(VirtualCamera camera, ref CameraPose pose, float seconds)
    {
        if (!camera.Target || !camera.LookAt) return;
        var seat = camera.Target.Position;
        float heading = Angles.Heading(camera.LookAt.Position - seat);
        pose.Position = seat + Vector3.Transform(new(Aside, Above, -Behind), Angles.Yaw(heading));
        pose.Rotation = Angles.FromEuler(new(Down, heading, 0));
    }
}
