/// <summary>Unlocks a region when something happens in the valley.</summary>
sealed class LocationUnlocker : Component
{
    public string LocationId { get; init; } = "";

    public void UnlockLocation() => UnlocksManager.Instance.ManualUnlock(LocationId);
}
