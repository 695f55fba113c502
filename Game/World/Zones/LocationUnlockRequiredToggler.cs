/// <summary>Shows something only when a location is unlocked, or only as long as it is not: gates, for one.</summary>
sealed class LocationUnlockRequiredToggler(SceneObject objectToToggle) : Component
{
    public required ZoneId ZoneId { get; init; }
    /// <summary>How the object is when the location is unlocked.</summary>
    public bool UnlockedTargetState { get; init; } = true;

    protected override void OnStart()
    {
        GameManager.OnGameplayStart += Check;
        GameManager.OnGameplayReturned += Check;
        Check();
    }

    void Check() => objectToToggle.Active = UnlocksManager.Instance.IsLocationUnlocked(ZoneId.ZoneMask) == UnlockedTargetState;
}
