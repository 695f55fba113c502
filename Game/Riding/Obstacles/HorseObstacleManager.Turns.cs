/// <summary>Looks round turns and along walls. LookAhead only finds the nearest obstacle in the direction of the velocity.</summary>
sealed partial class HorseObstacleManager
{
    /// <summary>How far ahead the horse looks, in seconds, and how many degrees it must turn in this time to look round.</summary>
    const float TurnSight = 0.7f, LeastTurn = 30;

    /// <summary>
    /// Returns the distance to the obstacle that the player's horse reaches if it goes on turning as now, or running along the wall beside
    /// it. Returns infinity if there is none, if the horse only brushes past it, or if it can jump it. In a turn, trees don't count either,
    /// because the horse slips past their trunks.
    /// </summary>
    public float LookRound(GameHorseController horse, in ObstacleResult ahead, out bool runsAlongWall)
    {
        const float leastSpeed = 2, takeOff = 1.5f, brushing = 0.3f;
        var motor = horse.CharacterMotor;
        var (from, way) = (motor.Position, motor.Forward);
        runsAlongWall = FollowWall(ahead, ref from, ref way);
        float turn = runsAlongWall ? 0 : horse.CurrentTurnSpeed * TurnSight, length = horse.CurrentSpeed * TurnSight;
        if (horse.IsAIControlled || horse.IsJumping() || horse.CurrentSpeed < leastSpeed || !runsAlongWall && MathF.Abs(turn) < LeastTurn)
            return float.PositiveInfinity;

        // Two straight lines are close enough to the curve.
        for (float gone = 0; gone < length; gone += length / 2)
        {
            var line = Vector3.Transform(way, Angles.Yaw(turn * (0.25f + gone / length)));
            if (Physics.Find(HorseMeasures.Ahead(motor, from, line, length / 2, SolidLayers.All), out var hit) && !IsSlope(hit))
            {
                float distance = gone + hit.Distance;
                var arrival = Vector3.Transform(way, Angles.Yaw(turn * MathF.Max(distance - takeOff, 0) / length));
                bool blocks = Vector3.Dot(hit.Normal, arrival) < -brushing
                    && (runsAlongWall || hit.Collider is not CapsuleCollider && !IsJumpable(hit.Collider, arrival));
                return blocks ? distance : float.PositiveInfinity;
            }
            from += motor.AlongGround(line) * (length / 2);
            // Where the ground begins to rise, the second line would otherwise begin below it.
            if (SteepLand.Height(from, out float ground, out _)) from.Y = MathF.Max(from.Y, ground);
        }
        return float.PositiveInfinity;
    }

    /// <summary>
    /// Changes the line of sight if the horse runs along a wall: parallel to it and a little away from it, because its next piece would
    /// hide what stands at its end.
    /// </summary>
    static bool FollowWall(in ObstacleResult wall, ref Vector3 from, ref Vector3 way)
    {
        const float near = 2, aside = 0.3f;
        var normal = wall.HitNormal with { Y = 0 };
        if (!wall.ObstacleDetected || wall.HitDistance > near || normal.LengthSquared() < 1e-6f) return false;
        normal = Vector3.Normalize(normal);
        float away = Vector3.Dot(way, normal);
        if (away is < -0.5f or > 0.99f) return false;
        (from, way) = (from + normal * aside, Vector3.Normalize(way - normal * away));
        return true;
    }

    bool IsJumpable(Collider? fence, Vector3 direction) => fence && (1u << fence.Owner.Layer & JumpingObstacleLayerMask) != 0
        && MathF.Abs(Vector3.Dot(fence.Transform.Forward, direction)) > m_validJumpingCosAngle;
}
