/// <summary>
/// A period in which something is available, followed by a cooldown. Durations are in seconds, times in seconds since 1970.
/// </summary>
sealed class SubscriptionTimer(long availableSeconds, long cooldownSeconds)
{
    /// <summary>Less than 1 if it was never activated.</summary>
    public long ActivationTimestamp { get; private set; }
    public long AvailableSeconds => availableSeconds;
    public long CooldownSeconds => cooldownSeconds;
    public long ExpirationTimestamp => ActivationTimestamp + availableSeconds;
    public long CooldownExpirationTimestamp => ExpirationTimestamp + cooldownSeconds;

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public void Activate(long nowSeconds) => ActivationTimestamp = nowSeconds;
    public bool IsActivated() => ActivationTimestamp > 0;
    public long SecondsRemaining() => IsActivated() ? Math.Max(0, ExpirationTimestamp - Now) : 0;
    public bool IsActive() => SecondsRemaining() > 0;
    public bool IsOnCooldown() => IsActivated() && ExpirationTimestamp < Now && Now < CooldownExpirationTimestamp;
}
