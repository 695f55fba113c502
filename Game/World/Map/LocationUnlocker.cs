/// <summary>Unlocks a region when something happens in the valley. This game doesn't use it.</summary>
sealed class LocationUnlocker : Component
{
    public string LocationId { get; init; } = "";

    public void UnlockLocation() => UnlocksManager.Instance.ManualUnlock(LocationId);
}
