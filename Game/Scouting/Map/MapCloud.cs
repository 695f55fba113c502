/// <summary>
/// The cloud over a closed region. When the region is unlocked, the cloud stays until the player opens the map, and then disappears in
/// view.
/// </summary>
class MapCloud(CloudSheet sheet) : Component
{
    bool m_isThere;

    public required string LocationId { get; init; }
    public bool ReadyToReveal => m_isThere && IsOpen;

    protected virtual bool IsOpen => UnlocksManager.Instance.IsLocationUnlocked(LocationId);

    /// <summary>Lets the cloud disappear. Ends when nothing of it is left.</summary>
    public async Task RevealUnlockedLocation()
    {
        m_isThere = false;
        AudioManager.Instance.PlayOneShot(GameSounds.Find(GameSounds.CloudsPart));
        await sheet.Part(LocationId, DestroyToken);
    }

    protected override void OnStart() => Run(Begin);

    /// <summary>Waits for the saved game, which is read after the valley was created.</summary>
    async Task Begin(CancellationToken stop)
    {
        await Loop.Until(static () => UnlocksManager.Exists && UnlocksManager.Instance.IsInitialised
            && PointOfInterestManager.Exists && PointOfInterestManager.Instance.Initialised, stop);
        m_isThere = !IsOpen;
        sheet.SetClosed(LocationId, m_isThere);
    }
}

/// <summary>The cloud that hides the hollow behind the rockfall until the story opens the way.</summary>
sealed class HollowCloud(CloudSheet sheet) : MapCloud(sheet)
{
    protected override bool IsOpen => !PointOfInterestManager.Instance.IsPermanentlyActive(Barrier.RockfallPoint);
}
