/// <summary>
/// Leads the player's horse when the player steers it towards a fence along which it canters. There it has no room to turn and jump, so it
/// goes away from the fence by some metres, turns in and jumps. In a fenced arena it turns round to that side instead. Beside anything that
/// it can't jump, it walks until the player lets go.
/// </summary>
sealed class FenceBeside
{
    /// <summary>Seconds for which the player must steer towards the fence, and after which the horse gives up.</summary>
    const float Patience = 0.5f, Enough = 4;
    /// <summary>How far to the side a fence is searched, in metres.</summary>
    const float Sight = 2.5f;
    /// <summary>Sines: the horse goes along the fence and not at it, and the player steers towards it.</summary>
    const float Along = 0.7f, Towards = 0.6f;
    /// <summary>In metres from the fence: where the horse turns, and how close that may be if something else is in the way.</summary>
    const float Room = 3.4f, LeastRoom = 2.8f, RoomInArena = 4.6f;
    /// <summary>The angle in degrees at which it goes away from the fence.</summary>
    const float Away = 45;
    /// <summary>Cosines of the angle to the fence: from the first the horse speeds up for the jump, from the second it jumps.</summary>
    const float Faces = 0.8f, Jumps = 0.9f;
    /// <summary>
    /// In metres per second: its speed in the turn before the fence, from which it can still jump, and beside something that it can't jump.
    /// </summary>
    const float TurnsAt = 5.2f, Walk = 2.2f;
    /// <summary>How far the horse gets along the fence while it takes room and turns in, in metres.</summary>
    const float Loop = 11.5f;
    /// <summary>Seconds until it has begun to go away from the fence.</summary>
    const float Reaction = 0.4f;
    /// <summary>
    /// Nearer to the fence than this, in metres, it goes along it even if the player steers at it: it would only touch the fence.
    /// </summary>
    const float Close = 1.4f;
    /// <summary>How far it sees a bend or a corner of such a fence, and how far from the fence it looks, in metres.</summary>
    const float Bend = 7, Beside = 0.4f;
    /// <summary>So near to it, in metres, it goes away from the fence to get past it.</summary>
    const float Corner = 3;
    /// <summary>The circle on which it turns in: its radius, the way before it begins to turn, and how late it may be, in metres.</summary>
    const float Circle = 2.6f, Before = 0.8f, Late = 1.2f;
    /// <summary>In an arena, the turn is as wide as the room minus this, in metres.</summary>
    const float Spare = 0.6f;
    /// <summary>How gently it slows down, in metres per second squared.</summary>
    const float Braking = 5;

    static readonly uint s_walls = SolidLayers.Walls | Layers.Mask("Fence");

    enum Step { Follows, GoesStraight, TakesRoom, TurnsIn, TurnsRound, Walks }

    Step m_step;
    /// <summary>The side to which the player steers: -1 for the left, 1 for the right, 0 for none.</summary>
    int m_side;
    float m_seconds;
    /// <summary>A place on the fence, the direction away from it, and the one in which the horse went along it.</summary>
    Vector3 m_fence, m_normal, m_along;
    /// <summary>The distance from the fence at which the horse has begun to turn.</summary>
    float m_room;
    /// <summary>Whether the horse is right beside the fence, and whether it must go away from it because of a bend or a corner.</summary>
    bool m_isClose, m_evades;
    /// <summary>It doesn't jump back while the player still holds the key.</summary>
    bool m_hasJumped;

    /// <summary>Whether the horse follows this and not the player.</summary>
    public bool Leads => m_step is Step.GoesStraight or Step.TakesRoom or Step.TurnsIn or Step.TurnsRound;

    /// <summary>The highest speed in metres per second.</summary>
    public float SpeedLimit { get; private set; } = float.PositiveInfinity;

    /// <summary>Leads away from the fence, and along it as soon as there is enough room.</summary>
    Vector3 WayOut => m_room < LeaveAt ? WayAside : m_along;

    Vector3 WayAside => Vector3.Transform(m_along, Angles.Yaw(-m_side * Away));

    static float LeaveAt => StaysInside ? RoomInArena : Room;

    static bool StaysInside => HorseObstacleManager.Instance?.StaysInside == true;

    /// <summary>Returns the direction in which the horse should go.</summary>
    /// <param name="wish">The direction to which the player steers.</param>
    /// <param name="side">How far the stick is pushed to the side; 0 if the player doesn't steer.</param>
    /// <param name="canters">Whether the player asks for a canter or a faster gait.</param>
    public Vector3 Lead(GameHorseController horse, Vector3 wish, float side, bool canters)
    {
        int now = MathF.Abs(side) < 0.5f ? 0 : MathF.Sign(side);
        // After a short press, the horse finishes the turn that it has begun.
        if (now == 0 && canters && !StaysInside && m_step is Step.TakesRoom or Step.TurnsIn) now = m_side;
        if (now != m_side || now == 0 || horse.IsJumping())
        {
            (m_side, m_hasJumped) = (now, now != 0 && now == m_side);
            Begin(Step.Follows);
            SpeedLimit = float.PositiveInfinity;
            return wish;
        }
        m_seconds += Clock.Delta;
        bool mayLeave = !m_hasJumped && (canters || StaysInside);
        switch (m_step)
        {
            case Step.Follows or Step.GoesStraight or Step.Walks: Follow(horse, wish, mayLeave); break;
            case Step.TakesRoom or Step.TurnsIn when !mayLeave || m_seconds > Enough: Begin(Step.Walks); break;
            case Step.TakesRoom: TakeRoom(horse); break;
            case Step.TurnsRound when Vector3.Dot(horse.CharacterMotor.Forward, m_along) < -0.9f: Begin(Step.Follows); break;
        }
        LimitSpeed(horse);
        return m_step switch
        {
            Step.GoesStraight => m_along,
            Step.TakesRoom => WayOut,
            Step.TurnsIn => -m_normal,
            Step.TurnsRound => horse.CharacterMotor.Right * m_side,
            Step.Follows or Step.Walks when m_isClose => m_evades ? WayAside : m_along,
            _ => wish,
        };
    }

    void Begin(Step step) => (m_step, m_seconds) = (step, 0);

    void Follow(GameHorseController horse, Vector3 wish, bool mayLeave)
    {
        bool isBeside = FindFence(horse, wish);
        float room = Vector3.Dot(horse.GetCurrentPosition() - m_fence, m_normal);
        bool isBend = isBeside && !IsFreeAlong(horse, Bend);
        m_evades = isBend && !IsFreeAlong(horse, Corner);
        m_isClose = isBeside && room < (m_evades ? Room : Close);
        if (!isBeside) Begin(Step.Follows);
        // There is no room before the corner, so it jumps the fence in front of it instead.
        else if (mayLeave && FindJump(horse, horse.GetCurrentPosition(), m_along, Loop)) m_step = Step.GoesStraight;
        // At a bend of the fence, it slows down at once.
        else if (m_seconds < Patience && !(m_isClose && isBend)) return;
        else if (mayLeave && (StaysInside || HorseObstacleManager.IsFree(horse, m_along, Loop)
            && FindJump(horse, horse.GetCurrentPosition(), -m_normal, Sight) && CanLeave(horse, Room - room))) Begin(Step.TakesRoom);
        else m_step = Step.Walks;
    }

    bool IsFreeAlong(GameHorseController horse, float distance) =>
        HorseObstacleManager.IsFree(horse, horse.GetCurrentPosition() + m_normal * Beside, m_along, distance);

    void TakeRoom(GameHorseController horse)
    {
        m_room = Vector3.Dot(horse.GetCurrentPosition() - m_fence, m_normal);
        bool isFree = HorseObstacleManager.IsFree(horse, WayOut, MathF.Max(horse.CurrentSpeed, Sight));
        float away = MathF.Asin(Math.Clamp(Vector3.Dot(horse.CharacterMotor.Forward, m_normal), -1, 1));
        if (m_room < LeaveAt && isFree) return;
        if (m_room < LeastRoom) Begin(Step.Walks);
        else if (StaysInside) Begin(Step.TurnsRound);
        else if (CanTurnIn(horse, horse.GetCurrentPosition(), away)) Begin(Step.TurnsIn);
        else if (!isFree) Begin(Step.Walks);
    }

    void LimitSpeed(GameHorseController horse)
    {
        float limit = m_step switch
        {
            Step.TurnsIn when Vector3.Dot(horse.CharacterMotor.Forward, m_normal) < -Faces => float.PositiveInfinity,
            Step.TakesRoom when StaysInside => RoomInArena - Spare,
            Step.TakesRoom or Step.TurnsIn => TurnsAt,
            Step.TurnsRound => m_room - Spare,
            Step.Walks when !StaysInside => Walk,
            _ => float.PositiveInfinity,
        };
        SpeedLimit = MathF.Max(limit, MathF.Min(SpeedLimit, horse.CurrentSpeed + 0.5f) - Braking * Clock.Delta);
    }

    /// <summary>Whether the horse has room to go away from the fence by so many metres, to turn in, and to jump.</summary>
    bool CanLeave(GameHorseController horse, float metres)
    {
        var place = horse.GetCurrentPosition();
        return CanGo(horse, ref place, new(MathF.Max(horse.CurrentSpeed * Reaction, 0.1f), 0))
            && (metres <= 0 || CanGo(horse, ref place, new(metres, metres)))
            && CanTurnIn(horse, place, metres > 0 ? float.DegreesToRadians(Away) : 0);
    }

    /// <summary>Whether the horse can turn in from this place and jump the fence where it reaches it, also if it is a little late.</summary>
    /// <param name="away">The angle at which it goes away from the fence, in radians.</param>
    bool CanTurnIn(GameHorseController horse, Vector3 place, float away)
    {
        const float step = MathF.PI / 5, end = -MathF.PI / 2;
        if (!CanGo(horse, ref place, new Vector2(MathF.Cos(away), MathF.Sin(away)) * Before)) return false;
        for (float next; away > end; away = next)
        {
            next = MathF.Max(away - step, end);
            var way = new Vector2(MathF.Sin(away) - MathF.Sin(next), MathF.Cos(next) - MathF.Cos(away));
            if (!CanGo(horse, ref place, way * Circle) || !HorseObstacleManager.IsFree(horse, place, m_along, Late)) return false;
        }
        return FindJump(horse, place, -m_normal, Room + Sight) && FindJump(horse, place + m_along * Late, -m_normal, Room + Sight);
    }

    /// <param name="step">Along the fence and away from it.</param>
    bool CanGo(GameHorseController horse, ref Vector3 place, Vector2 step)
    {
        var way = m_along * step.X + m_normal * step.Y;
        if (!HorseObstacleManager.IsFree(horse, place, Vector3.Normalize(way), way.Length())) return false;
        place += way;
        if (SteepLand.Height(place, out float height, out _)) place.Y = height;
        return true;
    }

    static bool FindJump(GameHorseController horse, Vector3 from, Vector3 way, float distance) =>
        HorseObstacleManager.FindJump(horse, from, way, distance, Jumps, out _);

    /// <summary>Whether the horse goes along something towards which the player steers.</summary>
    bool FindFence(GameHorseController horse, Vector3 wish)
    {
        var motor = horse.CharacterMotor;
        var from = motor.Position + new Vector3(0, HorseObstacleManager.Knee, 0);
        if (!Physics.Find(new(from, motor.Right * m_side, Sight, s_walls), out var hit) || MathF.Abs(hit.Normal.Y) > 0.3f) return false;
        var normal = Vector3.Normalize(hit.Normal with { Y = 0 });
        float away = Vector3.Dot(motor.Forward, normal);
        if (MathF.Abs(away) > Along || Vector3.Dot(wish, normal) > -Towards) return false;
        (m_fence, m_normal, m_along) = (hit.Point, normal, Vector3.Normalize(motor.Forward - normal * away));
        return true;
    }
}
