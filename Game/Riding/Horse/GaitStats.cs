/// <summary>
/// What a gait does: metres a second, the seconds a turn takes to build up, and shares by which the ground changes the speed.
/// </summary>
record struct GaitStats(
    float Speed, float TurnSmoothDampingTime, float SwiftSpeedBonus, float WaterSpeedBonus,
        float WaterAccelerationBonus, float OffTrailBonusSpeedBonus)
{
    /// <summary>The way from one gait to the next; the speed is left to the caller.</summary>
    public static GaitStats Lerp(in GaitStats from, in GaitStats to, float share) => new(
        from.Speed,
        float.Lerp(from.TurnSmoothDampingTime, to.TurnSmoothDampingTime, share),
        float.Lerp(from.SwiftSpeedBonus, to.SwiftSpeedBonus, share),
        float.Lerp(from.WaterSpeedBonus, to.WaterSpeedBonus, share),
        float.Lerp(from.WaterAccelerationBonus, to.WaterAccelerationBonus, share),
        float.Lerp(from.OffTrailBonusSpeedBonus, to.OffTrailBonusSpeedBonus, share));
}
