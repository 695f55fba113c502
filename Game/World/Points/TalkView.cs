using Game;

/// <summary>
/// Turns the player's horse to the person with whom the player talks, and shows the rider from there. The player may have ridden past the
/// person before. Both happen while the screen is covered.
/// </summary>
sealed class TalkView
{
    /// <summary>In metres. The player can also start conversations from the ledger, far away from the person.</summary>
    const float Farthest = 12;
    /// <summary>Nearer than this, the horse looks past the person, so that its head doesn't touch them.</summary>
    const float Nearest = 2.6f, Past = 40;
    /// <summary>The camera: its distance from the rider and its height in metres, and how far it is to the side in degrees.</summary>
    const float Away = 6.5f, EyeHeight = 1.9f, Aside = 30;
    /// <summary>How far the camera looks past the rider in degrees, so that the rider is to the left of the portrait.</summary>
    const float Beside = 9;
    const float RiderHeight = 1.9f, Radius = 0.3f;
    /// <summary>The room that the hindquarters need behind the rider, and their height, in metres.</summary>
    const float Behind = 1.3f, BackHeight = 1;
    /// <summary>How much higher or lower than the rider the camera may stand, in metres: not below a bridge, and not on a roof.</summary>
    const float Steepest = 1.5f;

    readonly VirtualCamera m_camera = new() { Priority = 30, Enabled = false, Cuts = true, Lens = new(40, 0.1f, 3000) };

    public SceneObject Build() => new("Conversation camera") { m_camera };

    /// <param name="showsRider">If false, the camera stays behind the rider.</param>
    public void Begin(Vector3 person, bool showsRider)
    {
        if (MountHorseManager.Instance?.PlayerHorse.HorseController is not { } horse) return;
        var place = horse.GetCurrentPosition();
        var way = (person - place) with { Y = 0 };
        if (way.Length() > Farthest) return;
        float heading = Angles.Heading(way);
        if (way.Length() < Nearest) heading -= MathF.CopySign(Past, Angles.Between(horse.GetCurrentYRotAngle(), heading));
        // On a narrow bridge, for example, the hindquarters would be in the railing.
        var back = Vector3.Transform(-Vector3.UnitZ, Angles.Yaw(heading));
        if (Physics.Find(new(place + new Vector3(0, BackHeight, 0), back, Behind, SolidLayers.Visible, Radius), out _)) return;
        horse.OverridePositionAndRotation(place, Angles.Yaw(heading));
        if (showsRider) m_camera.Enabled = Place(place, heading + Aside) || Place(place, heading) || Place(place, heading + 2 * Aside);
    }

    public void End() => m_camera.Enabled = false;

    /// <summary>Places the camera in this direction from the rider. Returns false if there is no place for it.</summary>
    bool Place(Vector3 rider, float heading)
    {
        var eye = Ground.Below(rider + Vector3.Transform(new(0, 20, Away), Angles.Yaw(heading))) + new Vector3(0, EyeHeight, 0);
        if (MathF.Abs(eye.Y - EyeHeight - rider.Y) > Steepest) return false;
        var head = rider + new Vector3(0, RiderHeight, 0);
        var sight = eye - head;
        if (Physics.Find(new(head, sight, sight.Length(), SolidLayers.Visible, Radius), out _)) return false;
        m_camera.Transform.Place(eye, Angles.Yaw(heading + 180 + Beside));
        return true;
    }
}
