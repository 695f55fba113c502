/// <summary>
/// Turns the player's horse if it stands so close to a fence, a wall or anything else that it couldn't walk round in a circle. It steps
/// away from the obstacle while it turns, so that neither its head nor its croup touches anything.
/// </summary>
sealed class TurnOnTheSpot
{
    /// <summary>The room that the horse needs in front of and behind its middle to turn, in metres, and half its width.</summary>
    const float Head = 1.5f, Croup = 1.3f, Flank = 0.25f;
    /// <summary>With less room than this for its head, in metres, it first steps aside.</summary>
    const float LeastRoom = 1.2f;
    /// <summary>So many metres must be free ahead before the horse walks on.</summary>
    const float WalksOn = 2.4f;
    /// <summary>
    /// In metres per second: up to the first speed the horse counts as standing, from the second it walks, and the third is that of its
    /// steps aside.
    /// </summary>
    const float Stands = 0.5f, Walks = 1.5f, Steps = 1.1f;
    /// <summary>Seconds after which a horse that can't turn for lack of room gives up.</summary>
    const float Patience = 1;
    /// <summary>Seconds for which it still steps aside after the player has let go.</summary>
    const float Rests = 0.5f;
    /// <summary>The directions in which its head and its croup need room, in degrees; both turn to the same side.</summary>
    const int Arc = 100, Piece = 20;

    /// <summary>In degrees: the player wants to turn round from the first angle, and the horse has done so at the second.</summary>
    const float Wide = 30, Done = 5;

    static readonly uint s_solids = SolidLayers.Visible | Layers.Mask("Fence"), s_others = Layers.Mask("Horse");

    /// <summary>The side to which the player steers: -1 for the left, 1 for the right, 0 for none.</summary>
    int m_side;
    float m_waits, m_rests;
    /// <summary>Whether the horse has stood when the player began to steer, and whether it turns on the spot.</summary>
    bool m_hasStood, m_turns;

    /// <summary>
    /// The side to which the horse has turned since it stands there: -1 for the left, 1 for the right, 0 for none. When it walks on, it
    /// leaves the obstacle to that side.
    /// </summary>
    public int Leaves { get; private set; }

    /// <summary>Returns the velocity of the steps aside; null if the horse can walk in the usual way.</summary>
    /// <param name="wish">The direction to which the player steers; the present one to stand, and null to walk on or back.</param>
    /// <param name="direction">The direction to which the horse should turn meanwhile.</param>
    public Vector3? Turn(GameHorseController horse, Vector3? wish, out Vector3 direction)
    {
        direction = horse.CharacterMotor.Forward;
        float turn = wish == null ? 0 : Angles.Between(Angles.Heading(direction), Angles.Heading(wish.Value));
        int now = MathF.Abs(turn) < (m_turns ? Done : Wide) ? 0 : MathF.Sign(turn);
        // After a short press, the horse finishes its step, so that it can turn at once at the next press.
        m_rests = now == 0 && m_turns && wish != null ? m_rests + Clock.Delta : 0;
        bool finishes = m_rests > 0 && m_rests < Rests;
        if (now != m_side && !finishes) (m_side, m_waits, m_turns, m_hasStood) = (now, 0, false, MathF.Abs(horse.CurrentSpeed) < Stands);
        if (MathF.Abs(horse.CurrentSpeed) > Walks) Leaves = 0;
        if (m_side == 0 || m_waits > Patience || horse.IsJumping() || !m_hasStood) return null;

        var aside = default(Vector3);
        float ahead = FindRoom(horse, 0, Head, ref aside), next = FindRoom(horse, Piece, Head, ref aside), least = MathF.Min(ahead, next);
        for (int degrees = 2 * Piece; degrees <= Arc; degrees += Piece) least = MathF.Min(least, FindRoom(horse, degrees, Head, ref aside));
        // It needn't wait if it turns away from the obstacle.
        m_waits = next < MathF.Min(LeastRoom, ahead) ? m_waits + Clock.Delta : 0;
        m_turns = least < Head || m_turns && !finishes && !HorseObstacleManager.IsFree(horse, direction, WalksOn);
        if (!m_turns) return null;
        Leaves = m_side;
        for (int degrees = 0; degrees <= Arc; degrees += Piece) FindRoom(horse, degrees + 180, Croup, ref aside);
        if (m_waits == 0 && !finishes) direction = horse.CharacterMotor.Right * m_side;
        return aside == default ? aside : Vector3.Normalize(aside) * MathF.Min(aside.Length() * 5, 1) * Steps;
    }

    /// <summary>Returns how many metres are free in this direction, and adds what is missing to the way aside.</summary>
    float FindRoom(GameHorseController horse, int degrees, float needs, ref Vector3 aside)
    {
        var motor = horse.CharacterMotor;
        var way = Vector3.Transform(motor.Forward, Angles.Yaw(degrees * m_side));
        var from = motor.Position + new Vector3(0, HorseObstacleManager.Knee, 0);
        // Its own hindquarters are in the same layer as people and other horses.
        uint solids = degrees < 90 ? s_solids | s_others : s_solids;
        if (!Physics.Find(new(from, motor.AlongGround(way), needs - Flank, solids, Flank), out var hit) || hit.Normal.Y > 0.7f)
            return needs;
        float free = hit.Distance + Flank;
        aside -= way * (needs - free);
        return free;
    }
}
