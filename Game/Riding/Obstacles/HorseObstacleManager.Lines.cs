/// <summary>
/// Finds out whether the player wants to jump a fence, leads the horse away from the ends of fences, and finds obstacles behind it.
/// </summary>
sealed partial class HorseObstacleManager
{
    /// <summary>The cosine of the angle to a fence's axis from which the player steers away from the fence or along it.</summary>
    const float TowardsFence = 0.5f;
    /// <summary>
    /// In metres: how far from the end of a fence the horse jumps it, so that the rider doesn't touch the posts; and how far from the end it
    /// passes beside it.
    /// </summary>
    const float FromEnd = 1.3f, Beside = 0.9f;
    /// <summary>The tangent of the largest angle by which the horse changes its direction for that.</summary>
    const float LargestShift = 0.6f;

    /// <summary>
    /// In metres: how far behind the middle of the horse the ball is with which obstacles are searched there, its radius, and how far steep
    /// ground is searched.
    /// </summary>
    const float Tail = 1.4f, Hips = 0.3f, Drop = 1;

    static readonly Collider[] s_next = new Collider[1], s_behind = new Collider[MAX_OVERLAPS_PER_HORSE];
    static readonly uint s_solids = SolidLayers.Walls | Layers.Mask("Fence", "Horse");

    /// <summary>
    /// Whether the player steers away from the fence ahead or along it, and has begun when the horse could still turn. Otherwise it jumps.
    /// </summary>
    static bool TurnsAway(Entry entry)
    {
        var (horse, fence) = (entry.Horse, entry.Jump);
        if (!fence.Collider || horse.SteersTo is not { } way || horse.OwningPlayerGameHorseController is { CurveAhead.MustJump: true })
            return entry.TurnsAway = false;
        var (over, forward) = (fence.Collider.Transform.Forward, horse.CharacterMotor.Forward);
        if (Vector3.Dot(over, forward) < 0) over = -over;
        // A player who corrects the direction steers back to the axis of the fence, and then wants to jump.
        bool turnsBack = Vector3.Cross(over, forward).Y * Vector3.Cross(forward, way).Y < 0;
        return entry.TurnsAway = !turnsBack && Vector3.Dot(over, way) < TowardsFence && (entry.TurnsAway
            || horse.CurrentSpeed <= ObstacleAvoidanceHandler.SpeedBefore(fence.Distance, Vector3.Dot(over, forward)));
    }

    /// <summary>
    /// If the player's horse would jump so close to the end of a fence that it touches the posts, returns a direction that leads over the
    /// fence itself; if it would only touch the end, one that leads past it. Otherwise null.
    /// </summary>
    public static Vector3? FindLine(GameHorseController horse, in ObstacleResult ahead)
    {
        if (ahead.JumpingCollider is not BoxCollider fence || !horse.WantsCanter || horse.SteersTo != null) return null;
        var motor = horse.CharacterMotor;
        var over = Vector3.Normalize(fence.Transform.Forward with { Y = 0 });
        float facing = Vector3.Dot(over, motor.Forward), distance = Vector3.Dot(fence.Transform.Position - motor.Position, over) / facing;
        if (MathF.Abs(facing) < COS_ANGLE_45 || distance <= 0) return null;
        var crossing = motor.Position + motor.Forward * distance;
        float place = AlongFence(fence, crossing, out float half), end = MathF.Abs(place), inside = MathF.Max(half - FromEnd, 0);
        if (end <= inside || end >= half + Beside || Continues(fence, MathF.Sign(place) * half)) return null;
        float shift = MathF.Sign(place) * ((end < half ? inside : half + Beside) - end);
        if (MathF.Abs(shift) > distance * LargestShift) return null;
        var side = Vector3.Normalize(fence.Transform.Right with { Y = 0 });
        return Vector3.Normalize((crossing + side * shift - motor.Position) with { Y = 0 });
    }

    /// <summary>Whether the horse can back up without touching anything with its hindquarters, which its motor doesn't cover.</summary>
    public static bool HasRoomBehind(GameHorseController horse)
    {
        var motor = horse.CharacterMotor;
        var low = motor.Position - motor.AlongGround(motor.Forward) * Tail + new Vector3(0, motor.StepHeight + Hips, 0);
        int count = Physics.Touching(low, low + new Vector3(0, 0.5f, 0), Hips, s_solids, s_behind);
        for (int i = 0; i < count; i++)
            if (s_behind[i] is not TerrainCollider && !IsPartOf(s_behind[i].Transform, horse.Transform)) return false;
        return !SteepLand.Find(motor, motor.Position, -motor.Forward, Drop, out _, out _);
    }

    static bool IsPartOf(Transform? part, Transform whole)
    {
        while (part != null && part != whole) part = part.Parent;
        return part != null;
    }

    /// <summary>Whether a horse that crosses the line of the fence here passes beside its end.</summary>
    static bool PassesBeside(Collider fence, Vector3 crossing) => fence is BoxCollider box
        && AlongFence(box, crossing, out float half) is var place && MathF.Abs(place) > half && !Continues(box, MathF.Sign(place) * half);

    /// <summary>The distance from the middle of the fence, positive to its right, and half its length.</summary>
    static float AlongFence(BoxCollider fence, Vector3 place, out float half)
    {
        half = fence.Size.X * fence.Transform.Scale.X / 2;
        return Vector3.Dot(place - fence.Transform.Position, fence.Transform.Right);
    }

    /// <summary>Whether another piece of fence follows at this end.</summary>
    static bool Continues(BoxCollider fence, float end)
    {
        const float gap = 0.45f, radius = 0.3f;
        var next = fence.Transform.Position + fence.Transform.Right * (end + MathF.Sign(end) * gap);
        return Physics.Touching(next, next + Vector3.UnitY, radius, 1u << s_fences, s_next) > 0;
    }
}
