/// <summary>Lies over a closed location. When that opens, the cloud waits until somebody looks, and then parts.</summary>
sealed class MapCloud(CloudSheet sheet) : Component
{
    public required string LocationId { get; init; }
    public bool ReadyToReveal { get; private set; }

    /// <summary>Ends when nothing is left of it.</summary>
    public async Task RevealUnlockedLocation()
    {
        ReadyToReveal = false;
        AudioManager.Instance.PlayOneShot(GameSounds.Find(GameSounds.CloudsPart));
        await sheet.Part(LocationId, DestroyToken);
    }

    protected override void OnStart() => Run(Begin);

    protected override void OnDestroy()
    {
        if (UnlocksManager.Exists) UnlocksManager.Instance.OnLocationUnlocked -= OnLocationUnlocked;
    }

    /// <summary>The valley stands before the saved game is read.</summary>
    async Task Begin(CancellationToken stop)
    {
        await Loop.Until(static () => UnlocksManager.Exists && UnlocksManager.Instance.IsInitialised, stop);
        bool isOpen = UnlocksManager.Instance.IsLocationUnlocked(LocationId);
        sheet.SetClosed(LocationId, !isOpen);
        if (!isOpen) UnlocksManager.Instance.OnLocationUnlocked += OnLocationUnlocked;
    }

    void OnLocationUnlocked(string locationID)
    {
        if (locationID != LocationId) return;
        ReadyToReveal = true;
        UnlocksManager.Instance.OnLocationUnlocked -= OnLocationUnlocked;
    }
}
