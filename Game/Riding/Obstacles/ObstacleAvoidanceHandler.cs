/// <summary>
/// Changes the desired direction and speed so that a horse avoids obstacles, and starts the jumps of computer-controlled
/// horses. One instance can serve any number of horses.
/// </summary>
sealed class ObstacleAvoidanceHandler
{
    const float EPSILON_SQR = 0.0001f, HEAD_ON_CRASH_COS_ANGLE = -0.70710677f, GoesAt = -0.5f;
    /// <summary>
    /// The usual deceleration in metres per second squared, and the speed in metres per second at which a horse may touch an obstacle from
    /// the side.
    /// </summary>
    const float Braking = 6.5f, Brushing = 3;
    /// <summary>
    /// The deceleration of the player's horse in metres per second squared, so that it comes back through canter and trot before a wall.
    /// </summary>
    const float GentleBraking = 4.8f;
    /// <summary>
    /// The player's horse goes along a wall to which the player steers it, unless it already heads for the wall more steeply than this sine.
    /// It turns back after some seconds by so many radians per second, and goes at least so fast; otherwise the player may want to stop.
    /// </summary>
    const float Steep = 0.8f, Reaction = 0.25f, TurnsBack = 1.6f, Follows = 1.2f;
    /// <summary>The same in a fenced arena, where it turns earlier.</summary>
    const float TurnsEarly = 0.9f;
    /// <summary>
    /// The distance to keep in metres: for the head, or for the chest where the head is above the obstacle; and for the rider's leg.
    /// </summary>
    const float Head = 1.1f, Chest = 0.5f, Leg = 0.5f;
    /// <summary>
    /// The player's horse stops some metres before a closed border instead of turning if it is ridden straight at it; with the cosine of
    /// the largest angle.
    /// </summary>
    const float BeforeBorder = 3, Straight = 0.82f;
    /// <summary>How many seconds ahead the player's horse looks for a closed border, so that it slows down over some strides.</summary>
    const float BorderSight = 2;
    /// <summary>In metres: an obstacle that is nearer beside the horse forms a corner with the one ahead.</summary>
    const float Corner = 6;
    /// <summary>When the horse runs out before a fence: how much it turns by itself (0 to 1), and how straight the player rides.</summary>
    const float RunsOut = 0.4f, Meant = -0.4f;
    /// <summary>
    /// The speeds in metres per second up to which a horse counts as standing, and from which it has set off.
    /// </summary>
    const float Stands = 0.3f, Walks = 1.6f;
    /// <summary>The cosine of the angle between two directions that count as the same.</summary>
    const float Straightened = 0.995f;
    /// <summary>The cosine of the angle from which a horse leaves its line because something is in the way.</summary>
    const float Kept = 0.99999f;
    /// <summary>The speed on the steepest ground, and before the fence of an arena, in metres per second.</summary>
    const float Walk = 2.2f;

    static readonly uint s_invisible = Layers.Mask(SolidLayers.Invisible);

    /// <summary>The areas of the navigation mesh that the horse may enter; their borders count as obstacles. 0 ignores them.</summary>
    public uint NavMeshAreaMask { get; init; }
    public uint ObstacleLayerMask { get; init; }
    /// <summary>Slower horses aren't changed.</summary>
    public float MinSpeedThreshold { get; init; } = 2;
    public float ObstacleAvoidanceLookAheadSeconds { get; init; } = 1;
    public float AvoidanceDampingPower { get; init; } = 2;

    /// <summary>Returns true when the horse refuses, because it moves straight towards a wall or is blocked.</summary>
    public bool ApplyDesiresToHorseWithObstacleAvoidance(GameHorseController horse, Vector3 desiredDirection, float desiredSpeed)
    {
        var flat = desiredDirection with { Y = 0 };
        var direction = flat.LengthSquared() > EPSILON_SQR ? Vector3.Normalize(flat) : horse.CharacterMotor.Forward;
        horse.SteersTo = !horse.IsAIControlled && Vector3.Dot(direction, horse.CharacterMotor.Forward) < Straightened ? direction : null;
        var ahead = HorseObstacleManager.Instance is { } obstacles ? obstacles.GetObstacleDataForHorse(horse) : default;
        var wish = direction;
        horse.GathersSpeed = ahead.NeedsSpeed;
        // The manager starts the jumps of the player's horse.
        if (ahead.JumpingObstacleDetected && horse.IsAIControlled && !horse.IsJumping())
        {
            horse.EnsureMinimumJumpSpeed();
            horse.StartJump(ahead.JumpingCollider);
        }
        // A computer-controlled horse may have only just started to accelerate. But a horse that a wall holds back must turn, too: otherwise
        // it would creep along the wall at an angle.
        bool isHeldBack = horse.ActiveWallHit.IsHit && desiredSpeed > MinSpeedThreshold;
        float turns = 0;
        bool isSteered = !horse.IsAIControlled && !horse.IsJumping();
        if (horse.IsLed) horse.WayRound = null;
        var round = isSteered && !horse.IsLed ? GoRound(horse, ahead, direction, desiredSpeed) : null;
        var runUp = isSteered && horse.IsLed ? direction : isSteered && round == null
            ? HorseObstacleManager.FindRunUp(horse, ahead, direction) ?? HorseObstacleManager.FindLine(horse, ahead) : null;
        // In the fenced arena of a barrel race, the player's horse never stops at the fence: it turns and goes on along it.
        bool isFencedIn = isSteered && desiredSpeed > 0 && HorseObstacleManager.Instance?.StaysInside == true;
        // The player passes barrels and flags as closely as possible.
        bool looksFar = isSteered && !horse.IsLed
            && GameManager.GetCurrentGameMode() is GameMode.Befriending or GameMode.TimeTrials or GameMode.None;
        var curve = looksFar ? horse.OwningPlayerGameHorseController?.CurveAhead : null;
        if ((round ?? runUp ?? curve?.Find(horse, ahead)) is { } way) direction = way;
        else if (ahead.ObstacleDetected && ahead.LookAheadDistance > 0
            && (horse.CurrentSpeed > (isSteered && desiredSpeed < Walk && IsAlong(horse, ahead) ? Follows : MinSpeedThreshold)
                || isHeldBack || isFencedIn))
            turns = Avoid(horse, ahead, ref direction, ref desiredSpeed, isFencedIn);
        horse.RunsOut = turns > RunsOut && ahead is { JumpingCollider: not null, JumpingObstacleDetected: false }
            && Vector3.Dot(wish, ahead.HitNormal) < Meant;
        // Computer-controlled horses follow ways that have room on both sides.
        if (isSteered && horse.OwningPlayerGameHorseController is { } player)
        {
            if (horse.SteersTo != null || horse.IsLed || desiredSpeed <= 0) player.Line.Forget();
            if (runUp == null && desiredSpeed > 0 && horse.CurrentSpeed > 0.5f)
            {
                if (round == null && turns == 0) direction = player.Line.Return(horse, direction);
                if (round == null && !ahead.ObstacleDetected && !ahead.JumpingCollider && player.Bushes is { } bushes)
                    direction = bushes.GoRound(horse, direction);
                direction = WallsBeside.Of(horse.CharacterMotor).KeepAway(direction);
            }
            if (Vector3.Dot(direction, wish) >= Kept) player.Line.EndReturn(horse);
            else if (horse.SteersTo == null) player.Line.Leave(horse);
        }
        horse.SetDesiredRotationAngle(Angles.Heading(direction));
        // It would reach the obstacle before it has turned.
        if (round != null) desiredSpeed = MathF.Min(desiredSpeed, Walk);
        horse.SetDesiredSpeed(desiredSpeed);
        var (ground, forward) = (horse.CharacterMotor.Ground, horse.CharacterMotor.Forward);
        float safe = SafeSpeed(ahead, forward, isRidden: !horse.IsAIControlled);
        safe = MathF.Min(isFencedIn ? MathF.Max(safe, Walk) : safe, SafeSpeed(ground, forward));
        if (looksFar) safe = MathF.Min(safe, SpeedBeforeBorder(horse));
        if (horse.OwningPlayerGameHorseController is { CurveAhead: { MustJump: false } turn, FenceBeside: { } fence })
            safe = MathF.Min(safe, MathF.Min(fence.SpeedLimit, turn.SpeedLimit));
        horse.SetSafeSpeed(safe);
        // Where the player steers clearly to one side, for example beside a gate post, the horse turns on the spot and goes on.
        if (isFencedIn || isSteered && Vector3.Dot(wish, forward) < -HEAD_ON_CRASH_COS_ANGLE) return false;
        // A horse that only touches a wall while it trots along it doesn't refuse, even if the player steers towards the wall.
        return round == null && (horse.ActiveWallHit.IsHit && Vector3.Dot(wish, horse.ActiveWallHit.HitNormal) < HEAD_ON_CRASH_COS_ANGLE
            && (horse.CurrentSpeed < Follows || Vector3.Dot(forward, horse.ActiveWallHit.HitNormal) < GoesAt) || horse.IsStuckInPlace);
    }

    /// <summary>Whether the horse comes to a fence or wall at such an angle that it can go on along it.</summary>
    static bool IsAlong(GameHorseController horse, in HorseObstacleManager.ObstacleResult ahead) =>
        horse.SteersTo == null && ahead.Obstacle is BoxCollider && Vector3.Dot(horse.CharacterMotor.Forward, ahead.HitNormal) > -Steep;

    /// <summary>Returns the direction in which a ridden horse goes round the obstacle; null if it goes on.</summary>
    static Vector3? GoRound(GameHorseController horse, in HorseObstacleManager.ObstacleResult ahead, Vector3 direction, float speed)
    {
        horse.SetsOff = speed > 0 ? horse.SetsOff && horse.CurrentSpeed < Walks : MathF.Abs(horse.CurrentSpeed) < Stands;
        var forward = horse.CharacterMotor.Forward;
        // Unless the player steers, it turns until it has the direction that it has chosen.
        if (speed <= 0 || horse.WayRound is not { } way || Vector3.Dot(way, forward) > Straightened
            || Vector3.Dot(direction, forward) < Straightened)
            horse.WayRound = speed > 0 ? HorseObstacleManager.FindWayRound(horse, ahead, direction) : null;
        return horse.WayRound;
    }

    /// <summary>
    /// Turns the direction along the obstacle, to the side where the horse is already going, more strongly when the obstacle is near. A
    /// ridden horse turns away from a corner. Returns how strongly it turns, from 0 to 1.
    /// </summary>
    float Avoid(GameHorseController horse, in HorseObstacleManager.ObstacleResult ahead, ref Vector3 direction, ref float speed,
        bool isFencedIn)
    {
        bool isRidden = !horse.IsAIControlled;
        var normal = Normalise(ahead.HitNormal with { Y = 0 });
        float away = Vector3.Dot(direction, normal);
        if (away >= 0 || isRidden && ahead.IsBorder && away < -Straight) return 0;
        var way = ahead.HorizontalVelocity;
        var along = way.X * normal.Z - way.Z * normal.X >= 0 ? new Vector3(normal.Z, 0, -normal.X) : new(-normal.Z, 0, normal.X);
        float brake = Math.Clamp(-Vector3.Dot(normal, Normalise(way)), 0, 1);
        if (isRidden && !isFencedIn && brake > Straight && !HorseObstacleManager.IsFree(horse, along, Corner)
            && HorseObstacleManager.IsFree(horse, -along, Corner)) along = -along;
        // Beside a wall the rider's leg needs room, so the horse turns earlier the more slowly it approaches the wall. It doesn't turn before
        // a wall at which it is ridden straight.
        float room = isRidden && ahead.Obstacle is BoxCollider && brake < Straight ? Leg / MathF.Max(brake, 0.15f) : 0;
        float distance = MathF.Max(ahead.HitDistance - room, 0);
        float near = MathF.Pow(MathF.Max(ahead.LookAheadDistance - distance, 0) / ahead.LookAheadDistance, AvoidanceDampingPower);
        direction = Utils.Slerp(direction, along, near);
        if (isRidden && ahead.Obstacle is BoxCollider && (isFencedIn || brake < Steep && way.Length() > Follows))
        {
            float free = MathF.Max(ahead.HitDistance * brake - Leg, 0) / way.Length(), turns = isFencedIn ? TurnsEarly : TurnsBack,
                steepest = turns * (MathF.Sqrt(Reaction * Reaction + 2 * free / turns) - Reaction);
            if (steepest < MathF.PI / 2 && Vector3.Dot(direction, normal) < -MathF.Sin(steepest))
                direction = along * MathF.Cos(steepest) - normal * MathF.Sin(steepest);
        }
        speed = MathF.Max(speed * (1 - near * brake), isFencedIn ? MathF.Min(speed, Walk) : 0);
        return near;
    }

    /// <summary>The highest speed at which the horse can still turn away from a fence at this distance.</summary>
    /// <param name="straight">The cosine of the angle at which it approaches.</param>
    public static float SpeedBefore(float distance, float straight) => SafeSpeed(distance - Chest, straight, Braking) + 0.5f;

    static float SafeSpeed(float room, float straight, float braking)
    {
        // Rounding can make the cosine slightly larger than 1. The speed would then be negative, and the horse wouldn't count as blocked.
        straight = MathF.Min(straight, 1);
        return MathF.Sqrt(2 * braking * MathF.Max(room, 0) / straight) + Brushing * (1 / straight - 1);
    }

    /// <summary>The speed from which the horse can still stop in front of the obstacle; higher when it approaches at an angle.</summary>
    static float SafeSpeed(in HorseObstacleManager.ObstacleResult ahead, Vector3 forward, bool isRidden)
    {
        float straight = -Vector3.Dot(Normalise(ahead.HitNormal with { Y = 0 }), forward);
        if (!ahead.ObstacleDetected || straight < 0.01f) return float.PositiveInfinity;
        float keeps = isRidden && ahead.IsBorder && straight > Straight ? BeforeBorder : ahead.JumpingCollider ? Chest : Head;
        return SafeSpeed(ahead.HitDistance - keeps, straight, isRidden ? GentleBraking : Braking);
    }

    static float SpeedBeforeBorder(GameHorseController horse)
    {
        var motor = horse.CharacterMotor;
        var place = motor.Position + new Vector3(0, motor.StepHeight + motor.Radius, 0);
        if (!Physics.Find(new(place, motor.Forward, horse.CurrentSpeed * BorderSight, s_invisible, motor.Radius), out var border))
            return float.PositiveInfinity;
        float straight = -Vector3.Dot(border.Normal, motor.Forward);
        return straight > Straight ? SafeSpeed(border.Distance - BeforeBorder, straight, GentleBraking) : float.PositiveInfinity;
    }

    /// <summary>
    /// Limits the speed on slopes: along a slope, a gallop up to about 30 degrees and a walk at 40; uphill, a gallop up to 20 degrees, a
    /// canter at 25 and a walk at 30.
    /// </summary>
    static float SafeSpeed(in Engine.Ground ground, Vector3 forward)
    {
        if (ground.Collider == null) return float.PositiveInfinity;
        float careful = ground.Normal.Y < 0.9f ? Walk + MathF.Max(ground.Normal.Y - 0.78f, 0) * 75 : float.PositiveInfinity;
        float climb = -Vector3.Dot(ground.Normal with { Y = 0 }, forward);
        return climb > 0.34f ? MathF.Min(careful, Walk + MathF.Max(0.52f - climb, 0) * 45) : careful;
    }

    static Vector3 Normalise(Vector3 way) => way.Length() > 0.00001f ? Vector3.Normalize(way) : default;
}
