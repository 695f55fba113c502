/// <summary>
/// Looks along the curve on which the player's horse turns. What is straight ahead of the horse is searched elsewhere, but a tree on the
/// curve would appear there too late for a gallop. The horse then slows down over some strides for a narrower turn, turns less until it is
/// past the tree, or jumps if it is a fence.
/// </summary>
sealed class CurveAhead
{
    /// <summary>The length of the curve and of its pieces, in seconds.</summary>
    const float Sight = 1, Piece = 0.2f;
    /// <summary>Slower horses can stop or turn at any time. In metres per second.</summary>
    const float Slow = 3.2f;
    /// <summary>The speed for a narrow turn in metres per second.</summary>
    const float TurnsAt = 5.2f;
    /// <summary>The cosine of the largest angle at which the horse jumps a fence at the end of the curve.</summary>
    const float JumpsAt = 0.87f;
    /// <summary>The distance to keep beside the horse in metres, if it has so much room.</summary>
    public const float Beside = 0.15f;
    /// <summary>So near to a fence, in metres, a trotting horse looks for a way past its end, for example through a gate.</summary>
    const float NearFence = 5;
    /// <summary>How far behind an obstacle the way past it must be free, in metres.</summary>
    const float Behind = 1;
    /// <summary>The distance to keep ahead in metres, and how gently the horse slows down, in metres per second squared.</summary>
    const float Keeps = 1.1f, Braking = 5;
    /// <summary>The cosine of the largest angle between the way past an obstacle and the one straight at it.</summary>
    const float LeastPast = 0.5f;
    /// <summary>A player who steers by fewer degrees wants no circle.</summary>
    const float Circle = 45;
    /// <summary>To turn at some speed, the horse must aim so many seconds ahead.</summary>
    const float Ahead = 0.5f;

    /// <summary>How much the horse may turn instead, as shares of its turning speed; negative to the other side.</summary>
    static readonly float[] s_turns = [0.6f, 0.3f, 0, -0.35f, -0.7f];
    /// <summary>The same for a horse that isn't steered.</summary>
    static readonly float[] s_turnsAside = [0.2f, -0.2f, 0.4f, -0.4f, 0.8f, -0.8f];
    static readonly Collider[] s_touched = new Collider[1];
    static readonly uint s_walls = SolidLayers.Walls | Layers.Mask("Fence"), s_solids = s_walls | Layers.Mask("Horse");
    static readonly int s_fences = Layers.Number("Fence");

    /// <summary>The side on which it goes round something, as long as that is in the way.</summary>
    int m_side;
    /// <summary>The fence on the curve that the horse has begun to avoid or to jump.</summary>
    Collider? m_fence;

    /// <summary>The highest speed in metres per second.</summary>
    public float SpeedLimit { get; private set; } = float.PositiveInfinity;
    /// <summary>Whether there is no room to turn before a fence, so that the horse jumps it although the player steers away.</summary>
    public bool MustJump { get; private set; }

    /// <summary>
    /// Returns the direction in which the horse should go instead of straight on or where the player steers; null if that is free.
    /// </summary>
    public Vector3? Find(GameHorseController horse, in HorseObstacleManager.ObstacleResult ahead)
    {
        Vector3? way = null;
        float limit = float.PositiveInfinity;
        MustJump = false;
        if (horse.SteersTo == null) way = FindPast(horse, ahead);
        else if (horse.CurrentSpeed > Slow) way = Find(horse, ahead, horse.SteersTo.Value, ref limit);
        SpeedLimit = MathF.Max(limit, MathF.Min(SpeedLimit, horse.CurrentSpeed + 0.5f) - Braking * Clock.Delta);
        return way;
    }

    /// <summary>Returns a direction in which the horse gets past a narrow obstacle ahead; null if there is none, or no room.</summary>
    Vector3? FindPast(GameHorseController horse, in HorseObstacleManager.ObstacleResult ahead)
    {
        bool isOver = !ahead.ObstacleDetected && (m_side == 0 || IsFree(horse, Circle, 0, horse.CurrentSpeed, out _, out _));
        float past = ahead.ObstacleDetected ? MathF.Max((ahead.HitDistance + Behind) / horse.CurrentSpeed, Sight) : Sight;
        if (isOver || ahead.IsBorder || horse.CurrentSpeed < Slow || ahead.ObstacleDetected && !Avoids(ahead.Obstacle)
            || ahead.Obstacle?.Owner.Layer == s_fences && (horse.WantsCanter || ahead.HitDistance > NearFence))
        {
            m_side = 0;
            return null;
        }
        if (m_side == 0) m_side = Vector3.Cross(horse.CharacterMotor.Forward, ahead.HitNormal).Y >= 0 ? 1 : -1;
        var (forward, face) = (horse.CharacterMotor.Forward, ahead.HitNormal);
        bool isFence = ahead.Obstacle?.Owner.Layer == s_fences;
        if (isFence)
        {
            // At the end of a fence, the normal of the hit can point anywhere.
            var over = ahead.Obstacle!.Transform.Forward;
            face = Vector3.Dot(over, forward) > 0 ? -over : over;
        }
        foreach (float share in s_turnsAside)
        {
            float turn = m_side * share, towards = -Vector3.Dot(Aim(horse, turn, Sight), face);
            // It must lead behind the obstacle. Along a wall, the horse needs more room, see ObstacleAvoidanceHandler.
            if (ahead.ObstacleDetected && towards < LeastPast) continue;
            // The way to a long fence gets longer if the horse turns along it.
            float sight = isFence ? past * MathF.Max(-Vector3.Dot(forward, face) / towards, 1) : past;
            if (!IsFree(horse, m_side * Circle, share, horse.CurrentSpeed, out _, out _, sight)) continue;
            m_side = MathF.Sign(turn);
            return Aim(horse, turn);
        }
        // Nearer to the fence, the gate post may be in the way instead, and then it decides on the side.
        if (isFence) m_side = 0;
        return null;
    }

    Vector3? Find(GameHorseController horse, in HorseObstacleManager.ObstacleResult ahead, Vector3 wish, ref float limit)
    {
        var forward = horse.CharacterMotor.Forward;
        float turn = Angles.Between(Angles.Heading(forward), Angles.Heading(wish));
        if (IsFree(horse, turn, 1, horse.CurrentSpeed, out float most, out var fence)) return null;
        // A horse that comes straight to a fence can turn in front of it, see ObstacleAvoidanceHandler.
        if (fence && fence != m_fence && (fence == ahead.JumpingCollider || fence == ahead.Obstacle)) return null;
        m_fence = fence;
        if (horse.CurrentSpeed > TurnsAt && IsFree(horse, turn, 1, TurnsAt, out _, out _))
        {
            limit = TurnsAt;
            return null;
        }
        float best = 1;
        foreach (float share in s_turns)
        {
            bool isFree = IsFree(horse, turn, share, horse.CurrentSpeed, out float free, out fence);
            if (free > most) (best, most, MustJump) = (share, free, isFree && fence);
            if (isFree) break;
        }
        if (float.IsFinite(most)) limit = MathF.Sqrt(2 * Braking * MathF.Max(most - Keeps, 0));
        return best == 1 ? null : Aim(horse, MathF.Sign(turn) * best);
    }

    /// <summary>Returns the direction after some seconds of turning with this share of the turning speed, positive to the right.</summary>
    static Vector3 Aim(GameHorseController horse, float share, float seconds = Ahead) =>
        Vector3.Transform(horse.CharacterMotor.Forward, Angles.Yaw(share * horse.TurnSpeed * seconds));

    /// <summary>In a time trial, the gates may be close to walls and fences, so the horse only avoids trees and posts.</summary>
    static bool Avoids(Collider? obstacle) => obstacle is CapsuleCollider || GameManager.GetCurrentGameMode() != GameMode.TimeTrials;

    /// <summary>Whether nothing is on the curve, or only a fence that the horse can jump there.</summary>
    /// <param name="turn">The angle to the direction in which the player steers, in degrees.</param>
    /// <param name="share">How much the horse turns, as a share of its turning speed.</param>
    /// <param name="slowest">The speed to which it slows down.</param>
    /// <param name="free">The metres until the obstacle; infinite if there is none.</param>
    /// <param name="fence">The fence at its end.</param>
    /// <param name="sight">The length of the curve in seconds.</param>
    static bool IsFree(GameHorseController horse, float turn, float share, float slowest, out float free, out Collider? fence,
        float sight = Sight)
    {
        var motor = horse.CharacterMotor;
        var place = motor.Position;
        var up = new Vector3(0, motor.StepHeight + motor.Radius + Beside, 0);
        // A cast ignores what it touches at its start.
        float radius = Physics.Touching(place + up, place + up, motor.Radius + Beside, s_walls, s_touched) > 0
            ? motor.Radius : motor.Radius + Beside;
        float rate = MathF.Sign(turn) * share * horse.TurnSpeed, now = horse.CurrentTurnSpeed, turned = 0, speed = horse.CurrentSpeed;
        (free, fence) = (0, null);
        for (float seconds = 0; seconds < sight; seconds += Piece)
        {
            var way = Vector3.Transform(motor.Forward, Angles.Yaw(turned));
            if (Physics.Find(new(place + up, motor.AlongGround(way), speed * Piece, s_solids, radius), out var hit)
                && hit.Normal.Y < 0.7f)
            {
                if (!Avoids(hit.Collider)) break;
                free += hit.Distance;
                if (hit.Collider!.Owner.Layer != s_fences) return false;
                fence = hit.Collider;
                var over = fence.Transform.Forward;
                if (Vector3.Dot(over, way) < 0) over = -over;
                if (!horse.WantsCanter || Vector3.Dot(over, way) < JumpsAt) return false;
                // A horse that still turns towards the fence jumps, one that turns away from it only if it has to.
                if (share == 1 && Vector3.Cross(way, over).Y * turn <= 0) return false;
                break;
            }
            free += speed * Piece;
            place += way * speed * Piece;
            if (SteepLand.Height(place, out float height, out _)) place.Y = height;
            now = float.Lerp(now, rate, Piece / Ahead);
            turned += now * Piece;
            if (MathF.Abs(turn) < Circle && MathF.Abs(turned) > MathF.Abs(turn)) turned = turn * MathF.Sign(share);
            speed = MathF.Max(speed - Braking * Piece, slowest);
        }
        free = float.PositiveInfinity;
        return true;
    }
}
