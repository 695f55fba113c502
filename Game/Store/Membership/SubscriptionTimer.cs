/// <summary>Something that is open for a while, and then closed for another while. All in seconds, times since 1970.</summary>
sealed class SubscriptionTimer(long availableSeconds, long cooldownSeconds)
{
    /// <summary>Below 1 for never.</summary>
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
