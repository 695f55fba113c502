/// <summary>Shows an object depending on whether a region is unlocked, for example a gate.</summary>
sealed class LocationUnlockRequiredToggler(SceneObject objectToToggle) : Component
{
    public required ZoneId ZoneId { get; init; }
    /// <summary>Whether the object is active when the region is unlocked.</summary>
    public bool UnlockedTargetState { get; init; } = true;

    protected override void OnStart()
    {
        GameManager.OnGameplayStart += Check;
        GameManager.OnGameplayReturned += Check;
        Check();
    }

    void Check() => objectToToggle.Active = UnlocksManager.Instance.IsLocationUnlocked(ZoneId.ZoneMask) == UnlockedTargetState;
}
