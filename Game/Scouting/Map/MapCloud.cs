/// <summary>Lies over a closed location. When that opens, the cloud waits until somebody looks, and then parts.</summary>
class MapCloud(CloudSheet sheet) : Component
{
    bool m_isThere;

    public required string LocationId { get; init; }
    public bool ReadyToReveal => m_isThere && IsOpen;

    protected virtual bool IsOpen => UnlocksManager.Instance.IsLocationUnlocked(LocationId);

    /// <summary>Ends when nothing is left of it.</summary>
    public async Task RevealUnlockedLocation()
    {
        m_isThere = false;
        AudioManager.Instance.PlayOneShot(GameSounds.Find(GameSounds.CloudsPart));
        await sheet.Part(LocationId, DestroyToken);
    }

    protected override void OnStart() => Run(Begin);

    /// <summary>The valley stands before the saved game is read.</summary>
    async Task Begin(CancellationToken stop)
    {
        await Loop.Until(static () => UnlocksManager.Exists && UnlocksManager.Instance.IsInitialised
            && PointOfInterestManager.Exists && PointOfInterestManager.Instance.Initialised, stop);
        m_isThere = !IsOpen;
        sheet.SetClosed(LocationId, m_isThere);
    }
}

/// <summary>Hides the hollow behind the rockfall until the story has opened the way.</summary>
sealed class HollowCloud(CloudSheet sheet) : MapCloud(sheet)
{
    protected override bool IsOpen => !PointOfInterestManager.Instance.IsThereForGood(Barrier.RockfallPoint);
}
