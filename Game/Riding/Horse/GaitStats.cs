/// <summary>
/// The values of a gait: speed in metres per second, the time to build up a turn in seconds, and the effects of the ground on the speed as
/// shares.
/// </summary>
record struct GaitStats(
    float Speed, float TurnSmoothDampingTime, float SwiftSpeedBonus, float WaterSpeedBonus,
        float WaterAccelerationBonus, float OffTrailBonusSpeedBonus)
{
    /// <summary>Interpolates between two gaits; the caller sets the speed.</summary>
    public static GaitStats Lerp(in GaitStats from, in GaitStats to, float share) => new(
        from.Speed,
        float.Lerp(from.TurnSmoothDampingTime, to.TurnSmoothDampingTime, share),
        float.Lerp(from.SwiftSpeedBonus, to.SwiftSpeedBonus, share),
        float.Lerp(from.WaterSpeedBonus, to.WaterSpeedBonus, share),
        float.Lerp(from.WaterAccelerationBonus, to.WaterAccelerationBonus, share),
        float.Lerp(from.OffTrailBonusSpeedBonus, to.OffTrailBonusSpeedBonus, share));
}
