/// <summary>
/// Keeps the camera out of hills and walls: it moves up over terrain and closer to the target in front of a wall. Very close to the rider,
/// it shows the rider's head at a wider angle.
/// </summary>
/// <param name="composer">Aims the camera afterwards; null if it aims at something else than the rider.</param>
sealed class ClearView(Compose? composer = null) : CameraMove
{
    const float AboveGround = 0.7f, Radius = 0.25f, Nearest = 1.2f;
    /// <summary>
    /// Metres from the target, which is the rider's seat, up to the rider's head. While the head is visible over a low thing, such as a hay
    /// cart, the camera stays where it is.
    /// </summary>
    const float Head = 0.7f;
    /// <summary>The distance in metres from the rider below which the following three values take effect.</summary>
    const float Close = 3.2f;
    /// <summary>How far the camera rises, in metres.</summary>
    const float Rises = 0.35f;
    /// <summary>By how many degrees the picture becomes wider.</summary>
    const float Wider = 20;
    /// <summary>The height of the saddle in the picture, as a share; usually it is in the middle.</summary>
    const float Saddle = 0.26f;
    /// <summary>The radius in metres from which something round hides the horse, such as a tower.</summary>
    const float Tower = 0.9f;

    /// <summary>
    /// The number of positions between the rider and the camera at which the terrain's height is checked. Slopes between two bends are
    /// narrow.
    /// </summary>
    const int HeightChecks = 8;

    static readonly uint s_walls = SolidLayers.Visible;

    float m_lift, m_liftSpeed, m_reach = 1, m_reachSpeed;

    protected override void Solve(VirtualCamera camera, ref CameraPose pose, float seconds)
    {
        if (!camera.Target) return;
        var focus = camera.Target.Position;
        float lift = Lift(focus, pose.Position);
        if (seconds < 0) (m_lift, m_liftSpeed, m_reach, m_reachSpeed) = (lift, 0, 1, 0);
        // Moves up immediately and down slowly.
        m_lift = lift > m_lift ? lift : Damp.To(m_lift, lift, ref m_liftSpeed, 0.6f, MathF.Max(seconds, 0));
        var way = pose.Position + new Vector3(0, m_lift, 0) - focus;
        float reach = Reach(focus, way);
        m_reach = reach < m_reach ? reach : Damp.To(m_reach, reach, ref m_reachSpeed, 0.8f, MathF.Max(seconds, 0));
        pose.Position = focus + way * m_reach;
        if (composer == null) return;
        float close = m_reach < 1 ? Math.Clamp((Close - way.Length() * m_reach) / (Close - Nearest), 0, 1) : 0;
        pose.Position += new Vector3(0, close * Rises, 0);
        pose.Lens = pose.Lens with { FieldOfView = pose.Lens.FieldOfView + close * Wider };
        composer.Screen = composer.Screen with { Y = float.Lerp(0.5f, Saddle, close) };
    }

    /// <summary>The share of the way from the target to the camera that is free of walls.</summary>
    static float Reach(Vector3 focus, Vector3 way)
    {
        var sight = way - new Vector3(0, Head, 0);
        float length = sight.Length();
        return length > Nearest && Physics.Find(new(focus + new Vector3(0, Head, 0), sight, length, s_walls, Radius), out var wall)
            && IsWall(wall) ? MathF.Max(wall.Distance, Nearest) / length : 1;
    }

    /// <summary>How much higher the camera must be so that the terrain doesn't cover the target.</summary>
    static float Lift(Vector3 focus, Vector3 eye)
    {
        float lift = 0;
        for (int i = 1; i <= HeightChecks; i++)
        {
            float share = i / (float)HeightChecks;
            var place = Vector3.Lerp(focus, eye, share);
            for (int land = 0; land < Terrain.All.Count; land++)
                if (Terrain.All[land].Height(place, out float height, out _))
                    lift = MathF.Max(lift, (height + AboveGround * share - place.Y) / share);
        }
        return lift;
    }

    /// <summary>Tree trunks and posts are ignored, because they only cover the view for a moment.</summary>
    static bool IsWall(in Hit hit) => hit.Collider is not (null or CapsuleCollider { Radius: < Tower } or TerrainCollider);
}
